/*
 * Builds the lattice from posts that the caller sets in order along the ramp, when IsDue says so.
 * Each post after the first makes a section back to the one before, and the diagonals go down and
 * up in turn. The chords grow ring by ring beside the beams until Finish closes and adds them, so
 * Finish comes once and last.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>
/// The lattice under a ramp: diagonals up and down along both edges, a beam across at each low point, and a chord on each side.
/// </summary>
internal sealed class RampTruss
{
    private readonly RampPlan _plan;
    private readonly Messi _left = new();
    private readonly Messi _right = new();
    private readonly float _structureDivision;
    private RampSection? _previous;
    private bool _structureGoingDown = true;

    public RampTruss(RampPlan plan)
    {
        _plan = plan;
        float angle = Math.Clamp(plan.UnderStructure.TargetBeamAngle, 10f, 80f);
        float run = Height / MathF.Tan(angle * Rotations.ToRadians);
        float count = MathF.Floor(plan.Shape.Length / run);
        // Height 2 at 45 degrees gives a run of 2, and a length of 8 then gives 4 sections of (16
        // - 8) / 4 = 2. A ramp shorter than one run has a count of 0, and IsDue says yes only to
        // its first post.
        _structureDivision = count > 0f ? (2f * plan.Shape.Length - run * count) / count : float.PositiveInfinity;
    }

    public Messi Beams { get; } = new();

    private float Height => _plan.UnderStructure.Height;

    private float BeamWidth => _plan.UnderStructure.BeamWidth;

    public bool IsDue(Vector3 point) => _previous is not { } previous || Vector3.Distance(previous.Point, point) >= _structureDivision;

    /// <summary>Goes on to the next post.</summary>
    public void AddPost(in RampSection cut)
    {
        if (_previous is { } previous) AddSection(previous, cut);
        _previous = cut;
    }

    public Messi Finish()
    {
        foreach (Messi chord in (ReadOnlySpan<Messi>)[_left, _right])
        {
            chord.FillEnds();
            Beams.AddMessi(chord);
        }

        return Beams;
    }

    private void AddSection(in RampSection from, in RampSection to)
    {
        // The diagonal's outer face ends 0.05 beam widths inside the border's outer edge, while
        // the chords below stand out by 0.1.
        float edge = _plan.Ramp.Width / 2f + _plan.Border.Width - 0.55f * BeamWidth;
        (float before, float now) = _structureGoingDown ? (0f, -Height) : (-Height, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-edge, edge])
            AddBeam(from.At(side, before), to.At(side, now), from.Side + to.Side, drawEnds: false);

        if (_structureGoingDown) AddBeam(to.At(edge, -Height), to.At(-edge, -Height), to.Up, drawEnds: true);
        AddChord(_left, to, -edge - 0.65f * BeamWidth, -edge + 0.35f * BeamWidth);
        AddChord(_right, to, edge - 0.35f * BeamWidth, edge + 0.65f * BeamWidth);
        // The flag turns last, since the beam across is chosen by it too.
        _structureGoingDown = !_structureGoingDown;
    }

    private void AddBeam(Vector3 from, Vector3 to, Vector3 up, bool drawEnds) =>
        _plan.AddBeam(Beams, new BoxSegment(from, to, up, BeamWidth) { DrawEnds = drawEnds, UvScale = 0.5f / BeamWidth });

    private void AddChord(Messi chord, in RampSection cut, float left, float right)
    {
        (float top, float bottom) = (-Height + BeamWidth / 2f, -Height - BeamWidth / 2f);
        chord.AddVertices([cut.At(left, top), cut.At(right, top), cut.At(right, bottom), cut.At(left, bottom), cut.At(left, top)]);
    }
}
