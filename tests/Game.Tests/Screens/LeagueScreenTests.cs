/*
 * Follows wins, losses, shields and the end of a season on the league screen of a running game.
 * The constructor writes a season into the save and opens the screen; tests change the save or
 * report matches to LeagueController while another page is open, then come back through Open and
 * read what the screen makes of it. Offers and double rewards appear in PopupController, not on
 * the screen itself. Adverts exist only in tests that set AdManager.Client, which is static and is
 * cleared in Dispose.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Races.League;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class LeagueScreenTests : IDisposable
{
    /// <summary>In Silver, two steps above its checkpoint, on which there is a shield.</summary>
    private const int Start = 29;

    private readonly RunningGame _running = new();

    public LeagueScreenTests()
    {
        // The season starts on the first of the current month, so it is still running when the
        // screen opens. One that began a month earlier would be closed and its wins set to 0.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = new DateTime(DateTime.UtcNow.Year, DateTime.UtcNow.Month, 1), CurrentWins = Start };
        Open();
    }

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private static LeagueController League => LeagueController.Instance!;

    private LeagueUI Screen => MainMenuUI.Instance!.Object.GetInChildren<LeagueUI>()!;

    /// <summary>
    /// Null while no offer is open, which several tests rely on.
    /// </summary>
    private LeagueShieldOfferUI? Offer => PopupController.Instance!.Object.GetInChildren<LeagueShieldOfferUI>();

    public void Dispose()
    {
        AdManager.Client = null;
        _running.Dispose();
    }

    /// <param name="hasAdvert">The player may have the step back for it.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALostStepIsOfferedBackEachTimeThereIsAnAdvertAndOtherwiseOnce(bool hasAdvert)
    {
        var adverts = new TestAdverts();
        if (hasAdvert)
        {
            AdManager.Client = adverts;
            AdManager.Init();
        }

        // With an advert each round goes from 29 to 28 and back to 29, so the offer returns.
        // Without one the wins fall to 28 and then 27, and only the first loss brings an offer.
        for (int loss = 0; loss < 2; loss++)
        {
            LoseElsewhere();
            Assert.Equal(hasAdvert || loss == 0, Offer is not null);
            if (hasAdvert)
            {
                Offer!.GetInChildren<ShieldButtonUI>()!.Press();
                adverts.Chosen.Reward();
                adverts.Chosen.Close();
            }
            else
            {
                PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            }

            _running.Game.RunSeconds(1.5f);
            Assert.Equal(hasAdvert ? Start : Start - 1 - loss, Save.LeagueSaveData.CurrentWins);
            Assert.Equal(hasAdvert, Screen.GetInChildren<ShieldEffectUI>() is not null);
        }
    }

    [Fact]
    public void AShieldSavesAStepAndIsThankedOnce()
    {
        Save.LeagueProtectionEnds = DateTime.UtcNow.AddDays(1);
        LoseElsewhere();
        // The wins stay at 29, so there is nothing to offer back, and the effect is shown instead.
        Assert.Equal((Start, true, true), (Save.LeagueSaveData.CurrentWins, Offer is null, Screen.GetInChildren<ShieldEffectUI>() is not null));

        // It has the focus, and gives it back.
        Assert.IsAssignableFrom<Control>(_running.Game.World.UI.Selected).Press();
        _running.Game.RunFrames(2);
        Assert.Equal((null, MainMenuUI.Instance!.ContinueButton), (Screen.GetInChildren<ShieldEffectUI>(), _running.Game.World.UI.Selected));
        // The screen is left and opened again to see that the thanks don't come a second time.
        MainMenuUI.Instance.OpenBikeCustomization();
        Open();
        Assert.Null(Screen.GetInChildren<ShieldEffectUI>());
    }

    [Fact]
    public void TheLadderNamesStepsAndDivisionsAndPaysOnAPress()
    {
        string[] numbers = [.. Screen.GetAllInChildren<LeagueStepElement>().SelectMany(static step => step.GetAllInChildren<Label>()).Select(static label => label.Text)];
        Assert.Contains($"{Start + 1}", numbers);
        Assert.Contains(Screen.GetAllInChildren<Label>(), static label => label.Text == "Silver");

        Assert.False(LeagueController.IsShieldActive());
        // Step 27 holds the shield. Its index is noted as claimed, and protection begins with the
        // press.
        Screen.GetAllInChildren<LeagueStepElement>().Single(static step => step.Index == Start - 2).Reward.OnClick();
        Assert.Equal([Start - 2], Save.LeagueSaveData.RewardStepsClaimed);
        Assert.True(LeagueController.IsShieldActive());

        // Money can be doubled.
        AdManager.Client = new TestAdverts();
        AdManager.Init();
        Screen.GetAllInChildren<LeagueStepElement>().Single(static step => step.Index == Start).Reward.OnClick();
        _running.Game.RunSeconds(0.5f);
        Assert.NotNull(PopupController.Instance!.Object.GetInChildren<DoubleRewardUI>());
        PopupController.Instance.EnqueueRequestCloseAll(fromCustomContent: false);

        // Beyond the last step there are only wins to count.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = Save.LeagueSaveData.TimeStarted, CurrentWins = League.leagueData.GetTotalStepsCount() };
        League.OnMatchCompleted(won: true);
        _running.Game.RunSeconds(1.5f);
        Assert.Contains(Screen.GetAllInChildren<Label>(), static label => label.Text == "+2");
    }

    [Fact]
    public void TheFirstRewardOfASeasonLiesBeforeTheTabs()
    {
        MainMenuUI.Instance!.OpenBikeCustomization();
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = Save.LeagueSaveData.TimeStarted };
        Open();
        UIElement reward = Screen.GetAllInChildren<LeagueStepElement>().Single(static step => step.Index == 0).Reward;
        // FindAt returns what lies uppermost at that point. If the tabs covered the reward, it
        // would return one of them.
        Assert.True(_running.Game.World.UI.FindAt(reward.Rect.ScreenArea.Centre)?.IsWithin(reward));
    }

    [Fact]
    public void ASeasonAlsoEndsWhileTheGameStaysOpen()
    {
        MainMenuUI.Instance!.OpenBikeCustomization();
        // Opening the screen closes the old season: the 29 wins move to the history and counting
        // begins at 0.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = Save.LeagueSaveData.TimeStarted.AddMonths(-1), CurrentWins = Start };
        Open();
        Assert.Equal((0, Start), (Save.LeagueSaveData.CurrentWins, Save.LeagueHistoryData.HighestWins));

        // What he had won and not taken is seen at once.
        ResourceContainerUI coins = MainMenuUI.Instance.TopBarUI.GetAllInChildren<ResourceContainerUI>().Single(static counter => counter.Currency == Currency.Coins);
        // The counter must already show the new sum; a player who still saw the old one would miss
        // what was paid out.
        Assert.Equal((true, Save.Coins), (Save.Coins > 0, coins.CurrentAmount));
    }

    [Fact]
    public void ASeasonEndsUnderTheEyesOfThePlayerAndNothingOfItIsLostAsAStep()
    {
        MainMenuUI.Instance!.OpenBikeCustomization();
        // A month ago plus one second puts the end about a second ahead, while Open is still
        // letting time pass.
        Save.LeagueSaveData = new LeagueSaveData { TimeStarted = DateTime.UtcNow.AddMonths(-1).AddSeconds(1d), CurrentWins = 1 };
        Open();
        _running.Game.RunUntil(static () => Save.LeagueSaveData.CurrentWins == 0);
        _running.Game.RunSeconds(1.5f);
        // The wins drop from 1 to 0 here, but as the season's end and not as a loss, so no step
        // may be offered back.
        Assert.Null(Offer);
        Assert.Contains(Screen.GetAllInChildren<Label>(), static label => label.Text == "Total Wins: 0");
        League.OnMatchCompleted(won: true);
        Assert.Equal(1, Save.LeagueSaveData.TotalWins);
    }

    /// <summary>
    /// The pause gives the screen time to play what has happened since it was last open.
    /// </summary>
    private void Open()
    {
        MainMenuUI.Instance!.SetMainMenuState(MainMenuState.League);
        _running.Game.RunSeconds(1.5f);
    }

    /// <summary>Races are ridden while the screen is closed.</summary>
    private void LoseElsewhere()
    {
        // The screen must be closed before the match is reported, so that the loss is met on
        // opening.
        MainMenuUI.Instance!.OpenBikeCustomization();
        League.OnMatchCompleted(won: false);
        Open();
    }
}
