using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>How text is set. Marks inside the text change parts of it. Lengths are in units of the canvas.</summary>
public record struct TextStyle()
{
    /// <summary>Height of the type.</summary>
    public float Size = 32f;

    /// <summary>The type may shrink down to this height where the text doesn't fit into its room otherwise; 0 leaves it as it is.</summary>
    public float LeastSize = 0f;

    /// <summary>400 to 900 in steps of 100.</summary>
    public int Weight = 600;

    /// <summary>Distance of lines in type heights.</summary>
    public float LineHeight = 1.35f;

    /// <summary>Room added between letters in shares of the type height.</summary>
    public float Spacing = -0.01f;

    public TextAlignment Alignment = TextAlignment.Left;

    /// <summary>Breaks lines at the width that is given; otherwise only where the text says so.</summary>
    public bool Wraps = true;

    /// <summary>The text ends with "…" where it would need more lines, or one longer than the width; 0 for any number.</summary>
    public int MostLines = 0;

    /// <summary>Figures of equal width, for numbers that change or stand in columns.</summary>
    public bool HasEvenFigures = false;

    /// <summary>Degrees by which the text leans to the right.</summary>
    public float Lean = 0f;

    /// <summary>A gradient over each letter, tinted by what paints the text.</summary>
    public TextGradient Gradient = TextGradient.None;

    /// <summary>Width of an outline around the letters.</summary>
    public float OutlineWidth = 0f;

    public Colour Outline = Colour.Clear;

    /// <summary>How far a hard shadow lies below the letters.</summary>
    public float ShadowDrop = 0f;

    public Colour Shadow = Colour.Clear;

    /// <summary>Reads marks such as &lt;color=#FF0000&gt;; otherwise they are shown as they stand, as texts of other people must be.</summary>
    public bool ReadsMarks = true;
}
