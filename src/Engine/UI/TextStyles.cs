namespace Korvalo.Engine.UI;

/// <summary>The six sizes of type. Change a copy for numbers: <c>TextStyles.Title with { HasEvenFigures = true }</c>.</summary>
public static class TextStyles
{
    /// <summary>The one word of a screen.</summary>
    public static readonly TextStyle Hero = new() { Size = 148f, Weight = 900, LineHeight = 1f, Spacing = -0.035f };

    /// <summary>Names of screens, tricks, times.</summary>
    public static readonly TextStyle Big = new() { Size = 96f, Weight = 900, LineHeight = 1f, Spacing = -0.03f };

    /// <summary>Titles of messages.</summary>
    public static readonly TextStyle Head = new() { Size = 60f, Weight = 800, LineHeight = 1.05f, Spacing = -0.025f };

    /// <summary>Names of levels.</summary>
    public static readonly TextStyle Title = new() { Size = 42f, Weight = 800, LineHeight = 1.1f, Spacing = -0.02f };

    /// <summary>Sentences.</summary>
    public static readonly TextStyle Body = new() { Size = 32f, Weight = 600, LineHeight = 1.35f, Spacing = -0.01f };

    /// <summary>Names of columns and second lines. Nothing is smaller.</summary>
    public static readonly TextStyle Note = new() { Size = 26f, Weight = 600, LineHeight = 1.25f, Spacing = -0.005f };
}
