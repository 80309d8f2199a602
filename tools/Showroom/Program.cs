/*
 * Lists the exhibits when there are no arguments; otherwise reads the arguments and either saves
 * one exhibit to files or hands the whole list to a tour that begins at the chosen place. Saving
 * uses a hidden, stepped host: it enters the game world, opens the exhibit, runs its frames and
 * steps, and only then writes picture and sound. Arguments that can't be understood and window
 * failures become a message on the error stream and exit code 1.
 */
using Korvalo.Engine.Audio;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom;

/// <summary>Opens exhibits in a window, or saves a picture or the sound of one after a number of frames.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        Exhibit[] exhibits = Exhibit.FindAll();
        if (arguments.Length == 0)
        {
            foreach (Exhibit each in exhibits) Console.WriteLine($"{each.Name,-16} {each.Description}");
            return 0;
        }

        try
        {
            ShowroomOptions options = ShowroomOptions.Read(arguments);
            // The match is exact, case included. An unknown name gives -1, which must be caught
            // before it is used as an index.
            int place = Array.FindIndex(exhibits, each => each.Name == options.Exhibit);
            if (place < 0) throw new FormatException($"There is no exhibit \"{options.Exhibit}\".");

            if (options.IsSaving) Save(exhibits[place], options);
            else new Tour(exhibits, options).Begin(place);
            return 0;
        }
        catch (FormatException exception)
        {
            Console.Error.WriteLine($"{exception.Message}\n{ShowroomOptions.Usage}");
        }
        catch (WindowException exception)
        {
            Console.Error.WriteLine(exception.Message);
        }

        return 1;
    }

    private static void Save(Exhibit exhibit, ShowroomOptions options)
    {
        using var host = new Host(new HostOptions
        {
            Width = options.Width,
            Height = options.Height,
            IsHidden = true,
            IsStepped = true,
            HasDebugOverlay = true,
        });
        if (options.Quality is { } quality) host.Renderer.Quality = quality;
        // Recording begins before the exhibit opens, so that what sounds during the opening falls
        // within it. Null means that no sound was asked for.
        SoundRecording? recording = options.Sound.Length > 0 ? host.World.Sound.Record() : null;
        GameWorld.Enter(host.World);
        exhibit.Open(host);
        RunSteps(host, exhibit, options);

        if (options.Picture.Length > 0) host.SavePicture(options.Picture, options.Width, options.Height);
        if (recording is null) return;
        recording.Save(options.Sound);
        Describe(recording);
    }

    private static void RunSteps(Host host, Exhibit exhibit, ShowroomOptions options)
    {
        // These frames run before the name of the last step is looked up, so a wrong name is
        // reported only after them.
        RunFrames(host, options.Frames);
        if (options.LastStep.Length == 0) return;

        int last = exhibit.Steps.ToList().FindIndex(step => step.Name == options.LastStep);
        if (last < 0)
        {
            string known = string.Join(", ", exhibit.Steps.Select(step => step.Name));
            throw new FormatException($"\"{exhibit.Name}\" has no step \"{options.LastStep}\", only {known}.");
        }

        // With 60 frames and the third step as the last, 60 + 3 * 60 = 240 frames run in all.
        for (int i = 0; i <= last; i++)
        {
            exhibit.Steps[i].Act();
            RunFrames(host, options.Frames);
        }
    }

    private static void RunFrames(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.RunFrame(1f / 60f);
    }

    private static void Describe(SoundRecording recording)
    {
        const double Stretch = 0.25;
        Console.WriteLine("seconds  loudness    peak  balance  largest leap");
        // The margin of 0.01 s spares a row for a mere sliver: 1.005 s of sound give rows at 0,
        // 0.25, 0.5 and 0.75, but none at 1.
        for (double at = 0; at < recording.Seconds - 0.01; at += Stretch)
        {
            (float loudness, float peak, float balance) = recording.Measure(at, at + Stretch);
            // The floor keeps the logarithm finite in silence: loudness 0 is shown as -120 dB, and
            // 0.1 as -20 dB.
            float decibels = 20f * MathF.Log10(MathF.Max(loudness, 1e-6f));
            float leap = recording.LargestLeap(at, at + Stretch);
            Console.WriteLine($"{at,7:0.00} {decibels,6:0.0} dB {peak,7:0.000} {balance,8:0.00} {leap,13:0.000}");
        }
    }
}
