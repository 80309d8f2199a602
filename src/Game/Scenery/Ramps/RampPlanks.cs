/*
 * Builds the loose planks of a ramp and the two beams that run with them, from cuts that the
 * caller hands over in order along the deck. IsDue and AddPlank share the place of the last plank,
 * and AddRing adds one ring to each beam. Finish closes the beams and joins them to the planks, so
 * it comes once, after the last cut.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>Loose planks across a ramp, on two beams along it.</summary>
internal sealed class RampPlanks(RampPlan plan, RandomSource random)
{
    private readonly RampCreator.RampParameters _ramp = plan.Ramp;
    private readonly Messi _left = new();
    private readonly Messi _right = new();
    /// <summary>
    /// Infinitely far off until a plank lies, so the first question to IsDue is answered with yes.
    /// </summary>
    private Vector3 _lastPlankPoint = new(float.PositiveInfinity);

    public Messi Planks { get; } = new();

    /// <summary>Whether there is room for the next one.</summary>
    public bool IsDue(Vector3 point) => Vector3.Distance(point, _lastPlankPoint) > _ramp.PlankWidth + _ramp.PlankGap;

    /// <summary>Lays one with its near edge at the cut, a little askew.</summary>
    public void AddPlank(in RampSection cut)
    {
        _lastPlankPoint = cut.Point;
        Quaternion turn = Rotations.About(-cut.Up, random.Between(0f, _ramp.MaxRotationAnglee));
        Vector3 across = Vector3.Transform(cut.Side, turn);
        Vector3 forward = Vector3.Transform(cut.Forward, turn) * _ramp.PlankWidth;
        Vector3 down = -cut.Up * _ramp.Thickness;

        float half = _ramp.Width / 2f;
        Vector3 middle = cut.Point + across * (half * random.Between(-_ramp.PlankMaxPositionOffset_, _ramp.PlankMaxPositionOffset_));
        // A tenth of half the width is the least, so a big offset can't turn the length negative:
        // at width 4, an offset of -3 gives 0.2, not -1.
        Vector3 reach = across * MathF.Max(half * 0.1f, half + random.Between(-_ramp.PlankMaxLengthOffset_, _ramp.PlankMaxLengthOffset_));
        new Board(middle, reach, forward, down, Board.DrawRow(random)).AddTo(Planks);
    }

    public void AddRing(in RampSection cut)
    {
        if (!_ramp.PlankDrawUnderPlanks_) return;
        float half = _ramp.PlankUnderPlankWidht_ / 2f;
        // Measured from the deck's middle to the beam's: width 4, a beam of 0.4 and 0.3 from the
        // edge give 1.5, so the right beam spans 1.3 to 1.7 and the left one mirrors it.
        float middle = _ramp.Width / 2f - _ramp.PlankUnderPlankPositionFromEdge - half;
        (float top, float bottom) = _ramp.PlankDrawUnderPlanksOnTop
            ? (_ramp.PlankUnderPlankHeight_, 0f)
            : (-_ramp.Thickness, -_ramp.Thickness - _ramp.PlankUnderPlankHeight_);
        AddBeam(_left, cut, -middle - half, -middle + half, top, bottom);
        AddBeam(_right, cut, middle - half, middle + half, top, bottom);
    }

    public Messi Finish()
    {
        foreach (Messi beam in (ReadOnlySpan<Messi>)[_left, _right])
        {
            beam.FillEnds(makeSharp: true);
            Planks.AddMessi(beam);
        }

        return Planks;
    }

    /// <summary>Its grain runs along it, as that of one long plank.</summary>
    private static void AddBeam(Messi beam, in RampSection cut, float left, float right, float top, float bottom)
    {
        const float v = 0.6f / Board.RowsInPicture;
        beam.AddVertices([cut.At(left, top), cut.At(right, top), cut.At(right, bottom), cut.At(left, bottom)],
            closeLoop: true, makeSharp: true, overridedUVs: [new Vector2(0.2f, v), new Vector2(0.4f, v), new Vector2(0.6f, v), new Vector2(0.8f, v)]);
    }
}
