/*
 * Sells the next step of each stat, for currency or for a watched advert. SetupPartButtons decides
 * what each row shows, and OnUpgradeButtonClicked decides again from the levels and offers at the
 * moment of the click, leading to a purchase, an advert, a question or a notice. Every upgrade
 * that succeeds, paid or free, ends in OnFreeUpgradeGranted, which refreshes the page and plays
 * the effects if it is still open. The rows are in _partButtons, which the constructor fills.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;
using static Korvalo.Game.Screens.Framework.Confirmable;

namespace Korvalo.Game.Screens.Garage;

/// <content>The four stats, step by step: for a price, or for an advert.</content>
public sealed partial class BikeUpgradeUI1
{
    /// <summary>Share of a picture's height in a question.</summary>
    private const float STAT_ICON_SIZE = 0.6f;

    /// <summary>
    /// The order of the entries is the order of the rows on the page, as Arrange places them by
    /// index. Look one up by its Stat, not by the number of the enum value.
    /// </summary>
    private readonly (BikeStats Stat, UpgradePartButtonUI Button)[] _partButtons;

    public static string GetPartName(BikeStats stat) => stat switch
    {
        BikeStats.Acceleration => "Acceleration",
        BikeStats.Rotation => "Rotation",
        BikeStats.TopSpeed => "Top speed",
        BikeStats.Jump => "Jump",
        _ => "Bike",
    };

    /// <summary>With other stats left to upgrade, a free one needs no question.</summary>
    public static bool FreeOfferSkipsPopup(BikeUpgradeLevel levels) => Enum.GetValues<BikeStats>().Count(levels.CanUpgradeStat) > 1;

    /// <summary>
    /// When nothing matches, Array.Find gives an empty tuple, whose Button is null.
    /// </summary>
    public UpgradePartButtonUI? GetPartButton(BikeStats stat) => Array.Find(_partButtons, part => part.Stat == stat).Button;

    /// <summary>Shows what the next step of each stat costs.</summary>
    public void SetupPartButtons()
    {
        if (Bikes is not { } bikes) return;
        Bike bike = CurrentBike;
        BikeUpgradeLevel levels = Levels;
        // Comes before the rows are set, because HasOffer reads the offers of this bike for each
        // of them.
        BikeUpgradeAdOffers.RollForBike(bike);
        var figures = new StatFigures(bikes, bike);
        foreach ((BikeStats stat, UpgradePartButtonUI button) in _partButtons)
        {
            button.SetProgressPoints(levels.GetLevelForStat(stat), levels.Stage);
            button.SetGain(figures.DescribeNext(levels, stat));
            // The order of the cases matters: a stat that can't go further is settled before
            // offers and prices are looked at. In the last stage it is finished for good, in an
            // earlier one only until the next stage.
            if (!levels.CanUpgradeStat(stat) && levels.Stage >= BikeUpgradeLevel.MAX_STAGE) button.SetMaxed();
            else if (!levels.CanUpgradeStat(stat)) button.SetMaxedForStage();
            else if (HasOffer(bike, stat, out _)) button.SetFree(FreeOfferSkipsPopup(levels));
            else button.SetPrice(bikes.GetStatUpgradeCurrency(bike, stat), bikes.GetStatUpgradePrice(bike, stat));
        }
    }

    /// <summary>
    /// A finished stat gets a notice, and one without an offer is bought at once. An offer starts
    /// its advert directly only if more than one stat is still open and an advert is ready;
    /// otherwise the popup asks, with the price as the other way.
    /// </summary>
    public void OnUpgradeButtonClicked(BikeStats stat)
    {
        Bike bike = CurrentBike;
        BikeUpgradeLevel levels = Levels;
        if (!levels.CanUpgradeStat(stat))
        {
            TellItsEnd(stat, levels.Stage + 1);
            PopupController.SelectOnScreen(FindNextStep());
        }
        else if (!HasOffer(bike, stat, out AdManager.AdType placement)) Buy(bike, stat);
        else if (FreeOfferSkipsPopup(levels) && AdManager.IsAdAvailable(placement)) WatchAdvert(bike, stat, placement);
        else OpenFreePopup(stat, placement);
    }

    /// <summary>The stage isn't within reach yet: shows what is missing.</summary>
    public void OnStageUpgradeBlocked()
    {
        BikeUpgradeLevel levels = Levels;
        // With only Jump left to upgrade, just its row reacts. With no stat left to upgrade, all
        // rows do, so that the press never goes unanswered.
        bool isAnyOpen = Array.Exists(_partButtons, part => levels.CanUpgradeStat(part.Stat));
        foreach ((BikeStats stat, UpgradePartButtonUI button) in _partButtons)
        {
            if (!isAnyOpen || levels.CanUpgradeStat(stat)) button.PlayLose();
        }
    }

    /// <summary>The bike has got a step further.</summary>
    public void OnStatUpgradeApplied(BikeStats stat)
    {
        // The rows are set up again first, so the win is played on a row that already shows its
        // new level and price.
        RefreshUpgradeUI(instantSliders: false);
        Garage?.FlashBike(null);
        GetPartButton(stat)?.PlayWin();
        _infoBox.PlayCurrentStageParticles();
        SoundController.Instance?.PlayLevelUpSound();
        HapticManager.TickMedium();
        MenuCameraPunch.Play(1f);
    }

    private static bool HasOffer(Bike bike, BikeStats stat, out AdManager.AdType placement)
    {
        // The check of IsInitialized can return before TryGetOffer is reached, and the out value
        // has to be set by then.
        placement = default;
        if (!AdManager.IsInitialized || !BikeUpgradeAdOffers.TryGetOffer(bike, stat, out placement)) return false;
        // While AdManager is quiet, only one stat per bike shows an offer: the one with the lowest
        // enum value. If the values 1 and 3 both have offers, 3 is refused here and shows its
        // price instead.
        return !AdManager.IsQuiet || !Enum.GetValues<BikeStats>().Any(other => other < stat && BikeUpgradeAdOffers.TryGetOffer(bike, other, out _));
    }

    /// <summary>
    /// Top speed has no case of its own and gets its icon from the default.
    /// </summary>
    private static string GetStatIcon(BikeStats stat) => stat switch
    {
        BikeStats.Acceleration => "Accelerate",
        BikeStats.Rotation => "Rotation",
        BikeStats.Jump => "Jump",
        _ => "Speed",
    };

    /// <summary>What is still to be had in this stage, or else the way to the next one. Enter on a finished part would tell of its end for ever.</summary>
    private Control FindNextStep()
    {
        BikeUpgradeLevel levels = Levels;
        // If no stat is open, Find gives an empty tuple with a null Button, and the panel's action
        // button takes its place.
        return Array.Find(_partButtons, part => levels.CanUpgradeStat(part.Stat)).Button ?? (Control)_infoBox.ActionButton;
    }

    private static void TellItsEnd(BikeStats stat, int stage) => new Builder()
        .SetTitleAndDescr(GetPartName(stat), $"Max level until Stage {stage}")
        .SetIcon(GetStatIcon(stat))
        .SetImageSize(STAT_ICON_SIZE)
        .SetLeftButton(null)
        .SetRightButton(null)
        .SetMiddleButton(new ButtonArgs("Ok"))
        .BuildAndOpen();

    private UpgradePartButtonUI MakeRow(BikeStats stat)
    {
        // The enum value is the index into the panel's labels and sliders, so both must be in the
        // order of BikeStats, whatever the order of the rows.
        var button = new UpgradePartButtonUI(GetStatIcon(stat), _infoBox.StatLabels[(int)stat], _infoBox.Sliders[(int)stat]);
        button.SetBuyButtonCallback(OnUpgradeButtonClicked, stat);
        return button;
    }

    private void Buy(Bike bike, BikeStats stat)
    {
        // A missing manager and a refused purchase both end here, before any offer or row is
        // touched.
        if (Bikes?.TryBuyStatUpgrade(bike, stat) != true) return;
        BikeUpgradeAdOffers.OnStatUpgradePaidFor(bike, stat);
        OnFreeUpgradeGranted(stat);
    }

    private void OpenFreePopup(BikeStats stat, AdManager.AdType placement)
    {
        // The bike is kept for the callbacks, so the answer applies to the bike that was asked
        // about, even if another is current by then.
        Bike bike = CurrentBike;
        Currency currency = Bikes!.GetStatUpgradeCurrency(bike, stat);
        int price = Bikes.GetStatUpgradePrice(bike, stat);
        new Builder()
            .SetTitleAndDescr($"{GetPartName(stat)} upgrade",
                $"Get this upgrade for free by watching an ad, \nor unlock it for {Helpers.GetPriceString(currency, price)}.")
            .SetIcon(GetStatIcon(stat))
            .SetImageSize(STAT_ICON_SIZE)
            .SetRightButton(new ButtonArgs(isAd: true))
            .SetRightCallback(() =>
            {
                // Asked again at the press, since the popup may have been open for a while and the
                // advert may be gone.
                if (AdManager.IsAdAvailable(placement)) WatchAdvert(bike, stat, placement);
                else ConfirmableTemplateProvider.NoAdAvailable();
            })
            .SetLeftButton(new ButtonArgs(price, currency))
            .SetLeftCallback(() => BuyOffered(bike, stat))
            .BuildAndOpen();
    }

    /// <summary>What is paid for is no offer any more; the level after it may be one.</summary>
    private void BuyOffered(Bike bike, BikeStats stat)
    {
        // The offer is used up only after the purchase has succeeded, so a refused one leaves it
        // standing.
        if (Bikes?.TryBuyStatUpgrade(bike, stat) != true) return;
        BikeUpgradeAdOffers.ConsumeOffer(bike, stat, watchedAd: false);
        BikeUpgradeAdOffers.OnStatUpgradePaidFor(bike, stat);
        OnFreeUpgradeGranted(stat);
    }

    /// <summary>
    /// Bike and stat go along in the callback, so the reward doesn't depend on which bike is
    /// current when the advert ends.
    /// </summary>
    private void WatchAdvert(Bike bike, BikeStats stat, AdManager.AdType placement) =>
        AdManager.TryToShowRewarded(placement, () => OnFreeUpgradeAdWatched(bike, stat), null);

    private void OnFreeUpgradeAdWatched(Bike bike, BikeStats stat)
    {
        // Time has passed since the click, so the level is read again. If the stat can't go
        // further any more, nothing is granted and the offer is not used up.
        if (Bikes is not { } bikes || !bikes.GetNewUpgradeLevelForBike(bike).CanUpgradeStat(stat)) return;
        bikes.OnUpgradeBought(bike, stat);
        BikeUpgradeAdOffers.ConsumeOffer(bike, stat, watchedAd: true);
        OnFreeUpgradeGranted(stat);
    }

    /// <summary>Whoever has left in the meantime only finds it done.</summary>
    private void OnFreeUpgradeGranted(BikeStats stat)
    {
        // The upgrade itself is already stored by the callers; only the refresh and the effects
        // are left out on a closed page.
        if (IsActive) OnStatUpgradeApplied(stat);
    }
}
