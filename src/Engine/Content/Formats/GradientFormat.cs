/*
 * Turns a JSON string into a gradient with one key at place 0, and an array of [place, colour]
 * pairs into one key per pair; other shapes raise a FormatException. Write goes back to the short
 * form only where a single key stands at place 0.
 */
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>A list of [place, colour] from 0 to 1. A single colour is a gradient that never changes.</summary>
internal sealed class GradientFormat : ContentFormat<Gradient>
{
    private const string Meaning = "A gradient (a colour, or a list of [place, colour])";

    private static readonly ColourFormat Colours = new();

    public override Gradient Read(JToken json)
    {
        if (json.Type == JTokenType.String) return new Gradient(new GradientKey(0f, Colours.Read(json)));
        return json is JArray keys ? new Gradient([.. keys.Select(ReadKey)]) : throw new FormatException($"{Meaning} is wanted.");
    }

    public override JToken Write(Gradient value)
    {
        // A lone key at 0.5 keeps the list form, since Read would bring the short form back at 0.
        if (value.Keys.Count == 1 && value.Keys[0].Place == 0f && Colours.Write(value.Keys[0].Colour) is JValue single) return single;
        return new JArray(value.Keys.Select(static key => new JArray(new JValue(key.Place), Colours.Write(key.Colour))));
    }

    private static GradientKey ReadKey(JToken json) =>
        json is JArray { Count: 2 } parts
            ? new GradientKey(NumberList.ReadNumber(parts[0], Meaning), Colours.Read(parts[1]))
            : throw new FormatException($"{Meaning} is wanted.");
}
