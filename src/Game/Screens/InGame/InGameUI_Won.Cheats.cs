/*
 * Gives the developers' cheat menu buttons that cut the ceremony short, force a jackpot in the
 * chosen currencies and then go on through ShowWaysOn.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Developers;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>For developers.</content>
public sealed partial class InGameUI_Won
{
    private void OfferCheats() => ContextBasedCheatMenu.Instance?.SetNewButtons(
    [
        new("Jackpot", () => ForceJackpot(Currency.Coins, Currency.BikeParts)),
        new("Jackpot coins", () => ForceJackpot(Currency.Coins)),
        new("Jackpot parts", () => ForceJackpot(Currency.BikeParts)),
    ]);

    private void ForceJackpot(params Currency[] currencies)
    {
        if (!_hasRewards || _view is not { } view || LevelDataManager.Instance is not { } levels) return;
        Skip(view);
        view.Rewards.ForceJackpot(levels.LastLevelRewards, currencies);
        // Skip may have come here already, with the rewards as they were. This call checks again
        // for a jackpot.
        ShowWaysOn();
    }
}
