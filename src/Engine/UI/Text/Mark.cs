using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Text;

/// <summary>One mark of a text, such as &lt;size=80%&gt;, and what it asks for.</summary>
internal record struct Mark(MarkKind Kind)
{
    /// <summary>It ends the last mark of its kind.</summary>
    public bool IsEnd;

    /// <summary>Size, lift or opacity.</summary>
    public float Number;

    /// <summary>The number is a share of the type's height.</summary>
    public bool IsShare;

    public Colour? Colour;
    public TextGradient Gradient;
    public Icon? Icon;
}
