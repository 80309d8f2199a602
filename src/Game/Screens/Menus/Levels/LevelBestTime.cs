/*
 * A strip with the player's best time in a level, which doubles as a button when a replay is kept.
 * Show fills in the time and decides whether it can be pressed. A press fetches the drive, asks
 * the player, and then starts the level with that drive set as its replay.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The player's best time in a level. If the drive has been kept, a press shows it.</summary>
internal sealed class LevelBestTime : Control
{
    private static readonly ShapeStyle Lit = Surfaces.Tint(Surfaces.Well, new Colour(1.7f, 1.7f, 1.7f));

    private readonly Label _text = new("", TextStyles.Body with { Weight = 800, Spacing = -0.02f, Wraps = false, HasEvenFigures = true }) { Place = Place.Left(22f) };
    private readonly IconImage _replayImage = new("Play", 40f) { Place = Place.Right(20f, 40f, 40f), Colour = Palette.Sun };
    private readonly TimerFormatter_DynamicMmSsAndThreeDecimal _gameTimeFormatter = new();
    private LevelData? _level;

    public LevelBestTime()
        : base("best time")
    {
        (BestSize, FocusCorners) = (new Vector2(0f, 68f), new Vector4(20f));
        Children.Add([_text, _replayImage]);
    }

    public void Show(LevelData level)
    {
        _level = level;
        float best = level.GetPersonalBest();
        // A negative time means that there is none yet; zero would be shown as a time.
        _text.Text = best < 0f ? "Personal best: N/A" : $"Personal best: {_gameTimeFormatter.Format(best)}";
        // One answer decides both the press and the play icon, so the icon never promises a replay
        // that can't be pressed.
        IsInteractable = _replayImage.IsActiveItself = LevelDataManager.Instance!.DoesLevelHaveReplay(level.ID);
        _text.Colour = IsInteractable ? Colour.White : Palette.Mist;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        // The lighter surface answers the pointer just where a press does something.
        painter.Shape(Rect.Area, IsHovered && IsInteractable ? Lit : Surfaces.Well);
    }

    protected override void OnClicked()
    {
        if (_level is not { } level) return;
        // Show asked whether a replay exists, but the drive itself is fetched here and may still
        // be missing; then it is logged and no question is put.
        if (TrackDataManager.Instance?.GetLevelReplay(level.ID) is not { } drive)
        {
            D.LogError("Replay not found", this);
            return;
        }

        ConfirmableTemplateProvider.YesNo("Watch Replay", "Would you like to watch replay?", () =>
        {
            // The player may take a while to answer, so both are looked up anew. Level and drive
            // are those of the press, even if Show has been called since.
            if (LevelController.Instance is not { } run || MainMenuUI.Instance is not { } menu) return;
            MainMenuUI.StartLevel(level.ID, () =>
            {
                // Remembers the page the menu is on, so that the player comes back to it after the
                // replay.
                menu.openThisUponEnteringMenu = menu.GetCurrentState();
                // A challenge that is still selected would otherwise go along into the replay.
                LevelChallengeController.ClearSelectedChallenge();
                run.SetReplay(drive, null);
            });
        });
    }
}
