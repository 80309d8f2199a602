/*
 * Grows the deck's meshes row by row from cuts across the ramp. The constructor lays the first
 * row, AddRing then takes the cuts in order from start to end, and Finish comes once after the
 * last of them, before the meshes are taken. Top and underside are separate strips that share the
 * deck's picture, while left and right hold either borders or plain sides, as the plan decides for
 * the whole ramp.
 */
using System.Numerics;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>What is ridden on, its underside, and its sides or borders.</summary>
internal sealed class RampDeck
{
    private readonly RampPlan _plan;
    private readonly Messi _left = new();
    private readonly Messi _right = new();
    private readonly Messi _bottom;
    private readonly Vector3 _start;
    /// <summary>
    /// How far along the border's picture the latest ring lies. It adds up over the rings, so each
    /// must pass its distance from the one before, not from the start: two steps of 2 at a UVScale
    /// of 4 give 0.5, then 1.
    /// </summary>
    private float _borderUv;

    public RampDeck(RampPlan plan, RampSection start)
    {
        _plan = plan;
        _start = start.Point;
        Surface = CreateStrip();
        _bottom = CreateStrip();
        // This row lies at the underside, so the first ring joins it to the deck and closes the
        // front.
        Surface.AddVertices([start.At(-HalfWidth, -Thickness), start.At(HalfWidth, -Thickness)]);
    }

    /// <summary>Rises from the underside to the deck at the start, and falls back to it at the end.</summary>
    public Messi Surface { get; }

    private float HalfWidth => _plan.Ramp.Width / 2f;

    private float Thickness => _plan.Ramp.Thickness;

    public void AddRing(in RampSection cut, float distance)
    {
        Surface.AddVertices([cut.At(-HalfWidth, 0f), cut.At(HalfWidth, 0f)]);
        // Right before left, the reverse of the deck's row, so that these faces look down.
        _bottom.AddVertices([cut.At(HalfWidth, -Thickness), cut.At(-HalfWidth, -Thickness)]);
        _borderUv += distance / _plan.Border.UVScale;
        if (_plan.HasBorders) AddBorders(cut);
        else AddSides(cut);
    }

    public void Finish(in RampSection end)
    {
        Surface.AddVertices([end.At(-HalfWidth, -Thickness), end.At(HalfWidth, -Thickness)], dontAddTris: true);
        // Borders are closed tubes with open ends that need filling. Plain sides are flat strips
        // and have none.
        if (!_plan.HasBorders) return;
        ReadOnlySpan<Vector2> uvs = [Vector2.Zero, new Vector2(0f, 0.25f), new Vector2(0.25f, 0f), new Vector2(0.25f, 0.25f)];
        _left.FillEnds(makeSharp: true, uvs);
        _right.FillEnds(makeSharp: true, uvs);
    }

    /// <summary>All that shows the deck's own picture.</summary>
    public Messi TakeBody() => Join(Surface, _bottom);

    /// <summary>Borders, or plain sides.</summary>
    public Messi TakeSides() => Join(_left, _right);

    /// <summary>
    /// Copies both parts into a new mesh, so the strips themselves stay separate.
    /// </summary>
    private static Messi Join(Messi first, Messi second)
    {
        var whole = new Messi();
        foreach (Messi part in (ReadOnlySpan<Messi>)[first, second])
        {
            part.CheckVertices();
            whole.AddMessi(part);
        }

        return whole;
    }

    private Messi CreateStrip() => new() { UvScale = _plan.Ramp.UVScale, InvertUV = _plan.Ramp.FlipUV };

    /// <summary>Sides show the outermost tenths of the deck's picture, those of a block lie flat in it.</summary>
    private void AddSides(in RampSection cut)
    {
        ReadOnlySpan<Vector3> right = [cut.At(HalfWidth, 0f), cut.At(HalfWidth, -Thickness)];
        ReadOnlySpan<Vector3> left = [cut.At(-HalfWidth, -Thickness), cut.At(-HalfWidth, 0f)];
        // The two sides run in opposite directions, right from deck to underside and left from
        // underside to deck, so that both face outward.
        _right.AddVertices(right, overridedUVs: [GetSideUv(right[0], 1f), GetSideUv(right[1], 0.9f)]);
        _left.AddVertices(left, overridedUVs: [GetSideUv(left[0], 0.1f), GetSideUv(left[1], 0f)]);
    }

    /// <summary>
    /// Reads the UV last added to the surface, so the deck's row of the same cut must go in first.
    /// A block measures from its start instead and ignores the across value: at a width of 2 and a
    /// UVScale of 1, a point 3 ahead and 1 up gets (1.5, 0.5).
    /// </summary>
    private Vector2 GetSideUv(Vector3 point, float across)
    {
        RampCreator.RampParameters ramp = _plan.Ramp;
        if (ramp.CreateSolid) return Vector2.Abs(new Vector2(point.Z - _start.Z, point.Y - _start.Y)) / (ramp.Width * ramp.UVScale);
        return ramp.FlipUV ? new Vector2(Surface.UVs[^1].X, across) : new Vector2(across, Surface.UVs[^1].Y);
    }

    private void AddBorders(in RampSection cut)
    {
        RampCreator.BorderParameters border = _plan.Border;
        float edge = HalfWidth + border.Width;
        Span<Vector2> uvs = stackalloc Vector2[5];
        // Five points make four faces, each with a quarter of the picture: 0, 0.25, 0.5, 0.75 and
        // 1.
        for (int i = 0; i < uvs.Length; i++) uvs[i] = border.FlipUV ? new Vector2(_borderUv, i / 4f) : new Vector2(i / 4f, _borderUv);
        AddBorder(_right, cut, HalfWidth, edge, uvs);
        AddBorder(_left, cut, -edge, -HalfWidth, uvs);
    }

    private void AddBorder(Messi border, in RampSection cut, float from, float to, ReadOnlySpan<Vector2> uvs)
    {
        float top = _plan.Border.StepHeight;
        // The last point repeats the first to close the tube, with its own UV of 1 where the first
        // has 0.
        border.AddVertices([cut.At(from, top), cut.At(to, top), cut.At(to, -Thickness), cut.At(from, -Thickness), cut.At(from, top)],
            makeSharp: _plan.Border.MakeSharp, overridedUVs: uvs);
    }
}
