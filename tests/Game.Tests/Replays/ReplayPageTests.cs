/*
 * Plays recorded rides back through the in-game interface and checks that the seek bar and the
 * rider switch act on the replay. Watch puts the interface on the scene, restarts the level with
 * the replay set and starts the game, so it has to come first in each test. Run, Bar and Texts
 * look up the current level and interface at each use, so they show the state after a restart too.
 */
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Tests.Replays;

public sealed class ReplayPageTests : IDisposable
{
    private readonly TrackData _ride = RecordedRide.Shared.Drive;
    private readonly GhostLevel _level = new();
    private readonly SceneObject _interface = new("interface");
    private readonly InGameUI_Replay _page = new();

    private LevelController Run => _level.Run;

    private SeekBar Bar => _interface.GetInChildren<SeekBar>()!;

    private IEnumerable<string> Texts => _interface.GetAllInChildren<Label>().Select(static label => label.Text);

    public void Dispose() => _level.Dispose();

    [Fact]
    public void TheBarLeadsToAnyMomentOfADrive()
    {
        TrackData drive = Watch("Ada", null);
        _page.OnTogglePressed();
        Assert.Equal(("Ada", false), (Run.ReplayGhost!.Profile!.Name, HasArrows));

        // It goes with the ride, and leads it only where somebody moves it.
        Bar.Value = 0.5f;
        Assert.Equal((drive.Time / 2f, drive.Time / 2f), (Run.GameTime, Run.GhostGameTime));
        _level.Game.RunSeconds(1f);
        Assert.Equal(drive.Time / 2f + 1f, Run.GhostGameTime, 0.05f);
        // The bar shows the ghost's time as a share of the whole drive, so one second moves it by
        // 1 / drive.Time.
        Assert.Equal(Run.GhostGameTime / drive.Time, Bar.Value, 0.01f);

        // At the goal the clock stands, and from there the bar leads back into the ride.
        Bar.Value = 1f;
        _level.Game.RunSeconds(2f);
        Assert.True(Run.ReplayGhost.IsFinished);
        // The cast to int cuts off parts of a millisecond: a drive of 61.2345 s is looked for as
        // 1:01.234.
        Assert.Contains(TimeSpan.FromMilliseconds((int)(drive.Time * 1000f)).ToString(@"m\:ss\.fff"), Texts);
        Bar.Value = 0.25f;
        _level.Game.RunSeconds(0.5f);
        Assert.False(Run.ReplayGhost.IsFinished);
        Assert.InRange(Run.ReplayGhost.PercentageOnPath, 0.05f, 0.5f);
    }

    [Fact]
    public void OfTwoRidersEitherIsFollowed()
    {
        Watch("Ada", "Bo");
        Assert.Equal((true, true), (HasArrows, Texts.Contains("Ada")));
        _page.OnTogglePressed();
        _level.Game.RunFrames(2);
        Assert.Equal(("Bo", true), (Run.ReplayGhost!.Profile!.Name, Texts.Contains("Bo")));
    }

    private bool HasArrows => _interface.GetAllInChildren<IconImage>().Exists(static icon => icon.Icon == Icons.Find("Next"));

    private TrackData Watch(string rider, string? other)
    {
        foreach (Component part in (Component[])[new InGameUIController(), new InGameUI_On(), _page]) _interface.Components.Add(part);
        _level.Game.Scene.Add(_interface);
        TrackData drive = MakeDrive(rider);
        _level.StartAgain(() =>
        {
            // Without a second rider the replay gets null, and then the page has no arrows and its
            // toggle stays on the same rider.
            Run.SetReplay(drive, other is null ? null : MakeDrive(other));
            InGameUIController.Instance!.OnStartLevel();
        });
        Run.StopCountdown();
        Run.StartTheGame();
        _level.Game.RunSeconds(0.5f);
        return drive;
    }

    /// <summary>
    /// Riders share one recording and differ only by name, so the name alone tells which of them is
    /// followed.
    /// </summary>
    private TrackData MakeDrive(string rider) => new() { Data = _ride.Data, DeathData = [], Time = _ride.Time, Profile = new PlayerProfileSimple { Name = rider, Items = [] } };
}
