using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>How a track's land looks. All in metres.</summary>
public sealed record TrackShape
{
    /// <summary>No cliff reaches deeper below its track.</summary>
    private const float Deepest = 35f;

    /// <summary>Half the width of turf and path.</summary>
    public float Half = 1.45f;

    /// <summary>How far below the path it is seen, where something else carries that.</summary>
    public float Under;

    /// <summary>Height of the cliff's layers. Below them it goes on for long.</summary>
    public float Depth = 9f;

    /// <summary>How far the cliff comes forward towards its foot: 1 as rock does, 0 for a wall.</summary>
    public float Bulge = 1f;

    /// <summary>The land behind: how far beyond the turf, and how far below the path.</summary>
    public List<Vector2> Back = [new(1.6f, 0.25f), new(5f, 1.6f), new(11f, 5f), new(14f, 14f)];

    /// <summary>How deep the scallops of the turf's hem hang.</summary>
    public float Hem = 0.12f;

    public float Rough = 0.55f;

    /// <summary>How much the edge shines by itself, from 0 to 1.</summary>
    public float EdgeGlow;

    /// <summary>
    /// Where something passes below: metres along z, and how thick the ground is there. Between two points it changes evenly, and beyond them
    /// it stands on the land.
    /// </summary>
    public List<Vector2> Underside = [];

    /// <summary>The size of the patches that it is sewn of, as a blanket; 0 for ground.</summary>
    public float Patch;

    public float Step = 0.3f;

    public float Seed;

    /// <summary>1 lets the layers of the rock lie level, 0 lets them follow the path.</summary>
    public float Layers;

    /// <summary>Whether something passes below anywhere between two places.</summary>
    public bool IsOpenBelow(float from, float to) =>
        float.IsFinite(GetThickness(from)) || float.IsFinite(GetThickness(to)) || Underside.Exists(point => from < point.X && point.X < to && point.Y < Deepest);

    /// <summary>How thick the ground is at a place; infinitely where it stands on the land.</summary>
    public float GetThickness(float z)
    {
        int next = Underside.FindIndex(point => point.X >= z);
        if (next <= 0) return next == 0 && Underside[0].X == z ? Underside[0].Y : float.PositiveInfinity;
        (Vector2 before, Vector2 after) = (Underside[next - 1], Underside[next]);
        float thickness = float.Lerp(before.Y, after.Y, (z - before.X) / (after.X - before.X));
        return thickness < Deepest ? thickness : float.PositiveInfinity;
    }
}
