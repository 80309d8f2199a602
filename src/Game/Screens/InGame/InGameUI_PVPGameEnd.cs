/*
 * Shows the result of a race, with both riders' times, and leads on to the menu. Make builds the
 * page and ShowRiders fills it in; from then on OnFrame keeps the opponent's clock running until
 * the ghost finishes, and counts down where the mode goes on by itself. Button and countdown both
 * end in OnContinuePressed, which hands the result to the versus screen before leaving.
 * GetOpponentTime keeps the times in line with who has won.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a race that is over for the player. An opponent who is still on the way is waited for, but not by the player.</summary>
public sealed class InGameUI_PVPGameEnd : InGameUI_Result
{
    private const string NotFinished = "DNF";

    private static readonly TextStyle LevelStyle = TextStyles.Title with { Size = 50f, ShadowDrop = 5f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false };

    private static readonly TextStyle ContinueStyle = LevelStyle with { Size = 36f, ShadowDrop = 4f };

    private static readonly TextStyle VerdictStyle = TextStyles.Hero with { Size = 130f, Lean = Surfaces.Lean, Wraps = false, ShadowDrop = 10f, Shadow = Palette.Ink9.WithAlpha(0.9f) };

    /// <summary>Before a heart breaks, the player is to see that it is there.</summary>
    private const float HeartSeconds = 1f;

    /// <summary>Seconds before a tournament goes on by itself.</summary>
    public float timeToMoveOn = 5f;

    private Label? _continueText;
    private VersusBand? _band;
    /// <summary>
    /// True while the opponent's finish is unknown, which also holds when there is no ghost at all.
    /// </summary>
    private bool _shouldCheckOpponentTime;
    /// <summary>
    /// Positive infinity means that the page waits for the player.
    /// </summary>
    private float _moveOnTimeLeft;
    private int _shownSeconds;

    /// <summary>
    /// The page needs a running level; without one each use of this throws.
    /// </summary>
    private static LevelController Run => LevelController.Instance!;

    public override void Exit()
    {
        // OnFrame does nothing without a band, so this also ends the countdown.
        _band = null;
        _continueText = null;
        base.Exit();
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        _band = new VersusBand();
        _continueText = new Label("", ContinueStyle);
        ShowRiders(_band);
        bool goesOn = Run.Mode is { GoesOnByItself: true };
        var countdown = new Shape(Surfaces.Chip) { Layout = new RowLayout { Padding = new Insets(26f, 0f, 26f, 0f) }, IsActiveItself = goesOn, Children = { _continueText } };
        _moveOnTimeLeft = goesOn ? timeToMoveOn : float.PositiveInfinity;
        // No count of seconds is negative, so the first frame that counts down writes the text.
        _shownSeconds = -1;
        var race = new UIElement("race")
        {
            Place = Place.Fill(),
            IsTouchable = false,
            Children =
            {
                new Shape(Surfaces.Chip) { Place = Place.TopLeft(60f, 34f, null, 84f), Layout = new RowLayout { Padding = new Insets(30f, 0f, 30f, 0f) }, Children = { new Label(Run.CurrentLevelData?.GetTitle() ?? "", LevelStyle) } },
                _band,
                countdown,
            },
        };
        // Modes that end on the versus screen give their verdict there, and a run without a mode
        // gets none.
        UIElement? verdict = Run.Mode is { EndsOnVersusScreen: false } ? MakeVerdict() : null;
        if (verdict is not null) race.Children.Add(verdict);
        race.SizeChanged += Arrange;
        // The first arrangement can't wait for a change of size.
        Arrange();
        return (race, [null, null, null, new("Continue", OnContinuePressed)]);

        void Arrange()
        {
            bool isUpright = race.Rect.Size.Y > race.Rect.Size.X;
            countdown.Place = isUpright ? Place.BottomLeft(40f, 42f, null, 72f) : Place.BottomRight(500f, 42f, null, 72f);
            _band?.Arrange(isUpright);

            // The rider stands where it would be on phones.
            verdict?.Place = isUpright ? Place.BottomLeft(60f, 190f) : Place.TopLeft(60f, 140f);
        }
    }

    protected override void OnFrame()
    {
        if (_band is not { } band) return;
        if (_shouldCheckOpponentTime) FollowOpponent(band.Opponent);

        // Somebody may still be asked whether to give up. The answer must not come when the next race has begun.
        if (float.IsPositiveInfinity(_moveOnTimeLeft) || InGameUIController.IsBelowPopup) return;
        // Checked before time is taken off, so the page goes on in the frame after the count has
        // fallen below zero. The count is refilled first, so that the next frame doesn't press
        // again.
        if (_moveOnTimeLeft < 0f)
        {
            _moveOnTimeLeft = timeToMoveOn;
            OnContinuePressed();
            return;
        }

        _moveOnTimeLeft -= World.Clock.UnscaledFrameTime;
        // Fractions are cut off: 4.98 shows as 4, and 0 stands for the whole last second.
        int left = (int)MathF.Max(0f, _moveOnTimeLeft);
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _continueText?.Text = $"Auto continue in: {left}<size=75%>s</size>";
    }

    /// <summary>What the versus screen says after other races. A lost one breaks a heart.</summary>
    private UIElement MakeVerdict()
    {
        bool isWon = Run.GameResult == GameResult.Victory;
        var verdict = new UIElement("verdict") { Layout = new RowLayout(30f), Children = { new Label(isWon ? "You win!" : "You lose!", VerdictStyle) } };
        if (isWon) return verdict;
        var life = new EventLifeUI("Heart", hasPlate: false);
        verdict.Children.Add(life);
        // Runs in real time, so the scale of the game clock doesn't delay it.
        World.Tweens.Call(HeartSeconds, () => life.SetStatus(isLit: false)).InRealTime();
        return verdict;
    }

    private void ShowRiders(VersusBand band)
    {
        band.Player.SetProfile(LocalProfileProvider.GetSimple());
        band.Opponent.SetProfile(Run.VersusOpponentData?.Profile);
        band.MarkWinner(Run.GameResult == GameResult.Victory);
        band.Player.SetTime(Run.GameTime);
        _shouldCheckOpponentTime = Run.Ghost is not { IsFinished: true };
        // An opponent still riding is shown a second behind the player until the first frame of
        // FollowOpponent corrects it.
        band.Opponent.SetTime(_shouldCheckOpponentTime ? Run.GameTime + 1f : GetOpponentTime(Run.Ghost!.FinishTime));
    }

    private void FollowOpponent(PvpNameHolder opponent)
    {
        // The player's own time plus the time since then, which is how long the opponent has been
        // riding by now.
        float time = Run.GameTime + Run.GameFinishedTime;
        _shouldCheckOpponentTime = Run.Ghost is not { IsFinished: true };
        opponent.SetTime(_shouldCheckOpponentTime ? time : GetOpponentTime(time));
    }

    /// <summary>The two clocks differ by moments, and who has won must have the better time.</summary>
    private static float GetOpponentTime(float time)
    {
        // A time that the mode already knows is taken as it is, without a check against the
        // result.
        if (Run.Mode?.OpponentTime is { } known) return known;
        // Used only where time and result disagree. If the player lost in 42.00 and the ghost's
        // clock says 42.03, the opponent gets between 41.90 and 41.999; a ghost time of 41.50
        // stays.
        float moment = RandomSource.Shared.Between(0.001f, 0.1f);
        return Run.GameResult switch
        {
            GameResult.Defeat when time >= Run.GameTime => Run.GameTime - moment,
            GameResult.Victory when time <= Run.GameTime => Run.GameTime + moment,
            _ => time,
        };
    }

    private void OnContinuePressed()
    {
        bool isWon = Run.GameResult == GameResult.Victory;
        // Reads the band, so it has to run before Exit clears it.
        string opponentTime = _shouldCheckOpponentTime ? NotFinished : _band!.Opponent.Time;
        if (Run.Mode?.OpponentTime is { } known) opponentTime = Helpers.FormatRaceTime(known, 3);

        PVPUI.Instance?.SetState(isWon ? PVPUI.PVPUIState.Won : PVPUI.PVPUIState.Lost);
        // Stays 0 without a ghost. The check below passes that on as 0, since GetOpponentTime
        // would make a believable finish out of it after a victory.
        float goal = (isWon ? Run.Ghost?.DataFinishTime : Run.Ghost?.FinishTime) ?? 0f;
        PVPUI.Instance?.SetPlayerTimes(_band!.Player.Time, opponentTime, show: true, Run.GhostGameTime, goal > 0f ? GetOpponentTime(goal) : 0f);
        // Set before the menu is opened, so that it is there when the menu comes up.
        if (Run.Mode is { EndsOnVersusScreen: true }) MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.PvpScreen;
        controller.OnMenuButtonClicked();
    }
}
