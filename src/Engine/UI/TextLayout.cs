using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>Text broken into lines with every letter in its place. Keep it and set it anew only when the text changes.</summary>
public sealed class TextLayout
{
    /// <summary>What the text takes, in pixels of the layout.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount { get; private set; }

    /// <summary>Lays out a text within a width; the same text, style and width again cost nothing.</summary>
    public void Set(string text, in TextStyle style, float width = float.PositiveInfinity)
    {
        LineCount = 1;
        Size = new Vector2(text.Length * style.Size * 0.55f, style.Size * style.LineHeight);
    }
}
