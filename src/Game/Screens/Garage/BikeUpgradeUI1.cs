/*
 * Puts the upgrade page together from the info panel, the stat rows, the paint jobs and the
 * ceremony for a new stage. The constructor builds the parts once and gives the panel its
 * callbacks into this class; OnEnabled then brings them up to date at each opening, and
 * RefreshUpgradeUI does so after a change. Bike and levels are not stored here but read from
 * BikeDataManager at each use.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>
/// The workshop's screen for the bike that the player rides: its stats and stages to buy, and its paint jobs. The bike itself stands beside
/// it, and a new stage is something to watch.
/// </summary>
public sealed partial class BikeUpgradeUI1 : SlabPage
{
    private const float SlabWidth = 850f;
    private const float StripeShare = 130f;

    private readonly BikeInfoPanel _infoBox = new();
    private readonly UIElement _rows = new("stats");
    private readonly UIElement _room = new("room");
    private readonly UIElement _rail = new("rail") { Place = Place.BottomRight(0f, 0f) };

    public BikeUpgradeUI1()
        : base(SlabWidth, "upgrades")
    {
        // MakeRow takes labels and sliders from _infoBox, which exists by now because field
        // initialisers run before this body.
        _partButtons =
        [
            (BikeStats.TopSpeed, MakeRow(BikeStats.TopSpeed)),
            (BikeStats.Acceleration, MakeRow(BikeStats.Acceleration)),
            (BikeStats.Rotation, MakeRow(BikeStats.Rotation)),
            (BikeStats.Jump, MakeRow(BikeStats.Jump)),
        ];
        _rows.Children.Add([.. _partButtons.Select(static part => part.Button)]);
        // The callbacks are set before SetContext, so they are in place should the panel use them
        // from there on.
        _infoBox.SetupPartButtons = SetupPartButtons;
        _infoBox.StageUpgraded = OnStageUpgraded;
        _infoBox.StageUpgradeBlocked = OnStageUpgradeBlocked;
        _infoBox.StagePreviewed = OnStagePreviewed;
        _infoBox.SetContext(BikeInfoPanel.Context.UpgradeMenu, null, null);
        Slab.Children.Add([_infoBox, _rows]);
        // The button belongs to the panel but hangs in the page's own rail, at the corner of the
        // page instead of on the slab.
        _rail.Children.Add(_infoBox.ActionButton);
        _infoBox.ActionButton.Place = Place.BottomRight(0f, 0f);
        View.Children.Add([_room, _preview, _paintJobScroll]);
        Slab.Children.Add(_stageShown);
        Children.Add([_rail, _summary]);
        PreparePaintJobs();
        PrepareCeremony();
        // Comes last, so that no change of size can call Arrange on a half-built page.
        SizeChanged += Arrange;
    }

    private static BikeDataManager? Bikes => BikeDataManager.Instance;

    private static BikeSelectionUI? Garage => MainMenuUI.Instance?.CustomizeBikeUI;

    private static Bike CurrentBike => Bikes?.CurrentBike ?? Bike.Motocross;

    /// <summary>
    /// Without a manager the page falls back on Motocross and a new BikeUpgradeLevel, so callers
    /// needn't check for null.
    /// </summary>
    private static BikeUpgradeLevel Levels => Bikes?.GetNewUpgradeLevelForBike(CurrentBike) ?? new BikeUpgradeLevel();

    /// <summary>Buys the next stage.</summary>
    public void UpgradeStage() => _infoBox.UpgradeStage(charge: true);

    /// <param name="instantSliders">False lets the bars grow to what has changed.</param>
    public void RefreshUpgradeUI(bool instantSliders)
    {
        _infoBox.SetForBike(CurrentBike, instantSliders);
        SetupPartButtons();
        RefreshPaintJobLocks();
        // This also puts the worn skin back on the bike, so every refresh ends the look at another
        // one.
        HighlightWornPaintJob();
    }

    protected override void OnEnabled()
    {
        if (Garage is not { } garage) return;
        ListenToBackButton();
        garage.Stand?.FreePart = _room;
        // What follows reads CurrentBike, so the choice of the bike has to come first.
        garage.SelectPreviouslySelectedBike();
        // Granted before the tiles are made and their locks read, so that a skin earned by a stage
        // already reached shows as owned.
        Bikes?.GrantSkinsForReachedStages(CurrentBike);
        Arrange();
        SetupPaintJobs();
        RefreshUpgradeUI(instantSliders: true);
        PopupController.SelectOnScreen(FindNextStep());
    }

    protected override void OnDisabled()
    {
        EndCeremony();
        CancelPaintJobScroll();
    }

    private static void ListenToBackButton() =>
        MainMenuUI.Instance?.SetBackButtonCallback(static () => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Garage));

    private void Arrange()
    {
        _infoBox.IsUpright = _stageShown.IsUpright = IsUpright;
        _summary.Arrange(SlabTop);
        _room.Place = IsUpright ? Place.Fill(0f, 80f, 0f, 130f) : Place.Fill(-StripeShare, 90f, 60f, 110f);
        float left = IsUpright ? 48f : 90f, top = IsUpright ? 126f : 234f, apart = IsUpright ? 112f : 132f;
        // The block is as high as four rows with their spacing: 4 × 132 = 528 on a wide page, 4 ×
        // 112 = 448 on an upright one. Rows are 104 high, which leaves gaps of 28 and 8. A fifth
        // row needs a change here too.
        _rows.Place = IsUpright ? Place.AlongTop(4f * apart, top, left, 40f) : Place.TopLeft(left, top, 718f, 4f * apart);
        for (int i = 0; i < _partButtons.Length; i++) _partButtons[i].Button.Place = Place.AlongTop(104f, i * apart);
        ArrangePaintJobs();
    }
}
