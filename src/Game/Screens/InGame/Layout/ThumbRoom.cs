using System.Numerics;

namespace Korvalo.Game.Screens.InGame.Layout;

/// <summary>
/// Lays the controls where thumbs reach them. A phone held upright is narrow, but the thumbs are as wide as ever: there each half of the
/// layout grows out of its own lower corner.
/// </summary>
/// <param name="Screen">How large the screen is, in whatever unit.</param>
internal readonly record struct ThumbRoom(Vector2 Screen)
{
    /// <summary>Any more, and the two halves would meet.</summary>
    private const float UprightGrowth = 1.6f;

    /// <summary>The share of an upright screen that lies below them.</summary>
    private const float Lift = 0.06f;

    /// <summary>Height by width of the screens that layouts are made for.</summary>
    private const float UsualShape = 9f / 16f;

    /// <summary>How much larger controls are than their sizes say.</summary>
    public float Growth => IsUpright ? UprightGrowth : 1f;

    private bool IsUpright => Screen.Y > Screen.X && Screen.X > 0f;

    private Vector2 Grown => new(UprightGrowth, UprightGrowth * UsualShape * Screen.X / Screen.Y);

    /// <summary>From a place in the layout to shares of the screen.</summary>
    public (Vector2 Min, Vector2 Max) Place((Vector2 Min, Vector2 Max) area)
    {
        if (!IsUpright) return area;
        Vector2 corner = FindCorner(area), from = corner with { Y = 0f };
        return (corner + (area.Min - from) * Grown, corner + (area.Max - from) * Grown);
    }

    /// <summary>The way back.</summary>
    public (Vector2 Min, Vector2 Max) Read((Vector2 Min, Vector2 Max) area)
    {
        if (!IsUpright) return area;
        Vector2 corner = FindCorner(area), from = corner with { Y = 0f };
        return (from + (area.Min - corner) / Grown, from + (area.Max - corner) / Grown);
    }

    private static Vector2 FindCorner((Vector2 Min, Vector2 Max) area) => new(area.Min.X + area.Max.X < 1f ? 0f : 1f, Lift);
}
