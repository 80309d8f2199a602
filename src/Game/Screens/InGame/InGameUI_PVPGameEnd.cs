using Korvalo.Common.Players;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The page of a race that is over for the player. An opponent who is still on the way is waited for, but not by the player.</summary>
public sealed class InGameUI_PVPGameEnd : InGameUI_Result
{
    private const string NotFinished = "DNF";

    /// <summary>Seconds before a tournament goes on by itself.</summary>
    public float timeToMoveOn = 5f;

    private readonly Label _continueText = new("", TextStyles.Body with { Wraps = false }) { Place = Place.BottomLeft(92f, 84f), Colour = Palette.Mist };
    private RacerRow? _player;
    private RacerRow? _opponent;
    private bool _shouldCheckOpponentTime;
    private float _moveOnTimeLeft;
    private int _shownSeconds;

    private static LevelController Run => LevelController.Instance!;

    public override void Exit()
    {
        _player = _opponent = null;
        base.Exit();
    }

    protected override (UIElement News, NavigationButtonArgs?[] Buttons) Make()
    {
        bool isWon = Run.GameResult == GameResult.Victory;
        MakeRows(isWon);
        _moveOnTimeLeft = Run.Mode is { GoesOnByItself: true } ? timeToMoveOn : float.PositiveInfinity;
        _shownSeconds = -1;
        _continueText.Text = "";
        var news = new UIElement("news")
        {
            Place = Place.Left(0f, 1100f, 1080f),
            Children =
            {
                new Label(Run.CurrentLevelData?.GetTitle() ?? "", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(88f, 56f), Colour = Palette.Mist },
                new Label(isWon ? "Victory" : "Defeat", TextStyles.Hero with { Wraps = false }) { Place = Place.TopLeft(80f, 150f) },
                _player!,
                _opponent!,
                _continueText,
            },
        };
        return (new UIElement("race") { Place = Place.Fill(), Children = { Slab.Make(1010f), news } }, [null, null, null, new("Continue", OnContinuePressed)]);
    }

    protected override void OnFrame()
    {
        if (_opponent is null) return;
        if (_shouldCheckOpponentTime) FollowOpponent(_opponent);
        if (float.IsPositiveInfinity(_moveOnTimeLeft)) return;
        if (_moveOnTimeLeft < 0f)
        {
            _moveOnTimeLeft = timeToMoveOn;
            OnContinuePressed();
            return;
        }

        _moveOnTimeLeft -= World.Clock.UnscaledFrameTime;
        int left = (int)MathF.Max(0f, _moveOnTimeLeft);
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _continueText.Text = $"Auto continue in: {left}<size=75%>s</size>";
    }

    private void MakeRows(bool isWon)
    {
        PlayerProfileSimple? rival = Run.VersusOpponentData?.Profile;
        GameData? shared = GameData.Instance;
        _player = new RacerRow(PlayerPrefsHelper.PlayerName, shared?.GetFlagSprite(PlayfabManager.CountryCode), isWon);
        _opponent = new RacerRow(rival?.Name, rival is null ? null : shared?.GetFlagSprite(rival.Flag), !isWon);
        _player.Place = Place.TopLeft(84f, isWon ? 380f : 530f, 860f, RacerRow.Height);
        _opponent.Place = Place.TopLeft(84f, isWon ? 530f : 380f, 860f, RacerRow.Height);
        _player.Show(Run.GameTime);

        float time = Run.Ghost is { IsFinished: true } ghost ? GetOpponentTime(ghost.FinishTime) : Run.GameTime + 1f;
        _opponent.Show(time);
        _shouldCheckOpponentTime = Run.Ghost is not { IsFinished: true };
    }

    private void FollowOpponent(RacerRow opponent)
    {
        float time = Run.GameTime + Run.GameFinishedTime;
        _shouldCheckOpponentTime = Run.Ghost is not { IsFinished: true };
        opponent.Show(_shouldCheckOpponentTime ? time : GetOpponentTime(time));
    }

    /// <summary>The two clocks differ by moments, and who has won must have the better time.</summary>
    private static float GetOpponentTime(float time)
    {
        if (Run.Mode?.OpponentTime is { } known) return known;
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
        string opponentTime = _shouldCheckOpponentTime ? NotFinished : _opponent!.Time;
        if (Run.Mode?.OpponentTime is { } known) opponentTime = Helpers.FormatRaceTime(known, 3);

        PVPUI.Instance?.SetState(isWon ? PVPUI.PVPUIState.Won : PVPUI.PVPUIState.Lost);
        float goal = (isWon ? Run.Ghost?.DataFinishTime : Run.Ghost?.FinishTime) ?? 0f;
        PVPUI.Instance?.SetPlayerTimes(_player!.Time, opponentTime, show: true, Run.GhostGameTime, goal);
        if (Run.Mode is { EndsOnVersusScreen: true }) MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.PvpScreen;
        controller.OnMenuButtonClicked();
    }
}
