/*
 * Holds one text colour for each of three currencies as public fields of a data asset;
 * GetCurrencyTextColor picks among them and falls back to white for any other value.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The colours by which interfaces tell things apart.</summary>
public partial class UIColorsSO : DataAsset
{
    public Colour coins = Engine.UI.Palette.Sun;
    public Colour gems = Engine.UI.Palette.Berry;
    public Colour bikeParts = Engine.UI.Palette.Blue;

    public Colour GetCurrencyTextColor(Currency currency) => currency switch
    {
        Currency.Coins => coins,
        Currency.Gems => gems,
        Currency.BikeParts => bikeParts,
        _ => Colour.White,
    };
}
