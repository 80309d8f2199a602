using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>How text is set. Marks inside the text change parts of it.</summary>
public record struct TextStyle()
{
    /// <summary>Height of the type in pixels of the layout.</summary>
    public float Size = 32f;

    /// <summary>400 to 900 in steps of 100.</summary>
    public int Weight = 600;

    /// <summary>Distance of lines in type heights.</summary>
    public float LineHeight = 1.35f;

    /// <summary>Room added between letters in shares of the type height.</summary>
    public float Spacing = -0.01f;

    public TextAlignment Alignment = TextAlignment.Left;

    /// <summary>Breaks lines at the width that is given; otherwise only where the text says so.</summary>
    public bool Wraps = true;

    /// <summary>Figures of equal width, for numbers that change or stand in columns.</summary>
    public bool HasEvenFigures = false;

    /// <summary>Degrees by which the letters lean to the right.</summary>
    public float Lean = 0f;

    /// <summary>Colours of a gradient from the top of the letters to their foot, both tinted by what draws them.</summary>
    public Colour Top = Colour.White;

    public Colour Bottom = Colour.White;

    public float OutlineWidth = 0f;

    public Colour Outline = Colour.Clear;

    /// <summary>A hard shadow straight below, in pixels.</summary>
    public float ShadowDrop = 0f;

    public Colour Shadow = Colour.Clear;

    /// <summary>Reads marks such as &lt;color=#FF0000&gt;; otherwise they are shown as they stand, as texts of other people must be.</summary>
    public bool ReadsMarks = true;
}
