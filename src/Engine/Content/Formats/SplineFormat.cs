/*
 * Reads a spline from a bare array of knots or from an object around it, and writes the bare array
 * only for an open spline whose common mode is AutoSmooth. The common mode is the default of each
 * knot: Read hands it to ReadKnot, and Write takes it from the first knot so that only knots that
 * differ name their own. A default changed in reading must therefore be changed in writing too.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>
/// { "closed": true, "mode": "Linear", "knots": [...] }, or the knots alone for an open, smooth line.
/// A knot is [x, y, z], or an object with "position" and what else it needs: "rotation", "mode", "in" and "out".
/// </summary>
internal sealed class SplineFormat : ContentFormat<Spline>
{
    private const string Meaning = "A spline (a list of knots, or an object with \"knots\")";

    private static readonly Vector3Format Points = new();
    private static readonly RotationFormat Turns = new();

    public override bool IsShared => false;

    public override Spline Read(JToken json)
    {
        JToken? knots = json is JObject all ? all["knots"] : json;
        if (knots is not JArray list) throw new FormatException($"{Meaning} is wanted.");

        TangentMode mode = json is JObject ? ReadMode(json["mode"], TangentMode.AutoSmooth) : TangentMode.AutoSmooth;
        // A missing "closed" becomes null in the cast, which is not true, so the line stays open.
        var spline = new Spline { Closed = json is JObject && (bool?)json["closed"] == true };
        foreach (JToken knot in list) spline.Add(ReadKnot(knot, mode));
        return spline;
    }

    public override JToken Write(Spline value)
    {
        // With the modes Linear, Linear, Free, Linear is written once at the top and only the
        // third knot names its own. An empty spline counts as AutoSmooth.
        TangentMode mode = value.Count > 0 ? value[0].Mode : TangentMode.AutoSmooth;
        var knots = new JArray();
        for (int i = 0; i < value.Count; i++) knots.Add(WriteKnot(value[i], mode));
        if (!value.Closed && mode == TangentMode.AutoSmooth) return knots;

        var all = new JObject();
        if (value.Closed) all["closed"] = true;
        if (mode != TangentMode.AutoSmooth) all["mode"] = mode.ToString();
        all["knots"] = knots;
        return all;
    }

    private static Knot ReadKnot(JToken json, TangentMode common)
    {
        if (json is not JObject parts) return new Knot(Points.Read(json), Mode: common);
        if (parts["position"] is not { } position) throw new FormatException("A knot needs a \"position\".");

        return new Knot(
            Points.Read(position),
            parts["in"] is { } before ? Points.Read(before) : default,
            parts["out"] is { } after ? Points.Read(after) : default,
            parts["rotation"] is { } rotation ? Turns.Read(rotation) : default,
            ReadMode(parts["mode"], common));
    }

    private static JToken WriteKnot(in Knot knot, TangentMode common)
    {
        JToken position = Points.Write(knot.Position);
        // Tangents are written for Free knots only, so a Free knot is an object even where Free is
        // the common mode.
        bool hasHandles = knot.Mode == TangentMode.Free;
        if (!hasHandles && knot.Mode == common && knot.Rotation == Quaternion.Identity) return position;

        var parts = new JObject { ["position"] = position };
        if (knot.Rotation != Quaternion.Identity) parts["rotation"] = Turns.Write(knot.Rotation);
        if (knot.Mode != common) parts["mode"] = knot.Mode.ToString();
        if (hasHandles) parts["in"] = Points.Write(knot.InTangent);
        if (hasHandles) parts["out"] = Points.Write(knot.OutTangent);
        return parts;
    }

    private static TangentMode ReadMode(JToken? json, TangentMode absent)
    {
        // Only an absent token falls back. A JSON null is a token, becomes a null string, fails to
        // parse and ends in the error below.
        if (json is null) return absent;
        if (Enum.TryParse((string?)json, out TangentMode mode)) return mode;
        throw new FormatException($"\"mode\" is one of {string.Join(", ", Enum.GetNames<TangentMode>())}.");
    }
}
