/*
 * Checks the rules of a run on a flat level with a start, two checkpoints and a goal: countdown,
 * clock, checkpoints, results, stars and the jumps for developers. The constructor builds the
 * level and then initializes the path; most tests then call Start, which gives the bike two frames
 * to appear before the run begins. Tests that choose a league, an event, a tournament or the
 * second round do so before Start. Times are mostly set by hand instead of ridden.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Replays;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Levels;

/// <summary>The rules of a run, on a straight and empty level.</summary>
public sealed class RunTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LevelController _run;
    private readonly LevelMetaData _level = new();
    private readonly SceneObject _near;
    private readonly SceneObject _far;

    public RunTests()
    {
        _game.AddBikes();
        _run = _game.Add(new LevelController());
        _game.Add(new LevelPath());
        var top = new SceneObject("level") { Components = { _level } };
        top.Children.Add(Make("ground", -5f, new BoxCollider { Size = new Vector3(9f, 1f, 900f), Centre = new Vector3(0f, -1.35f, 0f) }));
        // The far checkpoint is added before the start and the near one, so the order in the level
        // differs from the order along the path.
        top.Children.Add(_far = Make("far", 60f, new CheckPoint()));
        top.Children.Add(Make("start", 0f, new StartSpot()));
        top.Children.Add(_near = Make("near", 30f, new CheckPoint()));
        top.Children.Add(Make("goal", 90f, new Goal()));
        _game.Scene.Add(top);
        // Comes last, when the start, the checkpoints and the goal are all in the scene.
        LevelPath.Instance!.InitializePath();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void RacesBeginAfterThreeSecondsWhateverThePlayerPresses()
    {
        _run.SetLeague(new TrackData());
        _game.RunFrames(2);
        // Full gas during the countdown, which must neither shorten it nor begin the run.
        _run.PlayerBike!.Controls = new BikeHands { Move = 1f };
        _game.RunSeconds(1f);
        Assert.Equal(2f, _run.CountdownLeftTime, 0.1f);

        // Whoever restarts it doesn't make it count twice as fast.
        _run.StartCountdown();
        // The restart sets the count back to 3 s, so after 2.9 s it still runs and after 3.1 s it
        // is over. Two countdowns at once would be through after about half that time.
        _game.RunSeconds(2.9f);
        Assert.Equal(GameState.NotStarted, _run.GameState);
        _game.RunSeconds(0.2f);
        Assert.Equal((GameState.Running, false), (_run.GameState, _run.IsCountdownOn));
        // In a race the start already counts as a checkpoint, unlike in a single player's run,
        // where none is reached at first.
        Assert.True(_run.IsCheckpointReached);
    }

    [Fact]
    public void ATurnedStartHoldsTheBikeInTheAirUntilTheRunBegins()
    {
        StartSpot spot = _level.Object.GetInChildren<StartSpot>()!;
        spot.Transform.LocalPosition = new Vector3(0f, 4f, 0f);
        spot.rotateBikeSpawn = new SceneObject("turn") { Transform = { LocalRotation = Rotations.About(Vector3.UnitX, -40f) } };
        spot.Object.Children.Add(spot.rotateBikeSpawn);
        _game.RunSeconds(1f);
        // Compared exactly: even a little gravity during that second would show.
        Assert.Equal(new Vector3(0f, 4f, 0f), _run.PlayerBike!.Position);
        Assert.Equal(40f, Vectors.AngleBetween(Vector3.UnitY, _run.PlayerBike.Up), 0.1f);

        _run.StartTheGame();
        _game.RunSeconds(0.3f);
        Assert.InRange(_run.PlayerBike.Position.Y, 0f, 3.9f);
    }

    [Fact]
    public void TheClockStaysExactHoweverLongTheRunIs()
    {
        // At 60000 neighbouring floats are 1/256 s apart. A clock that added frames of 1/60 s to
        // such a number would gain only 4/256 each time, which makes 0.94 s out of sixty and
        // rounds to 0.9.
        const float late = 60000f;
        Start();
        _run.OverrideGameTime(late);
        _game.RunSeconds(1f);
        Assert.Equal((1f, 1f), (MathF.Round(_run.GameTime - late, 1), MathF.Round(_run.GhostGameTime - late, 1)));
    }

    [Fact]
    public void TheLatestCheckpointCountsOnceAndStandsWhereTheBikeRides()
    {
        Start();
        int reached = 0;
        _run.OnCheckpointReached += () => reached++;
        Assert.False(_run.IsCheckpointReached);
        _run.SetCheckpointButtonClicked();
        // Moves the bike off the middle to show that the checkpoint takes over its x, while z
        // comes from the checkpoint itself.
        _run.PlayerBike!.Body.Position += new Vector3(0.7f, 0f, 0f);
        // The far one is reached first and the near one after it. The later call decides, although
        // its checkpoint lies further back.
        _run.SetCheckpointReached(_far, isEditorDebug: false);
        _run.SetCheckpointReached(_near, isEditorDebug: false);
        Assert.Equal((2, 2, Tags.Untagged), (reached, _run.checkPointReachedCount, _near.Tag));
        Assert.Equal(new Vector3(0.7f, 0f, 30f), _run.GetCurrentCheckPointPosition());
    }

    [Theory]
    [InlineData(1.2f, false, Layers.Default, 1.25f)]
    [InlineData(3f, false, Layers.Default, 2f)]
    [InlineData(0f, false, Layers.Default, 0f)]
    [InlineData(1.2f, true, Layers.Default, 0f)]
    [InlineData(1.2f, false, Layers.GhostBikes, 0f)]
    public void ANewBikeIsLiftedOutOfWhatStandsInItsPlace(float top, bool isTrigger, int layer, float lift)
    {
        // The bike's place has to be settled before the crate is put there, so that the check
        // below finds it occupied.
        Start();
        _run.SetCheckpointReached(_near, isEditorDebug: false);
        var crate = Make("crate", 30f, new BoxCollider { Size = new Vector3(2f, 2f, 2f), IsTrigger = isTrigger });
        // The crate is 2 m high and placed by its centre, so its upper side is at the given
        // height. At 1.2 m the bike is lifted to 1.25; at 3 m only to 2, so the lift has a limit.
        // Triggers and ghost bikes don't lift it.
        crate.Transform.LocalPosition = new Vector3(0f, top - 1f, 30f);
        crate.Layer = layer;
        _game.Scene.Add(crate);
        _run.CheckCheckpointPosition();
        Assert.Equal(lift, _run.GetCurrentCheckPointPosition().Y, 0.001f);
    }

    [Theory]
    [InlineData(GameType.League, 29.994f, 29.996f, GameResult.Defeat)]
    [InlineData(GameType.League, 29.991f, 29.994f, GameResult.Victory)]
    [InlineData(GameType.Event, -1f, 50f, GameResult.Victory)]
    public void ARaceIsLostToAnOpponentWhoWasThereFirst(GameType type, float opponentTime, float time, GameResult result)
    {
        if (type == GameType.League) _run.SetLeague(new TrackData());
        else _run.SetEvent(new TrackData());
        Start();
        if (opponentTime > 0f)
        {
            var opponent = new GhostBikeController();
            _run.SetGhost(opponent);
            // The opponent's arrival is taken from the run's clock, so the clock must show the
            // opponent's time before the goal is reported. It is set to the player's time
            // afterwards.
            _run.ForceSetGameTime(opponentTime);
            opponent.SetGoalReached();
        }

        _run.ForceSetGameTime(time);
        _run.SetGoalReached(wasFinishedByDebug: false);
        // Times count in hundredths. 29.994 and 29.996 become 29.99 and 30.00, so the opponent was
        // first; 29.991 and 29.994 are both 29.99, and a tie goes to the player.
        Assert.Equal((GameState.GameOver, result), (_run.GameState, _run.GameResult));

        // Opponents ride on to the goal only where the player waits for them.
        float clock = _run.GhostGameTime;
        _game.RunSeconds(0.5f);
        Assert.Equal(result == GameResult.Victory, _run.GhostGameTime > clock);
    }

    [Theory]
    [InlineData(40f, 2, 3, GameResult.Victory)]
    [InlineData(40.01f, 2, 2, GameResult.Victory)]
    [InlineData(55f, 3, 2, GameResult.Victory)]
    [InlineData(55.01f, 1, 1, GameResult.Defeat)]
    public void TheSecondRoundAsksForTricksAndHasItsOwnTimes(float time, int flips, int stars, GameResult result)
    {
        _run.DEBUG_TESTAUSTILA = _run.DEBUG_SECOND_ROUND = true;
        _level.Missions = new LevelMetaData.SecondRoundLevelMissions { BackFlips = 2, DoubleFlips = 1, ThreeStarTime = 40f, TwoStarTime = 55f };
        Start();
        // Calls with 1 and then 2 fulfil both missions. The last row stops after the first call
        // and is also too slow for two stars, so it keeps one star and loses.
        for (int i = 1; i <= flips; i++) _run.SetFlip(isBackflip: true, i);
        _run.ForceSetGameTime(time);
        _run.SetGoalReached(wasFinishedByDebug: false);
        // The limits belong to the better rating: exactly 40 s still gives three stars and 40.01 s
        // two, exactly 55 s still two.
        Assert.Equal((stars, result), (_run.GetStarsGot(), _run.GameResult));
    }

    [Fact]
    public void ARunThatIsForgottenLeavesNothingToTheNext()
    {
        _run.SetLevelID(85);
        _run.SetTournament(new TrackData());
        Start();
        _run.SetFlip(isBackflip: false, 3);
        _run.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
        _run.ResetData();
        Assert.Null(_run.PlayerBike);
        Assert.Equal((GameState.Null, GameResult.Null, GameType.SinglePlayer), (_run.GameState, _run.GameResult, _run.GameType));
        Assert.Equal((0f, 0f, false, 0, 0), (_run.GameTime, _run.GhostGameTime, _run.IsCheckpointReached, _run.NumberOfFrontflipsDone, _run.NumberOfTripleflipsDone));
        // Two things outlast the reset: the level's number and the result of the run before, here
        // the defeat by the crash.
        Assert.Equal((85, GameResult.Defeat), (_run.LevelID, _run.LatestGameResult));
    }

    [Fact]
    public void DevelopersJumpFromCheckpointToCheckpointInTheirOrder()
    {
        Start();
        Assert.Equal(["start", "near", "far"], _run.GetCheckpointsInPathOrder().Select(static place => place.Object.Name));
        // There is nothing before the start, so the jump is refused. The same holds for a jump
        // past the last checkpoint further down.
        Assert.False(_run.OnCheckpointDisplacementPressed(-1));
        foreach (float z in (ReadOnlySpan<float>)[30f, 60f])
        {
            _run.OnNextCheckPoint();
            _game.RunFrames();
            Assert.Equal(z, _run.PlayerBike!.Position.Z, 0.5f);
        }

        Assert.False(_run.OnCheckpointDisplacementPressed(1));

        // Nobody is to race against that.
        _run.SetGoalReached(wasFinishedByDebug: false);
        Assert.True(_run.WasFinishedByDebug);
    }

    [Fact]
    public void DevelopersArriveOnTheirWheelsBehindABend()
    {
        var bend = new PathPiece { Type = PathPiece.PieceType.Circle, Radius = 20f, Angle = 120f };
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 10f }, bend, new PathPiece { Length = 60f }] };
        _level.Object.Children.Add(new SceneObject("path") { Components = { path } });
        // The way is 10 + 41.9 + 60 = 111.9 m long, so 0.7 of it is 78.3 m, well behind the bend.
        // The heading there is the bend's full 120 degrees.
        _near.Transform.Position = path.GetPathPosition(0.7f).Position;
        // The constructor initialized the path without this way and with the checkpoint in its old
        // place, so it must be done again after both have changed.
        LevelPath.Instance!.InitializePath();
        Start();
        _run.SetCheckpointReached(_near, isEditorDebug: true);
        _run.SetCheckpointButtonClicked();
        _game.RunFrames(5);
        Assert.Equal(120f, _run.PlayerBike!.YRotation, 0.1f);
        Assert.Equal(1f, _run.PlayerBike.Up.Y, 0.1f);
    }

    [Theory]
    [InlineData(58f, 3.1f, true)]
    [InlineData(57f, 7.1f, true)]
    [InlineData(52f, 7.1f, false)]
    public void PhonesHaveToShowThatTheyCanDrawShadows(float framesPerSecond, float answerAfter, bool canHaveShadows)
    {
        var probe = new ShadowProbe();
        float time = 0f;
        bool? answer = null;
        // Feeds the probe with even frames until it decides. A rate of 58 is enough for an early
        // yes after 3 s. At 57 and 52 it watches for 7 s, and then accepts the first and refuses
        // the second.
        while (answer is null)
        {
            time += 1f / framesPerSecond;
            answer = probe.Note(1f / framesPerSecond, time);
        }

        Assert.Equal(canHaveShadows, answer);
        Assert.Equal(answerAfter, time, 0.1f);
    }

    private static SceneObject Make(string name, float z, Component component) =>
        new(name) { Components = { component }, Transform = { LocalPosition = new Vector3(0f, 0f, z) } };

    /// <summary>The bike is there, and the run begins.</summary>
    private void Start()
    {
        _game.RunFrames(2);
        _run.StartTheGame();
    }
}
