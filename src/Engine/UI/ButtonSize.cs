using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>How large a button is and what shape it has.</summary>
public sealed record ButtonSize
{
    public static readonly ButtonSize Normal = new();

    public static readonly ButtonSize Small = new()
    {
        Height = 84f,
        Tread = 8f,
        Corners = new Vector4(20f),
        PaddingLeft = 30f,
        PaddingRight = 30f,
        Text = LabelStyle(32f),
    };

    /// <summary>For a single icon.</summary>
    public static readonly ButtonSize Square = ForIcon(Normal, 52f);

    public static readonly ButtonSize SmallSquare = ForIcon(Small, 42f);

    /// <summary>In the lower right corner, for ways on. It reaches past the edge of the screen.</summary>
    public static readonly ButtonSize RightRail = new()
    {
        Height = 124f,
        LeastWidth = 300f,
        Tread = 0f,
        Sink = 8f,
        Corners = new Vector4(26f, 0f, 0f, 0f),
        Lean = Surfaces.Lean,
        PaddingLeft = 28f,
        PaddingRight = 56f,
        ReachRight = LayoutBox.Reach,
        Text = LabelStyle(42f),
        ShadowOffset = new Vector2(-12f, 0f),
        ShadowBlur = 26f,
    };

    public static readonly ButtonSize RightRailMain = RightRail with
    {
        Height = 156f,
        LeastWidth = 440f,
        Text = LabelStyle(58f) with { Weight = 900 },
    };

    /// <summary>In the lower left corner, for ways back.</summary>
    public static readonly ButtonSize LeftRail = RightRail with
    {
        Corners = new Vector4(0f, 26f, 0f, 0f),
        PaddingLeft = 44f,
        PaddingRight = 44f,
        ReachLeft = LayoutBox.Reach,
        ReachRight = 0f,
        ShadowOffset = new Vector2(12f, 0f),
    };

    public float Height { get; init; } = 108f;

    public float LeastWidth { get; init; }

    /// <summary>Height of the tread that shows below the face.</summary>
    public float Tread { get; init; } = 10f;

    /// <summary>How deep a press sinks the face.</summary>
    public float Sink { get => field > 0f ? field : Tread - 2f; init; }

    public Vector4 Corners { get; init; } = new(24f);

    public float Lean { get; init; }

    public float PaddingLeft { get; init; } = 44f;

    public float PaddingRight { get; init; } = 44f;

    /// <summary>Room below the text, for what else stands there.</summary>
    public float PaddingBottom { get; init; }

    /// <summary>How far it is drawn past its left side.</summary>
    public float ReachLeft { get; init; }

    public float ReachRight { get; init; }

    public TextStyle Text { get; init; } = LabelStyle(38f);

    /// <summary>Of an icon beside the text; as high as its type unless set.</summary>
    public float IconSize { get => field > 0f ? field : Text.Size; init; }

    public Vector2 ShadowOffset { get; init; } = new(0f, -10f);

    public float ShadowBlur { get; init; } = 24f;

    private static ButtonSize ForIcon(ButtonSize size, float icon) =>
        size with { LeastWidth = size.Height, PaddingLeft = 0f, PaddingRight = 0f, Text = LabelStyle(icon) };

    private static TextStyle LabelStyle(float size) =>
        new() { Size = size, Weight = 800, LineHeight = 1.05f, Spacing = -0.015f, Wraps = false };
}
