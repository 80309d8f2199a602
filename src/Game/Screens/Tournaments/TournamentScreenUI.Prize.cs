using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Tournaments;

/// <content>The end of a tournament, and what it pays.</content>
public sealed partial class TournamentScreenUI
{
    /// <summary>Seconds in which the question goes away that has led here.</summary>
    private const float QuestionSeconds = 0.1f;

    private static readonly string[] Places = ["You finished top 8!", "You finished top 4!", "You finished top 2!", "You won the tournament!"];

    /// <summary>Tells the player how far he has come, and pays that.</summary>
    private void SetEndOfTournament()
    {
        if (CurrentTournamentState != TournamentState.Ended || Unpaid is not { } result) return;
        new Confirmable.Builder()
            .SetTitleAndDescr("Tournament finished!", Places[Math.Clamp(result.RoundsWon, 0, Places.Length - 1)])
            .SetIcon("Trophy")
            .SetStyle(GenericPopupUI.Style.Reward)
            .SetRightButton(null)
            .SetLeftButton(null)
            .SetMiddleButton(new Confirmable.ButtonArgs("Claim your prize!", 8f, GenericButtonType.Highlight))
            .SetMiddleCallback(OnClaimPrizePressed)
            .SetCloseCallback(OnClaimPrizePressed)
            .BuildAndOpen();
    }

    /// <summary>Who quits in the first round has won nothing.</summary>
    private void OnQuitTournamentAgreed()
    {
        if (_run is not { IsOver: false }) return;
        PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false);
        OnTournamentLost(showAdvert: true);
        if (CurrentRoundIndex > 0)
        {
            World.Tweens.Call(QuestionSeconds, SetEndOfTournament).InRealTime();
            return;
        }

        Forget();
        MainMenuUI.Instance?.SetMainMenuToGameModeSelectionScreen();
    }

    private void Forget()
    {
        _run = null;
        LocalDataManager.Instance?.UnpaidTournament = null;
    }

    /// <summary>All of it is in the save within this frame. What the player sees of it comes after that.</summary>
    private void OnClaimPrizePressed()
    {
        if (CurrentTournamentState != TournamentState.Ended || Unpaid is not { } result || LocalDataManager.Instance is not { } save) return;
        int coins = TournamentManager.GetPlacementReward(result.RoundsWon);
        Forget();
        MainMenuUI.Instance?.SetMainMenuToGameModeSelectionScreen();
        bool hasChest = result.RoundsWon >= TournamentManager.FINAL_ROUND_INDEX && TournamentManager.IsDailyTournamentWinRewardAvailable(result.Tournament);
        if (!hasChest || RewardCeremonyManager.Instance is not { } ceremonies)
        {
            save.ModifyCurrency(coins, Currency.Coins, particleData: GetEffect(coins));
            return;
        }

        TournamentManager.Instance?.ClaimDailyTournamentReward(result.Tournament);
        save.ModifyCurrency(coins, Currency.Coins, animate: false);
        BoxCeremonyManager.Instance?.StartCeremony(BoxRarity.Epic);
        ceremonies.CeremonyClose += ShowCoins;

        void ShowCoins()
        {
            ceremonies.CeremonyClose -= ShowCoins;
            save.ShowGain(coins, Currency.Coins, GetEffect(coins));

            // From now on they are on their way, and not in the counter yet.
            MainMenuUI.Instance?.TopBarUI.ResetContainers();
        }
    }

    private static ObjectPool.ParticleEffectData GetEffect(int coins) => new()
    {
        Parent = MainMenuUI.Instance?.Transform,
        Currency = Currency.Coins,
        Amount = Helpers.GetCurrencyAmountText(Currency.Coins, coins),
        Title = "Placement Reward",
    };
}
