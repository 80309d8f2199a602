/*
 * Sells the next upgrade level of the ridden bike and lets the player look at later levels and
 * their paint jobs. Opening the page fills the ramp and selects the present level through
 * OnPreviewLevelClicked, which brings ramp, bike, sliders and buttons in line. Both ways to pay
 * end in UpgradeBike, which books the level and then selects the new one in the same way. Level,
 * price and list are read from the bike data manager at each use. The garage holds the paint job
 * on show, so OnSkinSelected has to follow when this page changes it.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage;

/// <summary>
/// Upgrades a bike as a whole, one level at a time, for gems or for an advert. Only bikes with a list of such upgrades have use for it; the
/// menu's own screen is <see cref="BikeUpgradeUI1"/>.
/// </summary>
public sealed class BikeUpgradeUI : SlabPage
{
    private const AdManager.AdType Advert = AdManager.AdType.bike_upgrade_reward;

    /// <summary>Below this price the player may choose an advert instead.</summary>
    private const int CheapBelow = 10;

    private readonly BikeInfoBox _bikeInfoBox = new();
    private readonly BikeUpgradeLevelPreview _levelPreview = new();
    private readonly Label _bikeSkinName = new("", TextStyles.Title with { Wraps = false }) { Colour = Palette.Ink8 };
    private readonly Label _hideSkinText = new("", TextStyles.Body with { Weight = 700, Wraps = false });
    private readonly Shape _hideSkin;
    private readonly GenericButton _equipButton;
    private readonly GenericButton _upgradeGemButton;
    private readonly GenericButton _upgradeAdButton;
    private readonly GenericButton _backToUpgradeButton;
    private readonly UIElement _room = new("room") { Place = Place.Fill(-130f, 70f, 0f, 190f) };
    private readonly UIElement _news = new("news") { Place = Place.Fill(0f, 300f) };
    /// <summary>
    /// True while the player looks further than the next level. The buttons for buying then give
    /// way to Back.
    /// </summary>
    private bool _isPreviewing;
    private bool _bothOptionsAvailable;

    public BikeUpgradeUI()
        : base(660f, "upgrades")
    {
        _equipButton = new GenericButton("Equip", OnEquipButtonPressed) { Size = ButtonSize.Small };
        _upgradeGemButton = new GenericButton("", OnUpgradeBikeGemPressed) { Size = ButtonSize.RightRailMain };
        _upgradeAdButton = new GenericButton("", OnUpgradeBikeAdPressed) { Icon = "Ad", Size = ButtonSize.RightRail with { IconSize = 52f } };
        _backToUpgradeButton = new GenericButton("Back", OnBackToUpgradePressed) { Size = ButtonSize.RightRailMain };
        _hideSkin = new Shape(Surfaces.Chip) { Layout = new RowLayout { Padding = new Insets(26f, 10f, 26f, 12f) }, IsTouchTarget = false, Children = { _hideSkinText } };
        Slab.Children.Add(_bikeInfoBox);
        View.Children.Add(
        [
            _room,
            new UIElement("paint job")
            {
                Place = Place.TopLeft(50f, 136f),
                Layout = new ColumnLayout(18f) { Alignment = Spot.TopLeft },
                Children =
                {
                    new Shape(Surfaces.Plate) { Layout = new RowLayout { Padding = new Insets(44f, 16f, 44f, 20f) }, IsTouchTarget = false, Children = { _bikeSkinName } },
                    _hideSkin,
                    _equipButton,
                },
            },
            new GenericButton("", OnPreviousSkinPressed) { Icon = "Previous", Place = Place.Left(2f), Size = ButtonSize.SmallSquare },
            new GenericButton("", OnNextSkinPressed) { Icon = "Next", Place = Place.Right(24f), Size = ButtonSize.SmallSquare },
            new ScrollView(ScrollAxes.Horizontal, "ramp") { Place = Place.AlongBottom(300f, 166f, -70f) },
        ]);
        // The scroll view must still be the last child here. With _news added before this, the
        // cast would fail.
        var ramp = (ScrollView)View.Children[^1];
        ramp.Content.Layout = new RowLayout();
        ramp.Content.Children.Add(_levelPreview);
        View.Children.Add(_news);
        Children.Add(new UIElement("rail")
        {
            Place = Place.BottomRight(0f, 0f),
            Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
            Children = { _upgradeAdButton, _upgradeGemButton, _backToUpgradeButton },
        });
    }

    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    private static BikeSelectionUI? Garage => MainMenuUI.Instance?.CustomizeBikeUI;

    /// <summary>
    /// The bike that is ridden, which can differ from the one the garage shows. OnEnabled brings
    /// the two together.
    /// </summary>
    private static Bike CurrentBike => Bikes?.CurrentBike ?? Bike.Motocross;

    /// <summary>
    /// Counts from 0 and serves as an index into Upgrades, so a list of 5 ends at level 4.
    /// </summary>
    private static int Level => Bikes?.GetUpgradeLevelForBike(CurrentBike) ?? 0;

    private static List<BikeUpgrade> Upgrades => Bikes?.GetBikeUpgradeDataForBike(CurrentBike)?.ListOfUpgrades ?? [];

    /// <summary>
    /// The price of a step stands in the entry of the level that is left: going from 2 to 3 costs
    /// the GemPrice of entry 2. It is 0 where there is no such entry.
    /// </summary>
    private static int GemPrice => Upgrades.ElementAtOrDefault(Level)?.GemPrice ?? 0;

    /// <summary>Offers what the next level costs: gems, an advert, or the choice.</summary>
    public void SetButtonUpgradeButtonActivity()
    {
        // Without a list the count less one is -1, so nothing is offered.
        bool canRise = Level < Upgrades.Count - 1 && !_isPreviewing;
        bool hasAdvert = AdManager.IsAdAvailable(Advert);
        bool isForced = Level < (Bikes?.GetBikeUpgradeDataForBike(CurrentBike)?.ForcedAdsUntilLevel ?? 0);
        bool mayWatch = isForced || GemPrice < CheapBelow;
        _bothOptionsAvailable = canRise && !isForced && mayWatch && hasAdvert;
        // Below ForcedAdsUntilLevel an available advert hides the gem button, and without one the
        // gems come back, so that there is still a way up. From that level on, a price of 9 allows
        // both and a price of 10 just gems.
        _upgradeGemButton.IsActiveItself = canRise && !(isForced && hasAdvert);
        if (canRise) _upgradeGemButton.SetPrice(Currency.Gems, GemPrice);

        // Without an advert the button says so when it is pressed. Where nobody provides any, there is none.
        _upgradeAdButton.IsActiveItself = canRise && mayWatch && AdManager.IsInitialized;
        _upgradeAdButton.SetType(hasAdvert ? GenericButtonType.Free : GenericButtonType.Neutral);
        _backToUpgradeButton.IsActiveItself = _isPreviewing;
    }

    public void OnUpgradeBikeGemPressed()
    {
        if (Level >= Upgrades.Count - 1) return;
        int price = GemPrice;
        if (!LocalDataManager.CanAffordOpenPopUp(Currency.Gems, price, true)) return;
        // Level and price are kept as they were when the player was asked. The level is compared
        // before TryPay, so if it has changed by the time he confirms, nothing is paid and nothing
        // upgraded.
        int level = Level;
        new Confirmable.Builder()
            .SetTitleAndDescr("Bike Upgrade", "Do you want to upgrade the bike?")
            .SetRightButton(new Confirmable.ButtonArgs(price, Currency.Gems))
            .SetLeftButton(null)
            .SetRightCallback(() =>
            {
                if (Level == level && BikeDataManager.TryPay(Currency.Gems, price)) UpgradeBike(usedGems: true);
            })
            .BuildAndOpen();
    }

    public void OnUpgradeBikeAdPressed()
    {
        if (AdManager.IsAdAvailable(Advert)) AdManager.TryToShowRewarded(Advert, () => UpgradeBike(usedGems: false), null);
        else ConfirmableTemplateProvider.SingleButton("No Ad Available", "No ad available", "Ok");
    }

    /// <summary>Looks at a level: what all levels up to it add, and the paint job that comes last among them.</summary>
    public void OnPreviewLevelClicked(int level)
    {
        int present = Level;
        // A level already passed changes just the paint job on show. Ramp, sliders and buttons
        // stay as they were.
        if (level < present)
        {
            PreviewSkin(Upgrades.Take(level + 1));
            return;
        }

        // At least the next level is looked at. From level 2, pressing 2 or 3 gives 3 and keeps
        // the buttons for buying, while pressing 5 gives 5 and starts a preview.
        int to = Math.Max(level, present + 1);
        _isPreviewing = to > present + 1;
        _levelPreview.Show(present, to);
        Garage?.FlashBike(null);
        // Takes off what an earlier preview put on, as the levels chosen now may bring no paint
        // job.
        Garage?.EquipWornSkin();
        // From level 2 to 5 these are the entries 3, 4 and 5.
        if (level > present) PreviewSkin(Upgrades.Skip(present + 1).Take(to - present));
        else OnSkinSelected();
        _bikeInfoBox.SetGemCollectedText(false, CurrentBike);
        _bikeInfoBox.UpdateSliders(present, setUpgrades: present < Upgrades.Count - 1, to - present);
        _bikeInfoBox.SetLevelChangeParentActive(true, to + 1, present + 1);
        SetButtonUpgradeButtonActivity();
    }

    public void OnBackToUpgradePressed() => OnPreviewLevelClicked(Level);

    public void OnNextSkinPressed() => StepSkin(isNext: true);

    public void OnPreviousSkinPressed() => StepSkin(isNext: false);

    public void OnEquipButtonPressed()
    {
        Garage?.FlashBike(null);
        Garage?.EquipPreviewedSkin();
        // Checks again after the change, so that the Equip button goes once the paint job is worn.
        OnSkinSelected();
    }

    protected override void OnEnabled()
    {
        AdManager.AdLoaded += SetButtonUpgradeButtonActivity;
        Garage?.Stand?.FreePart = _room;
        // The page works on the ridden bike, so the garage has to show that one. The ramp is
        // filled before the last call, which marks its levels.
        Garage?.SelectPreviouslySelectedBike();
        _bikeInfoBox.SetInfoBoxValues(CurrentBike);
        _levelPreview.Fill(CurrentBike, OnPreviewLevelClicked);
        OnPreviewLevelClicked(Level);
    }

    protected override void OnDisabled()
    {
        AdManager.AdLoaded -= SetButtonUpgradeButtonActivity;
        _isPreviewing = false;
        Garage?.EquipWornSkin();
    }

    /// <summary>The level is paid for.</summary>
    private void UpgradeBike(bool usedGems)
    {
        if (Bikes is not { } bikes) return;
        Bike bike = CurrentBike;
        // Read now, because the selection at the end sets the buttons for the following level and
        // overwrites it.
        bool hadChoice = _bothOptionsAvailable;
        int skin = bikes.OnLevelUpgradeBought(bike);
        FirebaseAnalytics.SetBikeUpgraded(bikes.GetBikeAnalyticsName(bike), $"{Level}", hadChoice, usedGems);
        // The level is booked and reported by now. If the player has left the page, for instance,
        // the show is all that is skipped.
        if (!IsActive) return;

        Garage?.ShowStage();
        Garage?.BurstFromStand();
        SoundController.Instance?.PlayUpgradeBikeSound();
        MenuCameraPunch.Play(1f);
        NotificationCenterUI.Instance?.AddNonQueueNotification(skin > 0 ? "LEVEL UP!\nNew Paintjob Unlocked!" : "LEVEL UP!", parent: _news);
        // Saved before the selection below, which puts the worn paint job back on the bike.
        if (skin >= 0) Garage?.EquipSkinWithId(skin, saveSkin: true);
        OnPreviewLevelClicked(Level);
    }

    private void StepSkin(bool isNext)
    {
        Garage?.SelectNextSkin(isNext);
        OnSkinSelected();
    }

    private void PreviewSkin(IEnumerable<BikeUpgrade> upgrades)
    {
        // A negative id marks a level without a paint job: ids of -1, 4 and -1 give 4. If none has
        // one, the bike keeps what it shows. Nothing is saved, so EquipWornSkin can undo it.
        if (upgrades.LastOrDefault(static upgrade => upgrade.UnlockedSkinID >= 0) is { } last) Garage?.EquipSkinWithId(last.UnlockedSkinID, saveSkin: false);
        OnSkinSelected();
    }

    private void OnSkinSelected()
    {
        if (Garage is not { } garage || ItemDataManager.Instance is not { } items) return;
        bool isOwned = garage.IsCurrentSkinOwned();
        _bikeSkinName.Text = items.GetBikeItemDataWithIdForSlot(garage.CurrentSkinId, ItemEquipmentSlotBike.Skin, CurrentBike).DisplayName;
        _hideSkin.IsActiveItself = !isOwned;
        _hideSkinText.Text = $"{Helpers.GetIconString(IconNames.Lock)} Unlocks at level {garage.GetUnlockLevelForCurrentSkin()}";
        _equipButton.IsActiveItself = isOwned && garage.CurrentSkinId != items.GetWornSkinIdForBike(CurrentBike);
    }
}
