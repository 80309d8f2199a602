using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Pairs of columns, joined by bars and diagonals on several levels. Lengths in metres.</summary>
public sealed class ScaffoldingGrid
{
    /// <summary>The foot of the first pair, in the middle.</summary>
    public Vector3 Base;

    /// <summary>From pair to pair, of length 1.</summary>
    public Vector3 Forward = Vector3.UnitZ;

    /// <summary>The way that columns grow, of length 1.</summary>
    public Vector3 ColumnUp = Vector3.UnitY;

    /// <summary>From the middle to the right column.</summary>
    public Vector3 Side;

    public float SpanLength;
    public float LevelHeight;

    /// <summary>One more than there are levels of bars.</summary>
    public int LevelCount;

    /// <summary>One for each pair.</summary>
    public float[] ColumnHeights = [];

    /// <summary>Leaves out what would rise above the lower one of its columns, and puts a brick on each column.</summary>
    public bool IsTrimmed;

    public float BasePoleWidth = 0.25f;
    public float SupportPoleWidth = 0.05f;

    /// <summary>How many of the diagonals are there, as a share.</summary>
    public float DiagonalShare = 1f;

    public bool DrawCornerBricks = true;
    public float CornerBrickWidth = 0.35f;

    /// <summary>As in <see cref="BoxSegment.WrapsTexture"/>.</summary>
    public bool WrapsTexture;

    public bool FlipUV;

    public void AddTo(Messi messi, RandomSource random)
    {
        for (int pair = 0; pair < ColumnHeights.Length; pair++) AddColumns(messi, pair);
        for (int span = 0; span + 1 < ColumnHeights.Length; span++)
        {
            for (int level = 1; HasCell(span, level); level++) AddCell(messi, random, span, level);
        }
    }

    private bool HasCell(int span, int level)
    {
        if (span + 1 >= ColumnHeights.Length || level >= LevelCount) return false;
        return !IsTrimmed || LevelHeight * level < MathF.Min(ColumnHeights[span], ColumnHeights[span + 1]);
    }

    private void AddColumns(Messi messi, int pair)
    {
        foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Side, -Side])
        {
            Vector3 foot = Base + Forward * (SpanLength * pair) + side;
            Vector3 top = foot + ColumnUp * ColumnHeights[pair];
            AddPole(messi, foot, top, BasePoleWidth, drawEnds: true);
            if (DrawCornerBricks && IsTrimmed) AddBrick(messi, top);
        }
    }

    private void AddCell(Messi messi, RandomSource random, int span, int level)
    {
        Vector3 lower = Vector3.UnitY * (LevelHeight * (level - 1));
        Vector3 upper = Vector3.UnitY * (LevelHeight * level);
        foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Side, -Side])
        {
            Vector3 near = Base + side + Forward * (SpanLength * span);
            Vector3 far = near + Forward * SpanLength;
            if (random.Fraction() <= DiagonalShare) AddPole(messi, near + lower, far + upper, SupportPoleWidth);
            if (random.Fraction() <= DiagonalShare) AddPole(messi, near + upper, far + lower, SupportPoleWidth);
            AddPole(messi, near + upper, far + upper, SupportPoleWidth);
            if (!DrawCornerBricks) continue;
            AddBrick(messi, near + upper);
            if (!HasCell(span + 1, level)) AddBrick(messi, far + upper);
        }
    }

    private void AddBrick(Messi messi, Vector3 middle)
    {
        Vector3 half = ColumnUp * (CornerBrickWidth / 2f);
        AddPole(messi, middle + half, middle - half, CornerBrickWidth, drawEnds: true);
    }

    private void AddPole(Messi messi, Vector3 from, Vector3 to, float width, bool drawEnds = false) =>
        new BoxSegment(from, to, Side, width) { DrawEnds = drawEnds, WrapsTexture = WrapsTexture, FlipUV = FlipUV }.AddTo(messi);
}
