using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>
/// Where an element stands in its parent, in one word. Distances go from the edge that is named inwards.
/// Without a width or height the element is as large as its content asks for.
/// </summary>
public readonly record struct Place
{
    public Vector2 AnchorMin { get; init; }

    public Vector2 AnchorMax { get; init; }

    public Vector2 Pivot { get; init; }

    public Vector2 Position { get; init; }

    public Vector2 SizeDelta { get; init; }

    public bool FitsWidth { get; init; }

    public bool FitsHeight { get; init; }

    public static Place TopLeft(float left, float top, float? width = null, float? height = null) =>
        At(Spot.TopLeft, left, -top, width, height);

    public static Place Top(float top, float? width = null, float? height = null, float right = 0f) =>
        At(Spot.Top, right, -top, width, height);

    public static Place TopRight(float right, float top, float? width = null, float? height = null) =>
        At(Spot.TopRight, -right, -top, width, height);

    public static Place Left(float left, float? width = null, float? height = null, float up = 0f) =>
        At(Spot.Left, left, up, width, height);

    public static Place Right(float right, float? width = null, float? height = null, float up = 0f) =>
        At(Spot.Right, -right, up, width, height);

    public static Place BottomLeft(float left, float bottom, float? width = null, float? height = null) =>
        At(Spot.BottomLeft, left, bottom, width, height);

    public static Place Bottom(float bottom, float? width = null, float? height = null, float right = 0f) =>
        At(Spot.Bottom, right, bottom, width, height);

    public static Place BottomRight(float right, float bottom, float? width = null, float? height = null) =>
        At(Spot.BottomRight, -right, bottom, width, height);

    /// <summary>In the middle, moved to the right and up by so much.</summary>
    public static Place Centre(float? width = null, float? height = null, float right = 0f, float up = 0f) =>
        At(Spot.Centre, right, up, width, height);

    /// <summary>All of the parent but so much at each edge; more than all of it, where negative.</summary>
    public static Place Fill(float left = 0f, float top = 0f, float right = 0f, float bottom = 0f) =>
        Between(Spot.BottomLeft, Spot.TopRight, new Insets(left, top, right, bottom));

    /// <summary>A strip at the top, from one side to the other.</summary>
    public static Place AlongTop(float height, float top = 0f, float left = 0f, float right = 0f) =>
        Between(Spot.TopLeft, Spot.TopRight, new Insets(left, top, right, -top - height));

    /// <summary>A strip at the foot, from one side to the other.</summary>
    public static Place AlongBottom(float height, float bottom = 0f, float left = 0f, float right = 0f) =>
        Between(Spot.BottomLeft, Spot.BottomRight, new Insets(left, -bottom - height, right, bottom));

    /// <summary>A strip at the left, from top to bottom.</summary>
    public static Place AlongLeft(float width, float left = 0f, float top = 0f, float bottom = 0f) =>
        Between(Spot.BottomLeft, Spot.TopLeft, new Insets(left, top, -left - width, bottom));

    /// <summary>The same rectangle, turning and growing about another point of itself. It must have a size of its own.</summary>
    public Place About(Vector2 pivot) => this with { Pivot = pivot, Position = Position + SizeDelta * (pivot - Pivot) };

    private static Place At(Vector2 spot, float x, float y, float? width, float? height) => new()
    {
        AnchorMin = spot,
        AnchorMax = spot,
        Pivot = spot,
        Position = new Vector2(x, y),
        SizeDelta = new Vector2(width ?? 0f, height ?? 0f),
        FitsWidth = width is null,
        FitsHeight = height is null,
    };

    private static Place Between(Vector2 anchorMin, Vector2 anchorMax, Insets insets) => new()
    {
        AnchorMin = anchorMin,
        AnchorMax = anchorMax,
        Pivot = Spot.Centre,
        Position = new Vector2(insets.Left - insets.Right, insets.Bottom - insets.Top) * 0.5f,
        SizeDelta = -insets.Size,
    };
}
