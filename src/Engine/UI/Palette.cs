using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>The colours of all interfaces.</summary>
public static class Palette
{
    /// <summary>Deepest ground, wells.</summary>
    public static readonly Colour Ink9 = Colour.FromHex("#0A1A20");

    /// <summary>Foot of panels, text on cream.</summary>
    public static readonly Colour Ink8 = Colour.FromHex("#10262E");

    /// <summary>Top of panels and slabs.</summary>
    public static readonly Colour Ink7 = Colour.FromHex("#17363F");

    /// <summary>Top of cards.</summary>
    public static readonly Colour Ink6 = Colour.FromHex("#214A56");

    /// <summary>Ground of pictures on cards.</summary>
    public static readonly Colour Ink5 = Colour.FromHex("#2F6878");

    /// <summary>Second text.</summary>
    public static readonly Colour Mist = Colour.FromHex("#A9C3C8");

    /// <summary>Top of plates, focus.</summary>
    public static readonly Colour Cream = Colour.FromHex("#FFF3DC");

    /// <summary>Foot of plates.</summary>
    public static readonly Colour Cream2 = Colour.FromHex("#F3DDB6");

    /// <summary>Stars, coins, the first stripe, the end of bars.</summary>
    public static readonly Colour Sun = Colour.FromHex("#FFC933");

    /// <summary>The second stripe, the start of bars.</summary>
    public static readonly Colour Amber = Colour.FromHex("#FF8A1F");

    /// <summary>The third stripe, levels, marks and tags.</summary>
    public static readonly Colour Flame = Colour.FromHex("#F4511E");

    /// <summary>Depth of lettering.</summary>
    public static readonly Colour Ember = Colour.FromHex("#B8330D");

    /// <summary>Better than before.</summary>
    public static readonly Colour Green = Colour.FromHex("#5FE08E");

    /// <summary>Switched on, reached.</summary>
    public static readonly Colour Go = Colour.FromHex("#1F9D5C");

    /// <summary>Too expensive, lost.</summary>
    public static readonly Colour Red = Colour.FromHex("#FF7A66");

    /// <summary>Blueprints.</summary>
    public static readonly Colour Blue = Colour.FromHex("#57B8FF");

    /// <summary>Gems.</summary>
    public static readonly Colour Berry = Colour.FromHex("#FF6C9C");

    /// <summary>What floats over the world.</summary>
    public static readonly Colour Chip = Colour.FromHex("#0D2028EB");

    /// <summary>The world behind a message.</summary>
    public static readonly Colour Dim = Colour.FromHex("#0A1A209E");

    /// <summary>The empty part of bars.</summary>
    public static readonly Colour Track = Colour.FromHex("#A9C3C82E");

    /// <summary>All soft shadows, at their own strength.</summary>
    public static readonly Colour Shadow = Colour.FromHex("#061218");
}
