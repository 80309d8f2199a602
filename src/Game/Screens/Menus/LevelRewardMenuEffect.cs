using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Lets what the last level has paid fly to the counters, when the player comes back to the menu. It is the player's already.</summary>
public static class LevelRewardMenuEffect
{
    private const string TITLE = "Level Reward";

    /// <summary>Seconds until the first counter counts.</summary>
    private const float COUNT_UP_DELAY = 0.8f;

    /// <summary>Seconds between currencies.</summary>
    private const float STAGGER = 1f;

    private static readonly Currency[] Order = [Currency.Coins, Currency.Gems, Currency.BikeParts];

    /// <summary>Shows it once, as soon as nothing else is given.</summary>
    public static void ShowForLastLevel()
    {
        if (LevelDataManager.Instance is not { } levels || ObjectPool.Instance is null || MainMenuUI.Instance is null) return;
        LevelRewardBreakdown paid = levels.ConsumeLastLevelRewards();
        (Currency Currency, int Amount)[] payouts =
        [
            .. Order.Select(currency => (currency, paid.GetTotalPaid(currency))).Where(static payout => payout.Item2 > 0),
        ];
        if (payouts.Length == 0) return;
        if (IsAnythingInTheWay())
        {
            foreach ((Currency currency, int amount) in payouts) MainMenuUI.Instance.TopBarUI.HoldGain(currency, amount);
            CoroutineRunner.Run(ShowWhenNothingIsInTheWay(payouts));
        }
        else
        {
            Show(payouts);
        }
    }

    private static bool IsAnythingInTheWay() =>
        PopupController.Instance?.IsAnyOpen() == true || RewardCeremonyUI.Instance is { IsOpen: true } || LevelSelectionUI.IsGiving || CurrencyRewardEffect.IsAnyRead;

    /// <summary>Who is off to the next ride meanwhile doesn't see it. What is closed may show a gain of its own in the next frame.</summary>
    private static IEnumerator ShowWhenNothingIsInTheWay((Currency Currency, int Amount)[] payouts)
    {
        for (int free = 0; free < 2 && !IsMenuLeft(); free = IsAnythingInTheWay() ? 0 : free + 1) yield return null;
        if (!IsMenuLeft())
        {
            Show(payouts);
            yield break;
        }

        foreach ((Currency currency, _) in payouts) MainMenuUI.Instance?.TopBarUI.HoldGain(currency, 0);
    }

    private static bool IsMenuLeft() => MainMenuUI.Instance is not { } menu || menu.GetCurrentState() == MainMenuState.Null;

    private static void Show((Currency Currency, int Amount)[] payouts)
    {
        // It goes with the menu: nobody wants it over the next ride.
        Transform? ground = MainMenuUI.Instance!.TopBarUI.Canvas?.Transform;
        for (int i = 0; i < payouts.Length; i++) MainMenuUI.Instance!.TopBarUI.ShowGain(payouts[i].Currency, payouts[i].Amount, COUNT_UP_DELAY + i * STAGGER);
        ObjectPool.Instance?.ShowCurrencyRewards(
            [
                .. payouts.Select(payout => new ObjectPool.ParticleEffectData
                {
                    Parent = ground,
                    Currency = payout.Currency,
                    Amount = Helpers.GetGainString(payout.Currency, payout.Amount),
                    Title = TITLE,
                }),
            ],
            STAGGER);
    }
}
