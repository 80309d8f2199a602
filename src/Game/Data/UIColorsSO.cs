/*
 * Gives interfaces their colours and gradients for currencies, rarities, gain and loss, all held
 * in stored properties with a starting value. The lookups pick one of these with a switch and fall
 * back to a default for a value that isn't listed. Both lookups of a rarity's colour pass the
 * result through Show, which dims it for disabled things by way of GetDisabledColor. Nothing is
 * cached, so a changed property shows in the next lookup.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>The colours by which interfaces tell things apart: currencies, rarities, gain and loss.</summary>
public sealed class UIColorsSO : DataAsset
{
    [Stored] public Colour ResourceTextPositive { get; set; } = Palette.Green;

    [Stored] public Colour ResourceTextNegative { get; set; } = Palette.Red;

    [Stored] public Colour Gems { get; set; } = Palette.Berry;

    [Stored] public Colour Coins { get; set; } = Palette.Sun;

    [Stored] public Colour BikeParts { get; set; } = Palette.Blue;

    /// <summary>
    /// The three Default properties are what the rarity lookups return for a value outside the four
    /// named rarities. A new rarity shows them until it has an arm in all three switches.
    /// </summary>
    [Stored] public Colour DefaultItem { get; set; } = Palette.Mist;

    [Stored] public Colour DefaultItemText { get; set; } = Colour.White;

    [Stored] public TextGradient DefaultItemGradient { get; set; } = TextGradient.None;

    [Stored] public Colour CommonItem { get; set; } = Palette.Go;

    [Stored] public Colour CommonItemText { get; set; } = Palette.Green;

    [Stored] public TextGradient CommonItemGradient { get; set; } = new(Colour.White, Palette.Green);

    [Stored] public Colour RareItem { get; set; } = Colour.FromHex("#2C80C4");

    [Stored] public Colour RareItemText { get; set; } = Palette.Blue;

    [Stored] public TextGradient RareItemGradient { get; set; } = new(Colour.White, Palette.Blue);

    [Stored] public Colour EpicItem { get; set; } = Colour.FromHex("#C2316A");

    [Stored] public Colour EpicItemText { get; set; } = Palette.Berry;

    [Stored] public TextGradient EpicItemGradient { get; set; } = new(Colour.White, Palette.Berry);

    [Stored] public Colour LegendaryItem { get; set; } = Palette.Amber;

    [Stored] public Colour LegendaryItemText { get; set; } = Palette.Sun;

    [Stored] public TextGradient LegendaryItemGradient { get; set; } = new(Palette.Sun, Palette.Amber);

    /// <summary>How bright disabled things are, in percent. Above 100 they glow.</summary>
    [Stored] public int DisabledItemColorHSVValue { get; set; } = 50;

    [Stored] public Colour GoldColor { get; set; } = Palette.Sun;

    [Stored] public TextGradient GoldGradient { get; set; } = new(Palette.Cream, Palette.Sun);

    [Stored] public TextGradient WinGradient { get; set; } = new(Palette.Sun, Palette.Amber);

    [Stored] public TextGradient LoseGradient { get; set; } = new(Colour.White, Palette.Red);

    [Stored] public Colour HighlightColor { get; set; } = Palette.Flame;

    [Stored] public Colour PositiveColor { get; set; } = Palette.Green;

    [Stored] public Colour DisabledColor { get; set; } = Colour.FromHex("#8FA6AC");

    [Stored] public Colour EnabledColor { get; set; } = Colour.White;

    [Stored] public Colour NegativeColor { get; set; } = Palette.Red;

    /// <summary>
    /// A disabled rare item, for example, starts as #2C80C4 with a brightness of about 0.77 and
    /// comes back with the same hue and saturation at 0.5, as long as the percentage is 50.
    /// </summary>
    public Colour GetRarityColor(ItemRarity rarity, bool enabled = true) => Show(enabled, rarity switch
    {
        ItemRarity.Common => CommonItem,
        ItemRarity.Rare => RareItem,
        ItemRarity.Epic => EpicItem,
        ItemRarity.Legendary => LegendaryItem,
        _ => DefaultItem,
    });

    public Colour GetRarityTextColor(ItemRarity rarity, bool enabled = true) => Show(enabled, rarity switch
    {
        ItemRarity.Common => CommonItemText,
        ItemRarity.Rare => RareItemText,
        ItemRarity.Epic => EpicItemText,
        ItemRarity.Legendary => LegendaryItemText,
        _ => DefaultItemText,
    });

    /// <summary>
    /// Takes no enabled flag and doesn't go through Show, so the gradient is the same for disabled
    /// things.
    /// </summary>
    public TextGradient GetRarityGradient(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => CommonItemGradient,
        ItemRarity.Rare => RareItemGradient,
        ItemRarity.Epic => EpicItemGradient,
        ItemRarity.Legendary => LegendaryItemGradient,
        _ => DefaultItemGradient,
    };

    /// <summary>
    /// A currency without an arm of its own gets white.
    /// </summary>
    public Colour GetCurrencyTextColor(Currency currency) => currency switch
    {
        Currency.Coins => Coins,
        Currency.Gems => Gems,
        Currency.BikeParts => BikeParts,
        _ => Colour.White,
    };

    /// <summary>The same colour at the brightness of disabled things, and opaque.</summary>
    public Colour GetDisabledColor(Colour colour)
    {
        (float hue, float saturation, _) = colour.ToHsv();
        // The colour's own brightness is dropped, not scaled, so colours that differ only in
        // brightness end up the same. The division must stay in floats: 50 / 100f is 0.5, where
        // whole numbers would give 0.
        return Colour.FromHsv(hue, saturation, DisabledItemColorHSVValue / 100f);
    }

    private Colour Show(bool isEnabled, Colour colour) => isEnabled ? colour : GetDisabledColor(colour);
}
