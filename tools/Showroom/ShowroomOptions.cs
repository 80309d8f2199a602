/*
 * Reads the command line into a record that doesn't change afterwards. The first argument names
 * the exhibit, and the others are taken in pairs of option and value, each pair giving a copy with
 * that option set. What isn't mentioned keeps its default. Input that can't be understood raises a
 * FormatException, which Main prints together with the usage; whether exhibit and step exist is
 * checked there too, not here.
 */
using System.Globalization;
using Korvalo.Engine.Rendering;

namespace Korvalo.Showroom;

/// <summary>What the command line asks for.</summary>
internal sealed record ShowroomOptions
{
    /// <summary>
    /// The defaults in brackets repeat the initial values of Frames, Width and Height, so they have
    /// to be changed together.
    /// </summary>
    public const string Usage = """
        showroom                                      lists all exhibits
        showroom NAME                                 opens one in a window: space runs its steps, left and right
                                                      switch exhibits, F1 opens the overlay, escape ends
        showroom NAME --picture FILE                  saves a picture of it and ends
        showroom NAME --sound FILE                    saves what is heard as a WAV file, says how loud it is, and ends
            --frames N                                after so many frames of 1/60 s (60)
            --size WIDTHxHEIGHT                       in pixels (1280x720)
            --step STEP                               runs the steps up to this one first, each followed by the frames
            --quality low|middle|high                 whatever the machine can do in time
        """;

    public string Exhibit { get; private init; } = "";

    public string Picture { get; private init; } = "";

    public string Sound { get; private init; } = "";

    public int Frames { get; private init; } = 60;

    public int Width { get; private init; } = 1280;

    public int Height { get; private init; } = 720;

    public string LastStep { get; private init; } = "";

    /// <summary>
    /// Null leaves the renderer at the quality it has chosen or been given.
    /// </summary>
    public Quality? Quality { get; private init; }

    /// <summary>It runs without a window and ends by itself.</summary>
    public bool IsSaving => Picture.Length > 0 || Sound.Length > 0;

    /// <exception cref="FormatException">The message says what can't be understood.</exception>
    public static ShowroomOptions Read(string[] arguments)
    {
        // Needs at least one argument; Main deals with an empty command line before it calls this.
        var options = new ShowroomOptions { Exhibit = arguments[0] };
        for (int i = 1; i < arguments.Length; i += 2)
        {
            // For "NAME --frames 30 --sound" the length is 4: the pair at 1 is read, and at 3 the
            // option is the last argument and has no value.
            if (i + 1 == arguments.Length) throw new FormatException($"{arguments[i]} lacks its value.");
            options = options.With(arguments[i], arguments[i + 1]);
        }

        return options;
    }

    /// <summary>
    /// If an option is given twice, the later one wins. A size must split at a small x into exactly
    /// two parts, so "1280" and "1x2x3" fall through to the last case.
    /// </summary>
    private ShowroomOptions With(string name, string value) => name switch
    {
        "--picture" => this with { Picture = value },
        "--sound" => this with { Sound = value },
        "--frames" => this with { Frames = ReadNumber(value) },
        "--size" when value.Split('x') is [var width, var height] => this with { Width = ReadNumber(width), Height = ReadNumber(height) },
        "--step" => this with { LastStep = value },
        "--quality" => this with { Quality = QualityOf(value) },
        _ => throw new FormatException($"{name} {value} is not understood."),
    };

    private static int ReadNumber(string text)
    {
        // The invariant culture makes the result independent of the machine's language. Text such
        // as "1.5" and numbers too large for an int fail to parse, and end in the same message as
        // 0 or -5.
        bool isNumber = int.TryParse(text, CultureInfo.InvariantCulture, out int number);
        return isNumber && number > 0 ? number : throw new FormatException($"{text} is no number above 0.");
    }

    /// <summary>
    /// The namespace is spelled out because in an expression inside this record, Quality alone
    /// means the property and not the type.
    /// </summary>
    private static Quality QualityOf(string name) => name switch
    {
        "low" => Engine.Rendering.Quality.Low,
        "middle" => Engine.Rendering.Quality.Middle,
        "high" => Engine.Rendering.Quality.High,
        _ => throw new FormatException($"There is no quality {name}."),
    };
}
