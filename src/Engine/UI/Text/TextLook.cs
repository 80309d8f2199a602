using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Text;

/// <summary>How letters look after all marks before them.</summary>
internal record struct TextLook
{
    public float Size;
    public int Weight;
    public float Alpha;

    /// <summary>Takes the place of the colour that the text is painted in.</summary>
    public Colour? Colour;

    public TextGradient Gradient;

    /// <summary>How far the letters stand above their line.</summary>
    public float Lift;

    public bool IsUppercase;
}
