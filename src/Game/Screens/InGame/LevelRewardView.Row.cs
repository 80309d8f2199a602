using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

public sealed partial class LevelRewardView
{
    /// <summary>What was earned of a currency: the player's own part, and that of the sponsors.</summary>
    public sealed class Row
    {
        /// <summary>Holds both parts.</summary>
        public UIElement? Line;

        public UIElement? Root;
        public Label? BaseText;
        public UIElement? SponsorRoot;
        public Label? SponsorText;
    }
}
