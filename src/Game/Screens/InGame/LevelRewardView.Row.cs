/*
 * Holds one currency's line in the reward box, with the player's own amount at the left and the
 * sponsors' at the right. The row only lays out the two labels; the view fills, counts and hides
 * them.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

public sealed partial class LevelRewardView
{
    /// <summary>What was earned of a currency: the player's own part, and that of the sponsors.</summary>
    private sealed class Row : UIElement
    {
        private static readonly TextStyle Amount = new() { Size = 56f, Weight = 900, LineHeight = 1.1f, Spacing = -0.03f, Wraps = false };
        private static readonly TextStyle Bonus = Amount with { Size = 40f, Weight = 800 };

        public Row(Currency currency)
            : base("row")
        {
            Currency = currency;
            BestSize = new(RowWidth, 62f);
            // The view's Parts finds the amounts through these children, so own before sponsors is
            // also the order in which it lists them.
            Children.Add([BaseText, SponsorText]);
        }

        public Currency Currency { get; }

        public CountingLabel BaseText { get; } = new(Amount) { Format = "0", Place = Place.Left(0f) };

        public CountingLabel SponsorText { get; } = new(Bonus) { Format = "0", Place = Place.Right(0f) };
    }
}
