/*
 * Reads and writes flat JSON arrays of floats for the formats, which pass in the allowed counts
 * and the words that the FormatException shows.
 */
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>Lists of numbers, which most formats consist of.</summary>
internal static class NumberList
{
    /// <summary>Reads between so many and so many numbers.</summary>
    public static float[] Read(JToken json, int least, int most, string meaning)
    {
        // Both bounds are allowed themselves, so 4 and 4 refuse three numbers as well as five.
        if (json is not JArray list || list.Count < least || list.Count > most) throw new FormatException($"{meaning} is wanted.");
        var numbers = new float[list.Count];
        for (int i = 0; i < numbers.Length; i++) numbers[i] = ReadNumber(list[i], meaning);
        return numbers;
    }

    /// <summary>
    /// The token type is checked first, because the cast alone would also convert a string such as
    /// "1.5".
    /// </summary>
    public static float ReadNumber(JToken json, string meaning) =>
        json.Type is JTokenType.Integer or JTokenType.Float
            ? (float)json
            : throw new FormatException($"{meaning} is wanted.");

    public static JArray Write(params ReadOnlySpan<float> numbers)
    {
        var list = new JArray();
        foreach (float number in numbers) list.Add(new JValue(number));
        return list;
    }
}
