/*
 * Shows the result of a stage upgrade and holds it until the player goes on. Open takes the data
 * and the callback, fills the labels and switches the element on; OnEnabled then starts the
 * confetti, the cooldown and the key handlers. A tap, Accept and Decline all end in Continue,
 * which runs the callback only after the cooldown and only once per Open. Continue doesn't hide
 * the screen: that takes a call to Close, and switching off lets OnDisabled remove the key
 * handlers.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Sums up a new stage: its number, the sponsors and the paint jobs that came with it. A tap anywhere goes on.</summary>
public sealed class StageUpgradeUI : UIElement
{
    /// <summary>Seconds until a tap counts: the player is to see what there is.</summary>
    private const float ContinueCooldown = 3f;

    private const float FirstSwap = 0.5f;
    private const float SecondSwap = 1f;
    /// <summary>
    /// Width given to each digit of the sponsor count: 12 sponsors get 2 × 64 = 128.
    /// </summary>
    private const float FigureWidth = 64f;

    private static readonly TextStyle Number = TextStyles.Hero with { Size = 240f, HasEvenFigures = true, Wraps = false };
    private static readonly TextStyle Header = TextStyles.Title with { Wraps = false };

    private readonly Label _bikeName = new("", TextStyles.Head with { Wraps = false });
    private readonly Label _stage = new("Stage", TextStyles.Hero with { Size = 140f, Wraps = false });
    private readonly DipSwap _stageNumber = new(Number) { Colour = Palette.Flame };
    private readonly Label _gain = new("", Header with { Size = 34f, HasEvenFigures = true }) { Colour = Palette.Green };
    private readonly Shape _plate;
    private readonly Label _sponsorsHeader = new("Sponsors", Header) { Colour = Palette.Mist };
    private readonly IconImage _sponsorIcon = new("Sponsor", 92f);
    private readonly DipSwap _sponsors = new(TextStyles.Big with { HasEvenFigures = true, Wraps = false });
    /// <summary>
    /// Window around the swapping count. Open sizes it for the final number, so its width doesn't
    /// depend on which of the two numbers is showing, and what reaches beyond it is cut off.
    /// </summary>
    private readonly UIElement _sponsorsRoom = new("count") { ClipsChildren = true };
    private readonly Label _sponsorsGained = new("", Header) { Colour = Palette.Green };
    private readonly UIElement _sponsorsCount;
    private readonly Label _paintJobsHeader = new("Paintjobs unlocked", Header) { Colour = Palette.Mist };
    private readonly UIElement _paintJobs = new("paint jobs") { Layout = new RowLayout(18f) };
    private readonly Label _continue = new("Tap to continue", TextStyles.Body with { Weight = 700, Wraps = false }) { Colour = Palette.Cream };
    private ParticleImage? _confetti;
    private Action? _onContinue;
    private double _continueAllowedAt;

    public StageUpgradeUI()
        : base("stage upgrade")
    {
        // Built here and not at the fields, because a field initialiser can't refer to other
        // instance fields such as _sponsorsRoom or _stageNumber.
        _sponsorsCount = new UIElement("sponsors") { Layout = new RowLayout(6f), Children = { _sponsorsRoom, _sponsorsGained } };
        _plate = new Shape(Surfaces.Plate) { IsTouchTarget = false, ClipsChildren = true, Children = { _stageNumber } };
        Place = Place.Fill();
        IsTouchTarget = true;
        Events.Clicked = _ => Continue();
        Children.Add([_bikeName, _stage, _gain, _plate, _sponsorsHeader, _sponsorIcon, _sponsorsCount, _paintJobsHeader, _paintJobs, _continue]);
        _sponsorsRoom.Children.Add(_sponsors);
        Arrange(top: 0f);
    }

    /// <summary>A tap goes on from now on.</summary>
    public bool CanContinue => IsActive && World!.Clock.UnscaledTime >= _continueAllowedAt;

    /// <param name="top">Where the slab begins; it lies below the picture unless that is 0.</param>
    public void Arrange(float top)
    {
        // Two fixed layouts share this code. With top at 0 the left edge is 92 and the news starts
        // at 590; with top at 700 they are 48 and 700 + 400 = 1100. The paint jobs keep their
        // column even when Open hides the sponsors.
        bool isBelow = top > 0f;
        float left = isBelow ? 48f : 92f, news = top + (isBelow ? 400f : 590f);
        _bikeName.Place = Place.TopLeft(left, top + (isBelow ? 36f : 96f));
        _stage.Place = Place.TopLeft(left - 6f, top + (isBelow ? 130f : 252f));
        _gain.Place = Place.TopLeft(left, top + (isBelow ? 290f : 424f));
        _plate.Place = Place.TopLeft(isBelow ? 620f : 540f, top + (isBelow ? 50f : 176f), 318f, 300f);
        _sponsorsHeader.Place = Place.TopLeft(left, news);
        _sponsorIcon.Place = Place.TopLeft(left, news + 72f);
        _sponsorsCount.Place = Place.TopLeft(left + 100f, news + 66f);
        _paintJobsHeader.Place = Place.TopLeft(left + 348f, news);
        _paintJobs.Place = Place.TopLeft(left + 358f, news + 74f);
        _continue.Place = Place.BottomLeft(left, 60f);
    }

    /// <param name="onContinue">Called once.</param>
    public void Open(BikeInfoPanel.StageUpgrade upgrade, Action onContinue)
    {
        _onContinue = onContinue;
        IsActiveItself = true;
        _bikeName.Text = BikeDataManager.Instance?.GetBikeDataForBike(upgrade.Bike).Name ?? "";
        _gain.Text = BikeDataManager.Instance is { } bikes ? new StatFigures(bikes, upgrade.Bike).DescribeStage(upgrade.Stage) : "";
        _stageNumber.Swap(upgrade.Stage - 1, upgrade.Stage, FirstSwap, static () => SoundController.Instance?.PlayLevelUpSound());

        bool hasSponsors = upgrade.SponsorsGained > 0;
        foreach (UIElement part in (ReadOnlySpan<UIElement>)[_sponsorsHeader, _sponsorIcon, _sponsorsCount]) part.IsActiveItself = hasSponsors;
        // With 12 sponsors, 3 of them new, the count goes from 9 to 12 beside "+3". Without new
        // ones neither swap nor sound is started.
        if (hasSponsors) _sponsors.Swap(upgrade.Sponsors - upgrade.SponsorsGained, upgrade.Sponsors, SecondSwap, static () => SoundController.Instance?.PlayStarGotSound());
        _sponsorsRoom.BestSize = new Vector2(FigureWidth * $"{upgrade.Sponsors}".Length, 104f);
        _sponsorsGained.Text = $"+{upgrade.SponsorsGained}";
        ShowPaintJobs(upgrade);
    }

    public void Close()
    {
        // Dropped without being called: closing isn't the same as going on.
        _onContinue = null;
        IsActiveItself = false;
    }

    protected override void OnEnabled()
    {
        // Made on the first showing, since loading needs the World, and kept for later ones.
        if (_confetti is null)
        {
            _confetti = new ParticleImage(World!.Assets.Load<Template>("effects/reward_confetti.json")) { Place = Place.TopRight(500f, -60f, 0f, 0f), IsTouchTarget = false };
            Children.Add(_confetti);
            _confetti.SiblingIndex = 0;
        }

        _confetti.Play();
        _continueAllowedAt = World!.Clock.UnscaledTime + ContinueCooldown;
        // Hidden at once, because the tween starts only after the cooldown and the label would
        // still be visible from the last showing. Shown at 100 s, the screen accepts a tap from
        // 103 s, just as the label begins to fade in; both run on real time, so a changed time
        // scale doesn't part them.
        _continue.Alpha = 0f;
        World.Tweens.Run(0f, 1f, 0.3f, alpha => _continue.Alpha = alpha).After(ContinueCooldown).InRealTime();
        ListenToKeys(isOn: true);
    }

    protected override void OnDisabled() => ListenToKeys(isOn: false);

    /// <summary>Keys and gamepads go on like a tap, also those that lead back elsewhere: there is no way back from here.</summary>
    private void ListenToKeys(bool isOn)
    {
        if (InputManager.Instance is not { } input) return;
        // Removing first keeps each handler subscribed just once, even if this runs twice with
        // isOn; removing one that isn't there does nothing.
        input.Accept -= Continue;
        input.Decline -= Continue;
        if (!isOn) return;
        input.Accept += Continue;
        input.Decline += Continue;
    }

    private void Continue()
    {
        if (!CanContinue || _onContinue is not { } go) return;
        // Cleared before the call: a second press finds nothing to run, and a callback that calls
        // Open again keeps its new action, which clearing afterwards would wipe out.
        _onContinue = null;
        go();
    }

    /// <summary>
    /// Replaces the whole row, so no item of an earlier stage stays. Ids without item data are
    /// passed over, and the items are only for show: they can't be pressed and carry no
    /// notification.
    /// </summary>
    private void ShowPaintJobs(BikeInfoPanel.StageUpgrade upgrade)
    {
        while (_paintJobs.Children.Count > 0) _paintJobs.Children[^1].DestroyNow();
        _paintJobsHeader.IsActiveItself = upgrade.UnlockedSkins.Count > 0;
        foreach (int id in upgrade.UnlockedSkins)
        {
            if (ItemDataManager.Instance?.GetBikeItemDataWithIdForSlot(id, ItemEquipmentSlotBike.Skin, upgrade.Bike) is not { } skin) continue;
            var item = new PaintJobItemUI { BestSize = new Vector2(140f, 118f) };
            item.SetData(skin, null);
            item.SetPressable(false);
            item.SetNotification(false);
            _paintJobs.Children.Add(item);
        }
    }
}
