using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Garage;

/// <summary>
/// All there is to know of a bike, and the button that makes more of it. It owns no progress: it shows what the bike has, buys through the
/// bike's manager, and tells its screen what came of it.
/// </summary>
public sealed partial class BikeInfoPanel : UIElement
{
    private const string PAINT_JOBS_TEXT = "Customize";
    private const string STAGE_UPGRADE_TEXT = "Upgrade";
    private const string STAGE_UPGRADE_PROGRESS_TEXT = "{0}/{1} upgrades to stage {2}";
    private const string FACTORY_STAGE_TEXT = "Factory";
    private const float StageSeconds = 0.35f;

    private static readonly TextStyle NameStyle = TextStyles.Big with { Wraps = false, LeastSize = 60f };
    private static readonly TextStyle StageStyle = TextStyles.Title with { Wraps = false };

    private readonly Label _bikeName = new("", NameStyle);
    private readonly Label _bikeStage = new("", StageStyle);
    private readonly Label _sponsorsCount = new("", TextStyles.Title with { HasEvenFigures = true, Wraps = false });
    private readonly Label _gemsCollected = new("", TextStyles.Title with { HasEvenFigures = true, Wraps = false });
    private readonly UIElement _stages = new("stages") { Layout = new RowLayout(12f) };
    private readonly StageElementUI[] _stageElements = [.. Enumerable.Range(0, BikeUpgradeLevel.MAX_STAGE).Select(static _ => new StageElementUI())];
    private Context _context;
    private Bike _displayedBike;
    private Action? _upgradeMenuPressed;
    private Action? _buyBikePressed;
    private Action? _actionPressed;

    public BikeInfoPanel()
        : base("bike info")
    {
        Place = Place.Fill();
        ActionButton = new GoalButton(OnActionPressed);
        UpgradeMenuButton = new GenericButton(STAGE_UPGRADE_TEXT, () => _upgradeMenuPressed?.Invoke()) { Icon = "Tools" };
        for (int i = 0; i < _stageElements.Length; i++) _stageElements[i].SetButtonCallback(OnStagePressed, i);
        _stages.Children.Add([.. _stageElements]);
        _sponsorsCount.Children.Add(new OpenSponsorTrackButton());
        Children.Add([_bikeName, _bikeStage, _sponsorsCount, _gemsCollected, _stages, UpgradeMenuButton]);
        PrepareStats();
        SizeChanged += Arrange;
    }

    /// <summary>Buys the bike or its next stage. It stands wherever the screen puts it.</summary>
    public GoalButton ActionButton { get; }

    public GenericButton UpgradeMenuButton { get; }

    /// <summary>It tells of a stage that was just reached, and has nothing to press.</summary>
    public bool TellsNews { get; init; }

    /// <summary>The stage before the last is still the one it names: the player is about to see the bike reach the last.</summary>
    public bool HoldsBackNews { get; set; }

    /// <summary>The bike that it tells of; the player's own unless another was named.</summary>
    public Bike DisplayedBike => _displayedBike != Bike.Null ? _displayedBike : BikeDataManager.Instance?.CurrentBike ?? Bike.Motocross;

    /// <summary>Prices are to be shown anew after a stage was bought.</summary>
    public Action? SetupPartButtons { get; set; }

    public Action<StageUpgrade>? StageUpgraded { get; set; }

    /// <summary>The player wants a stage that the bike isn't ready for.</summary>
    public Action? StageUpgradeBlocked { get; set; }

    /// <summary>The place of the stage that is looked at, or -1.</summary>
    public Action<int>? StagePreviewed { get; set; }

    /// <summary>What the button has reached of the next stage, from 0 to 1.</summary>
    public float StageProgress => UpgradesInStage / (float)BikeUpgradeLevel.UPGRADES_PER_STAGE;

    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    private BikeUpgradeLevel Levels => Bikes?.GetNewUpgradeLevelForBike(DisplayedBike) ?? new BikeUpgradeLevel();

    private int UpgradesInStage
    {
        get
        {
            BikeUpgradeLevel levels = Levels;
            int before = BikeUpgradeLevel.UPGRADES_PER_STAGE * Math.Min(levels.Stage, BikeUpgradeLevel.MAX_STAGE - 1);
            return Math.Clamp(levels.GetLevelsAsList().Sum() - before, 0, BikeUpgradeLevel.UPGRADES_PER_STAGE);
        }
    }

    public void SetContext(Context context, Action? openUpgradeMenu, Action? buyBike)
    {
        (_context, _upgradeMenuPressed, _buyBikePressed) = (context, openUpgradeMenu, buyBike);
        ShowWhatIsWon();
        RefreshButtons();
    }

    /// <summary>Lets the name of the stage jump at the player.</summary>
    public void AnimateStage() =>
        World?.Tweens.Run(1.3f, 1f, StageSeconds, size => _bikeStage.Rect.LocalScale = new Vector3(size, size, 1f)).With(Easing.EaseOutBack).InRealTime();

    /// <summary>Shows a bike. Unless that is instant, its bars tell how it differs from the one before.</summary>
    public void SetForBike(Bike bike, bool instant)
    {
        _displayedBike = bike;
        ClearPreviewSkin();
        SetBikeInfoTexts();
        RefreshButtons();
        SetupStageFills(isUpgrade: false);
        SetUpgradeReady();
        SetSliders(-1, instant, useDelay: true);
    }

    public void SetBikeInfoTexts()
    {
        if (Bikes is not { } bikes) return;
        _bikeName.Text = bikes.IsListed(DisplayedBike) ? bikes.GetBikeDataForBike(DisplayedBike).Name : "";
        ShowStageAndSponsors();
        ShowWhatIsWon();
        if (_context == Context.Customization) _gemsCollected.Text = Entitle("Gems", bikes.GetGemsCollectedString(DisplayedBike));
    }

    public void RefreshButtons()
    {
        if (Bikes is not { } bikes || LocalDataManager.Instance is null) return;
        _actionPressed = null;
        bool isOwned = bikes.IsBikeOpen(DisplayedBike);
        bool isComplete = Levels.Stage >= BikeUpgradeLevel.MAX_STAGE;
        UpgradeMenuButton.IsActiveItself = !TellsNews && _context == Context.Customization && isOwned;
        UpgradeMenuButton.Text = isComplete ? PAINT_JOBS_TEXT : STAGE_UPGRADE_TEXT;
        UpgradeMenuButton.Icon = isComplete ? "Paint" : "Tools";

        // Who tries a bike out rides it: that takes the place of its price.
        bool isForSale = !isOwned && !BikeSelectionUI.CanEquipBike(DisplayedBike);
        ActionButton.IsActiveItself = _context == Context.UpgradeMenu ? !isComplete : isForSale;
        if (_context == Context.UpgradeMenu)
        {
            if (!isComplete) ShowStagePrice();
            return;
        }

        ActionButton.SetHighlightAnimation(false);
        if (!isForSale) return;
        _actionPressed = _buyBikePressed;
        ActionButton.SetMainPrice(BikeConfirmable.PriceButton(bikes.GetBikeDataForBike(DisplayedBike)));
    }

    protected override void OnEnabled()
    {
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
        SetUpgradeReady();
    }

    protected override void OnDisabled()
    {
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        _previewStage = -1;
        ClearPreviewSkin();
        ClearStatIncreaseMarks();
    }

    private static string Entitle(string title, string text) => $"<size=26><color=#{Palette.Mist.ToHex()}>{title}</color></size>\n{text}";

    /// <summary>Gems and sponsors mean nothing to players who have won none. The first bike comes with a sponsor.</summary>
    private void ShowWhatIsWon()
    {
        bool hasGems = LocalDataManager.Instance is { } save && (save.LevelGemRewards is { Count: > 0 } || save.LevelGemRewardsOneStar is { Count: > 0 });
        _gemsCollected.IsActiveItself = _context == Context.Customization && !TellsNews && hasGems;
        _sponsorsCount.IsActiveItself = !TellsNews && SponsorTrack.TotalSponsors > 1;
        Arrange();
    }

    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change) => RefreshButtons();

    private void OnActionPressed()
    {
        if (_context == Context.UpgradeMenu) UpgradeStage(charge: true);
        else _actionPressed?.Invoke();
    }

    private void ShowStagePrice()
    {
        BikeUpgradeLevel levels = Levels;
        bool isReady = levels.CanUpgradeStage();
        ActionButton.SetHighlightAnimation(isReady);
        if (!isReady)
        {
            string text = string.Format(null, STAGE_UPGRADE_PROGRESS_TEXT, UpgradesInStage, BikeUpgradeLevel.UPGRADES_PER_STAGE, levels.Stage + 1);
            ActionButton.SetText(GenericButtonType.Default, text);
            ActionButton.Progress = StageProgress;
            return;
        }

        ActionButton.Progress = null;

        int price = Bikes!.GetStageUpgradePrice(DisplayedBike);
        if (price <= 0) ActionButton.SetText(GenericButtonType.Highlight, STAGE_UPGRADE_TEXT);
        else ActionButton.SetMainPrice(new Confirmable.ButtonArgs(price, Bikes.GetStageUpgradeCurrency(DisplayedBike)), $"Upgrade to Stage {levels.Stage + 1}  ");
    }

    /// <summary>Where it tells of a bike, and so what its button does.</summary>
    public enum Context
    {
        UpgradeMenu = 0,
        Customization = 1,
    }

    /// <summary>A stage that was just bought.</summary>
    /// <param name="Stage">The one that the bike has now.</param>
    /// <param name="SponsorsGained">How many more there are, of all bikes.</param>
    /// <param name="Sponsors">How many there are now.</param>
    /// <param name="UnlockedSkins">The paint jobs that came with it.</param>
    public sealed record StageUpgrade(Bike Bike, int Stage, int SponsorsGained, int Sponsors, IReadOnlyList<int> UnlockedSkins);
}
