using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Ramps;

/// <summary>The heights of a ramp in metres, as points with slopes.</summary>
public sealed class RampShapeProfile
{
    /// <summary>In metres along the ramp.</summary>
    private const float MinKeyGap = 0.25f;

    private const int Samples = 2000;

    /// <summary>Heights or slopes that differ less are level.</summary>
    private const float Flat = 1e-4f;

    /// <summary>A point whose slopes differ less is smooth.</summary>
    private const float Smooth = 0.001f;

    /// <summary>Points that are steeper than this, compared to their neighbourhood, keep their slopes.</summary>
    private const float MaxRatio = 4f;

    private readonly List<Key> _keys;
    private Curve? _metres;

    private RampShapeProfile(IEnumerable<Key> keys) => _keys = [.. keys];

    /// <summary>From start to end.</summary>
    public IReadOnlyList<Key> Keys => _keys;

    public float Start => _keys[0].M;

    public float End => _keys[^1].M;

    public float Length => End - Start;

    private Curve Metres => _metres ??= new Curve([.. _keys.Select(static key => new CurveKey(key.M, key.H, key.InSlope, key.OutSlope))]);

    /// <returns>None for a ramp without any length or shape.</returns>
    public static RampShapeProfile? FromRamp(float length, float height, Curve? curve)
    {
        if (curve is not { Keys.Count: >= 2 } || !(length > 0f) || !(curve.EndTime > curve.StartTime)) return null;
        float span = curve.EndTime - curve.StartTime;
        (float min, float max) = CurveRange.Measure(curve, Samples);
        float scale = max - min < Flat ? 0f : height / (max - min);
        float slope = span * scale / length;
        return new RampShapeProfile(curve.Keys.Select(key => new Key(
            (key.Time - curve.StartTime) / span * length, (key.Value - min) * scale, Times(key.InTangent, slope), Times(key.OutTangent, slope))));
    }

    public RampShapeProfile Clone() => new(_keys);

    /// <summary>The height at so many metres along the ramp.</summary>
    public float Evaluate(float m) => Metres.At(m);

    /// <summary>Puts a point onto the line, unless there is one already.</summary>
    /// <returns>Which one it is.</returns>
    public int Insert(float m)
    {
        int near = _keys.FindIndex(key => MathF.Abs(key.M - m) <= MinKeyGap);
        if (near >= 0) return near;
        if (m <= Start) return 0;
        if (m >= End) return _keys.Count - 1;

        float slope = (Evaluate(m + 0.05f) - Evaluate(m - 0.05f)) / 0.1f;
        int place = _keys.FindIndex(key => key.M > m);
        _keys.Insert(place, new Key(m, Evaluate(m), slope, slope));
        _metres = null;
        return place;
    }

    /// <summary>The ends stay.</summary>
    public bool Remove(int index)
    {
        if (index <= 0 || index >= _keys.Count - 1) return false;
        _keys.RemoveAt(index);
        _metres = null;
        return true;
    }

    /// <summary>The same with one point elsewhere. It and its neighbours keep their shape, compared to the slope around them.</summary>
    public RampShapeProfile Moved(int index, float alongMetres, float upMetres)
    {
        RampShapeProfile moved = Clone();
        if (index < 0 || index >= _keys.Count) return moved;

        float least = index > 0 ? _keys[index - 1].M + MinKeyGap : float.NegativeInfinity;
        float most = index < _keys.Count - 1 ? _keys[index + 1].M - MinKeyGap : float.PositiveInfinity;
        Key key = _keys[index];
        moved._keys[index] = key with { M = MathF.Max(least, MathF.Min(most, key.M + alongMetres)), H = key.H + upMetres };
        for (int i = Math.Max(0, index - 1); i <= Math.Min(_keys.Count - 1, index + 1); i++) moved.Reshape(i, this, isMoved: i == index);
        return moved;
    }

    /// <summary>The same as numbers of a ramp.</summary>
    public Result ToRamp()
    {
        float length = MathF.Max(Length, MinKeyGap);
        (float min, float max) = CurveRange.Measure(Metres, Samples);
        var curve = new Curve([.. _keys.Select(key =>
            new CurveKey((key.M - Start) / length, key.H - min, Times(key.InSlope, length), Times(key.OutSlope, length)))]);
        return new Result(length, MathF.Max(0f, max - min), curve, Start, min);
    }

    /// <summary>Endless slopes, which hold a height up to the next point, stay endless.</summary>
    private static float Times(float slope, float factor) => float.IsInfinity(slope) ? slope : slope * factor;

    private static float Adapt(float slope, float around, float newAround)
    {
        float ratio = slope / around;
        return float.IsFinite(slope) && MathF.Abs(around) > Flat && MathF.Abs(ratio) <= MaxRatio ? ratio * newAround : slope;
    }

    private void Reshape(int i, RampShapeProfile old, bool isMoved)
    {
        Key key = _keys[i];
        bool isInner = i > 0 && i < _keys.Count - 1;
        if (isInner && MathF.Abs(key.InSlope - key.OutSlope) < Smooth)
        {
            float around = (SlopeAfter(i - 1) + SlopeAfter(i)) / 2f;
            float slope = isMoved ? around : Adapt(key.InSlope, (old.SlopeAfter(i - 1) + old.SlopeAfter(i)) / 2f, around);
            _keys[i] = key with { InSlope = slope, OutSlope = slope };
            return;
        }

        _keys[i] = key with
        {
            InSlope = i > 0 ? Adapt(key.InSlope, old.SlopeAfter(i - 1), SlopeAfter(i - 1)) : key.InSlope,
            OutSlope = i < _keys.Count - 1 ? Adapt(key.OutSlope, old.SlopeAfter(i), SlopeAfter(i)) : key.OutSlope,
        };
    }

    /// <summary>Of the straight line from a point to the next one.</summary>
    private float SlopeAfter(int i) => (_keys[i + 1].H - _keys[i].H) / MathF.Max(0.001f, _keys[i + 1].M - _keys[i].M);

    /// <summary>A point of the line.</summary>
    /// <param name="M">Metres along the ramp.</param>
    /// <param name="H">Metres up.</param>
    /// <param name="InSlope">Metres up for each metre, before the point.</param>
    /// <param name="OutSlope">The same behind it.</param>
    public readonly record struct Key(float M, float H, float InSlope, float OutSlope);

    /// <summary>Numbers of a ramp.</summary>
    /// <param name="StartOffset">Metres along the old ramp where the new one begins.</param>
    /// <param name="BaseOffset">The lowest height.</param>
    public readonly record struct Result(float Length, float Height, Curve Curve, float StartOffset, float BaseOffset);
}
