using System.Numerics;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI.Text;

/// <summary>One letter or icon of a text.</summary>
internal struct Letter
{
    /// <summary>None for spaces and icons.</summary>
    public Outline? Outline;

    /// <summary>The outline around it, where the style has one.</summary>
    public Outline? Rim;

    public Icon? Icon;

    public int Glyph;

    /// <summary>Index in the looks of the text.</summary>
    public int Look;

    /// <summary>From here to the next letter.</summary>
    public float Width;

    /// <summary>Where it stands on its line, from the upper left corner of the text, y upwards.</summary>
    public Vector2 Place;

    /// <summary>Moves it from there, in units of the canvas: signs above and below letters.</summary>
    public Vector2 Shift;

    public ReadingWay Way;

    public bool IsSpace;

    /// <summary>A line may end after it.</summary>
    public bool MayBreak;

    /// <summary>The text itself ends the line here.</summary>
    public bool EndsLine;
}
