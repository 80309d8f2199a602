using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>
/// A list of keys, each [time, value], [time, value, slope] or [time, value, slope before, slope after];
/// "hold" as a slope keeps the earlier value up to the next key. A single number is a curve that never changes.
/// </summary>
internal sealed class CurveFormat : ContentFormat<Curve>
{
    private const string Meaning = "A curve (a number, or a list of [time, value, slope before, slope after])";

    public override Curve Read(JToken json) => json switch
    {
        JArray keys => new Curve([.. keys.Select(ReadKey)]),
        _ => Curve.Constant(NumberList.ReadNumber(json, Meaning)),
    };

    public override JToken Write(Curve value)
    {
        float start = value.At(0f);
        bool isConstant = value.Keys.SequenceEqual([new CurveKey(0f, start), new CurveKey(1f, start)]);
        return isConstant ? new JValue(start) : new JArray(value.Keys.Select(WriteKey));
    }

    private static CurveKey ReadKey(JToken json)
    {
        if (json is not JArray { Count: >= 2 and <= 4 } parts) throw new FormatException($"{Meaning} is wanted.");
        float before = parts.Count > 2 ? ReadSlope(parts[2]) : 0f;
        float after = parts.Count > 3 ? ReadSlope(parts[3]) : before;
        return new CurveKey(NumberList.ReadNumber(parts[0], Meaning), NumberList.ReadNumber(parts[1], Meaning), before, after);
    }

    internal static JArray WriteKey(CurveKey key)
    {
        JArray parts = NumberList.Write(key.Time, key.Value);
        if (key.InTangent != 0f || key.OutTangent != 0f) parts.Add(WriteSlope(key.InTangent));
        if (key.InTangent != key.OutTangent) parts.Add(WriteSlope(key.OutTangent));
        return parts;
    }

    private static float ReadSlope(JToken json) =>
        json.Type == JTokenType.String && (string?)json == "hold" ? float.PositiveInfinity : NumberList.ReadNumber(json, Meaning);

    private static JValue WriteSlope(float slope) => float.IsFinite(slope) ? new JValue(slope) : new JValue("hold");
}
