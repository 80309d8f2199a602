/*
 * Tells a plain number, a pair of bounds and the keys of a curve apart by the outer token and its
 * first item. Write looks for a curve first, then shortens equal bounds to one number.
 */
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>A number, [least, most], or the keys of a curve.</summary>
internal sealed class VariedNumberFormat : ContentFormat<VariedNumber>
{
    private const string Meaning = "A number, [least, most] or a list of [time, value]";

    private static readonly CurveFormat Curves = new();

    public override VariedNumber Read(JToken json)
    {
        if (json is not JArray list) return NumberList.ReadNumber(json, Meaning);
        // [1, 2] goes on to the bounds, [[0, 1], [1, 2]] is a curve, and an empty list fails the
        // count of two below.
        if (list.Count > 0 && list[0] is JArray) return Curves.Read(list);
        float[] ends = NumberList.Read(list, 2, 2, Meaning);
        return new VariedNumber(ends[0], ends[1]);
    }

    public override JToken Write(VariedNumber value)
    {
        if (value.Course is not null) return new JArray(value.Course.Keys.Select(CurveFormat.WriteKey));
        return value.Least == value.Most ? new JValue(value.Least) : NumberList.Write(value.Least, value.Most);
    }
}
