/*
 * Shows what each currency came to after a ride, counts the totals up in turn, reveals jackpots
 * and offers to double everything. Show has to come first, as it fills the rows and picks the
 * buttons; OnShowAnimationComplete then schedules counts and reveals. A press on the ground calls
 * Hurry, which drops that schedule and brings up the results at once. Double hands the request to
 * the LevelRewardView, and its callback OnDoubled completes the totals before raising them.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What a ride, the sponsors and luck have made of each currency. All of it is the player's before it is seen.</summary>
public sealed partial class JackpotUI : BaseCustomContent
{
    private const float CountSeconds = 0.7f;
    private const float FallSeconds = 0.2f;
    private const float ShakeSeconds = 0.3f;
    private const float ShakeReach = 10f;
    private const float RowGap = 16f;
    private const float MostRowWidth = 1378f;

    private static readonly ShapeStyle Night = new() { Top = Colour.FromHex("#7A3312F4"), Bottom = Colour.FromHex("#2C130BF8") };

    /// <summary>What luck shines with.</summary>
    private static readonly ShapeStyle Glow = new() { Top = Colour.Clear, Bottom = Colour.Clear, Corners = new Vector4(150f), Shadow = Palette.Amber.WithAlpha(0.55f), ShadowBlur = 300f };

    /// <summary>
    /// This order is also the order in the list and the order of counting.
    /// </summary>
    private readonly Row[] _rows = [new(Currency.Coins), new(Currency.BikeParts), new(Currency.Gems)];
    private readonly Shape _ground = new(Night) { Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach), IsTouchTarget = true };
    private readonly UIElement _page = new("page") { Place = Place.Fill() };
    private readonly Shape _glow = new(Glow) { Alpha = 0f };
    private readonly UIElement _badges = new("badges") { Layout = new RowLayout(44f) { Alignment = Spot.Centre } };
    private readonly UIElement _list = new("rows") { Layout = new ColumnLayout(RowGap) { Alignment = Spot.Top } };
    private readonly GenericButton _noThanksButton;
    private readonly GenericButton _doubleButton;
    private readonly GenericButton _continueButton;
    /// <summary>
    /// Ids of scheduled calls and tweens. They stay here after their work is done, until
    /// CancelPending clears the list.
    /// </summary>
    private readonly List<int> _pending = [];
    private LevelRewardView? _rewardView;
    /// <summary>
    /// Keeps the spray to one for each Show, however many rows have a jackpot.
    /// </summary>
    private bool _sprayPlayed;

    public JackpotUI()
        : base("jackpot")
    {
        Place = Place.Fill();
        _noThanksButton = new GenericButton("No thanks", CloseFromContent) { Size = ButtonSize.RightRail };
        _doubleButton = new GenericButton("Double it", Double) { Type = GenericButtonType.Free, Icon = "Ad", Size = ButtonSize.RightRailMain };
        _continueButton = new GenericButton("Continue", CloseFromContent) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain };
        _ground.Events.Clicked = _ => Hurry();
        _badges.Children.Add([.. _rows.Select(static row => row.Badge)]);
        _list.Children.Add([.. _rows]);
        // Shake moves only this page. The ground and the buttons are its siblings and keep still.
        _page.Children.Add([_glow, _badges, _list]);
        Children.Add(
        [
            _ground,
            _page,
            new UIElement("ways")
            {
                Place = Place.BottomRight(0f, 0f),
                Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
                Children = { _noThanksButton, _doubleButton, _continueButton },
            },
        ]);
        SizeChanged += Arrange;
    }

    /// <param name="rewardView">The box that shows what the level has paid. It also doubles that.</param>
    public void Show(LevelRewardView rewardView)
    {
        _rewardView = rewardView;
        _sprayPlayed = false;
        // None at all counts as "only" too, which does not matter, since no badge is active then.
        bool isOnly = _rows.Count(row => rewardView.Rewards.GetWasJackpot(row.Currency)) < 2;
        foreach (Row row in _rows) row.Show(rewardView.Rewards, isOnly);
        ShowWaysOn();
        // Needed even if the size is unchanged: row.Show picks a new badge size, and Fit, called
        // from here, applies it.
        Arrange();
    }

    /// <summary>One total after the other.</summary>
    public override void OnShowAnimationComplete()
    {
        float delay = 0f;
        foreach (Row row in _rows.Where(static row => row.IsActiveItself))
        {
            // With coins that hit the jackpot and gems that did not, coins count at 0 s, and at
            // 0.7 s their badge falls while the gems start. Hidden rows take up no time.
            After(delay, () => row.CountUp());
            delay += CountSeconds;
            if (row.IsJackpot) After(delay, () => Reveal(row));
        }

        // Runs at once, without waiting for the counts.
        SelectWayOn();
    }

    /// <summary>
    /// Otherwise counts, sounds and reveals would still come after the screen has gone.
    /// </summary>
    protected override void OnDisabled() => CancelPending();

    private void After(float seconds, Action action) => _pending.Add(World!.Tweens.Call(seconds, action).InRealTime().Id);

    private void CancelPending()
    {
        foreach (int id in _pending) World?.Tweens.Cancel(id);
        _pending.Clear();
        // A cancelled shake stops wherever it was, so the page has to be put back by hand.
        _page.Rect.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Shows at once all that is still to come.</summary>
    private void Hurry()
    {
        // Has to come before the loop, because Reveal adds new tweens to the same list and they
        // would be cancelled too.
        CancelPending();
        foreach (Row row in _rows.Where(static row => row.IsActiveItself))
        {
            row.Finish();
            // IsRevealed keeps a further press from repeating the sound and the fall.
            if (row is { IsJackpot: true, IsRevealed: false }) Reveal(row);
        }
    }

    private void Reveal(Row row)
    {
        row.Reveal();
        _glow.Alpha = 1f;
        _pending.Add(World!.Tweens.Run(2.2f, 1f, FallSeconds, row.SetBadgeSize).With(Easing.EaseOutCubic).InRealTime().Id);
        // Waits out the fall, so the page shakes from 0.2 s to 0.5 s, as the badge lands.
        _pending.Add(World.Tweens.Run(1f, 0f, ShakeSeconds, Shake).After(FallSeconds).InRealTime().Id);
        SoundController.Instance?.PlayLevelUpSound();
        HapticManager.TickHard();
        if (_sprayPlayed) return;
        _sprayPlayed = true;
        // Gets the currencies of all jackpot rows, including those whose turn to be revealed is
        // still to come.
        JackpotSprayEffect.Play(Canvas, [.. _rows.Where(static each => each.IsJackpot).Select(static each => each.Currency)]);
    }

    /// <summary>
    /// The part runs from 1 to 0, so the reach given to Random shrinks from 10 to nothing.
    /// </summary>
    private void Shake(float part) => _page.Rect.AnchoredPosition = new Vector2(Helpers.Random(ShakeReach * part), Helpers.Random(ShakeReach * part));

    private void Double() => _rewardView?.RequestDouble(OnDoubled, _doubleButton);

    private void OnDoubled()
    {
        // The answer may arrive when this screen is no longer active.
        if (!IsActive) return;
        // Totals are completed first, so that they visibly climb from there, say from 450 to 900.
        // The other way round, Finish would put the doubled total up at once.
        Hurry();
        foreach (Row row in _rows) row.CountToDouble();
        ShowWaysOn();
        SelectWayOn();
    }

    /// <summary>
    /// Offers either the pair or Continue alone, by what the reward view says at the moment.
    /// Without a view it is Continue.
    /// </summary>
    private void ShowWaysOn()
    {
        bool canDouble = _rewardView is { CanDouble: true };
        _doubleButton.IsActiveItself = _noThanksButton.IsActiveItself = canDouble;
        _continueButton.IsActiveItself = !canDouble;
    }

    /// <summary>Nobody comes to an advert by pressing once too often.</summary>
    private void SelectWayOn() => World!.UI.Select(_continueButton.IsActive ? _continueButton : _noThanksButton);

    /// <summary>
    /// Runs on each change of size and from Show. At 1080 by 1920 the badges start at 1920 * 0.16 =
    /// 307.2 and rows are 990 wide; at 1920 by 1080 they start at 40 and rows stop at 1378.
    /// </summary>
    private void Arrange()
    {
        Vector2 size = Rect.Size;
        bool isUpright = size.Y > size.X;
        float top = isUpright ? size.Y * 0.16f : 40f;
        _badges.Place = Place.AlongTop(270f, top);
        _glow.Place = Place.Top(top + 35f, MathF.Min(900f, size.X - 300f), 200f);
        _list.Place = Place.AlongTop(500f, top + 318f);
        float width = MathF.Min(MostRowWidth, size.X - 90f);
        foreach (Row row in _rows) row.Fit(width);
    }
}
