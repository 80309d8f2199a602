/*
 * Picks the picture for a sum of money by comparing the amount with fixed limits for its currency;
 * a picture that isn't set comes back as null.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

public partial class GameData
{
    /// <summary>Heaps of coins, gems and bike parts, by how many there are.</summary>
    public sealed class CurrencySpriteProvider
    {
        public Texture? smallGemStack;
        public Texture? mediumGemStack;
        public Texture? bigGemStack;
        public Texture? smallCoinStack;
        public Texture? mediumCoinStack;
        public Texture? bigCoinStack;
        public Texture? smallPartStack;
        public Texture? bigPartStack;

        /// <summary>
        /// Limits belong to the larger heap: 99 coins are small, 100 medium, 1000 big. Bike parts
        /// without a big picture fall through to the small coin heap, as do other currencies.
        /// </summary>
        public Texture? GetCurrencySprite(int amount, Currency currency) => currency switch
        {
            Currency.Coins => amount < 100 ? smallCoinStack : amount < 1000 ? mediumCoinStack : bigCoinStack,
            Currency.Gems => amount < 3 ? smallGemStack : amount < 6 ? mediumGemStack : bigGemStack,
            Currency.BikeParts when bigPartStack is not null => amount < 100 ? smallPartStack : bigPartStack,
            _ => smallCoinStack,
        };
    }
}
