using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>The colours of a letter's four corners, from the height of capitals to the line it stands on.</summary>
public readonly record struct TextGradient(Colour UpperLeft, Colour UpperRight, Colour LowerLeft, Colour LowerRight)
{
    /// <summary>White all over, which leaves the tint as it is.</summary>
    public static readonly TextGradient None = new(Colour.White, Colour.White);

    /// <summary>From top to foot.</summary>
    public TextGradient(Colour top, Colour bottom)
        : this(top, top, bottom, bottom)
    {
    }
}
