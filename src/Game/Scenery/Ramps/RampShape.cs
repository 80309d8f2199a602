using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>
/// The way over a ramp, in the ramp's own space: along the middle of its deck from the start at 0 to the end at 1, ahead along z.
/// </summary>
public sealed class RampShape
{
    private const int HeightSamples = 10000;
    private const int LengthSamples = 2000;

    private readonly RampCreator.RampParameters _ramp;
    private readonly RampTrack? _track;
    private readonly bool _isLegacy;
    private readonly float _minY;
    private readonly float _maxY;

    /// <param name="track">The piece of the route that it follows on the map; none for a straight one.</param>
    /// <param name="isLegacy">The route is of the old kind.</param>
    public RampShape(RampCreator.RampParameters ramp, RampTrack? track = null, bool isLegacy = false)
    {
        _ramp = ramp;
        _track = track;
        _isLegacy = isLegacy;
        if (ramp is { RampType: RampCreator.RampType.Curve, CustomCurve.Keys.Count: > 0 })
            (_minY, _maxY) = CurveRange.Measure(ramp.CustomCurve, HeightSamples);
        Length = MeasureLength();
    }

    /// <summary>Metres along the deck.</summary>
    public float Length { get; }

    /// <summary>The share of a loop ramp that leads to the loop, and as much leads away.</summary>
    private float RunUp => _ramp.LoopData.ShiftLength / Length;

    public Vector3 GetPoint(float x01) => _ramp.RampType switch
    {
        RampCreator.RampType.Circle => GetCirclePoint(x01),
        RampCreator.RampType.Loop => GetLoopPoint(x01),
        _ => GetPathPosition(x01) with { Y = GetValue01(x01) * _ramp.Height },
    };

    /// <summary>The place on the map, for ramps with drawn heights.</summary>
    public Vector3 GetPathPosition(float x01)
    {
        if (_track is null) return new Vector3(0f, 0f, _ramp.Length * x01);
        return _isLegacy ? _track.GetPathPosition_LEGACY(_ramp.Length * x01) : _track.GetPathPosition(x01);
    }

    /// <summary>The drawn height, from 0 at the lowest to 1 at the highest place.</summary>
    public float GetValue01(float x01)
    {
        if (_maxY <= _minY) return 0f;
        Curve curve = _ramp.CustomCurve!;
        float value = curve.At(float.Lerp(curve.StartTime, curve.EndTime, Numbers.Clamp01(x01)));
        return Numbers.Clamp01((value - _minY) / (_maxY - _minY));
    }

    private float MeasureLength()
    {
        (RampCreator.Circle circle, RampCreator.Loop loop) = (_ramp.CircleData, _ramp.LoopData);
        if (_ramp.RampType == RampCreator.RampType.Circle) return circle.Radius * circle.InscribedAngle * Rotations.ToRadians;
        if (_ramp.RampType == RampCreator.RampType.Loop) return MathF.Tau * loop.Radius + 2f * loop.ShiftLength;

        float length = 0f;
        Vector3 before = GetPoint(0f);
        for (int i = 1; i < LengthSamples; i++)
        {
            Vector3 point = GetPoint(i / (LengthSamples - 1f));
            length += Vector3.Distance(before, point);
            before = point;
        }

        return length;
    }

    private Vector3 GetCirclePoint(float x01)
    {
        RampCreator.Circle circle = _ramp.CircleData;
        (float startSine, float startCosine) = MathF.SinCos(circle.StartAngle * Rotations.ToRadians);
        (float sine, float cosine) = MathF.SinCos((circle.StartAngle + circle.InscribedAngle * x01) * Rotations.ToRadians);
        return new Vector3(0f, startCosine - cosine, sine - startSine) * circle.Radius;
    }

    /// <summary>The way in drifts half a width to the left, the loop a whole one to the right, and the way out back to the middle.</summary>
    private Vector3 GetLoopPoint(float x01)
    {
        float run = _ramp.LoopData.ShiftLength;
        float radius = _ramp.LoopData.Radius;
        float left = -_ramp.Width / 2f;
        if (x01 < RunUp) return new Vector3(left * x01 / RunUp, 0f, run * (x01 / RunUp - 1f));
        if (x01 > 1f - RunUp) return new Vector3(-left * (1f - x01) / RunUp, 0f, run * (1f - (1f - x01) / RunUp));

        float round = Numbers.Clamp01((x01 - RunUp) / (1f - 2f * RunUp));
        (float sine, float cosine) = MathF.SinCos(round * MathF.Tau);
        return new Vector3(left * (1f - 2f * round), radius * (1f - cosine), radius * sine);
    }
}
