/*
 * Takes the game through the challenge rules and the second-round missions, and stops at the
 * moments when the screen has something to show. Ride picks the rules and restarts the level, and
 * the step then starts the run, forces events and lets frames pass. Many steps go on from the
 * state that the step before has left, such as "progress", "again", "shuffled", "swallowed" and
 * those after "missions", so their order matters. RideSecondRound is the counterpart of Ride for
 * missions: it drops all rules and loads another level.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Flow;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.InGame.Challenges;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What riders see of the rules that a challenge brings into the first level.</summary>
public sealed class ChallengesExhibit : RidingExhibit
{
    public override string Description => "Challenges while riding: few and many rules, progress, a rule that kills, another try, a goal too early, and what all rules mean.";

    public override void Open(Host host)
    {
        Begin(host);
        Step("one", () => Ride(LevelChallengeType.Wheelie));
        Step("three", () => Ride(LevelChallengeType.Flip, LevelChallengeType.TimeLimit, LevelChallengeType.LowGravity));
        // Starts the run that "three" has prepared and reports one backflip, so that the flip rule
        // there has something to count.
        Step("progress", () =>
        {
            Run.StartTheGame();
            Run.SetFlip(isBackflip: true, degree: 1);
            RunFrames(6);
        });
        Step("counted", () =>
        {
            Ride(LevelChallengeType.StuntRush, LevelChallengeType.FuelHunt, LevelChallengeType.LimitedLives, LevelChallengeType.AlwaysGrounded);
            Run.StartTheGame();
            RunFrames(200);
        });
        Step("danger", () =>
        {
            Ride(LevelChallengeType.TimeLimit, LevelChallengeType.Airtime);
            Run.StartTheGame();
            RunFrames(900);
        });
        Step("killed", () =>
        {
            Ride(LevelChallengeType.AlwaysGrounded, LevelChallengeType.FullSteamAhead, LevelChallengeType.TimeLimit);
            // A checkpoint is set before the crash, so that the "again" step has one to go back
            // to.
            Run.SetCheckpointReached(Run.PlayerBike!.Object, isEditorDebug: false);
            Run.StartTheGame();
            // Lifts the bike 40 up without turning it, which breaks the rule of staying on the
            // ground.
            Run.PlayerBike!.Body.SetPose(Run.PlayerBike.Position + new Vector3(0f, 40f, 0f), Run.PlayerBike.Body.Rotation);
            // The pattern also holds when there is no bike, so the wait ends in that case too.
            RunUntil(static () => Run.PlayerBike is not { IsAlive: true });
            RunFrames(60);
        });
        Step("again", () =>
        {
            InGameUIController.Instance!.OnCheckpointButtonClicked();
            RunFrames(30);
        });
        Step("early", () =>
        {
            Ride(LevelChallengeType.Airtime, LevelChallengeType.Wheelie);
            Run.StartTheGame();
            // Asks for the win right after the start, while the airtime and wheelie rules are
            // still open.
            Run.ForceWinGame();
            RunFrames(60);
        });
        Step("many", () => Ride(LevelChallengeType.Flip, LevelChallengeType.TimeLimit, LevelChallengeType.BigHead, LevelChallengeType.ZeroDeaths, LevelChallengeType.BigWheels, LevelChallengeType.DenseFog));
        Step("all", () => Ride(
            LevelChallengeType.StuntRush, LevelChallengeType.Flip, LevelChallengeType.Wheelie, LevelChallengeType.TimeLimit, LevelChallengeType.FuelHunt, LevelChallengeType.Airtime,
            LevelChallengeType.LimitedLives, LevelChallengeType.AlwaysGrounded, LevelChallengeType.ChaseTheFairy));
        Step("shuffle", () =>
        {
            Ride(LevelChallengeType.ControlsShuffle);
            // A second restart, as Ride has already done one. Only 45 frames follow instead of 90,
            // which stops at an earlier moment that "shuffled" then carries on by 60 frames.
            InGameUIController.Instance!.OnRestartButtonClicked();
            RunFrames(45);
        });
        Step("shuffled", () => RunFrames(60));
        Step("thumbs", () =>
        {
            // The touchscreen stays in the world, so the later steps run with it as well.
            Touch(host);
            Ride(LevelChallengeType.ControlsShuffle, LevelChallengeType.Flip, LevelChallengeType.TimeLimit, LevelChallengeType.BigWheels);
            RunFrames(60);
        });
        Step("storm", () =>
        {
            Ride(LevelChallengeType.StormEscape);
            Run.StartTheGame();
            RunFrames(110);
        });
        // Adds 140 frames to the 110 of "storm" without a restart, so the storm has had 250 frames
        // since the start.
        Step("swallowed", () => RunFrames(140));
        Step("fairy", () =>
        {
            Ride(LevelChallengeType.ChaseTheFairy, LevelChallengeType.Trailer, LevelChallengeType.Reverse);
            Run.StartTheGame();
            RunFrames(60);
        });
        Step("missions", RideSecondRound);
        Step("riding", () =>
        {
            Run.StartTheGame();
            Run.SetFlip(isBackflip: true, degree: 1);
            RunFrames(120);
        });
        Step("late", () =>
        {
            // Sets the clock one second past the limit for one star. It needs the missions that
            // the second round brings.
            Run.ForceSetGameTime(Run.Missions!.OneStarTime + 1f);
            RunFrames(5);
        });
        Step("undone", () =>
        {
            // Wins the run from "late", whose time is already over, with missions still open.
            Run.ForceWinGame();
            RunFrames(60);
        });
        Step("won", () =>
        {
            RideSecondRound();
            Run.StartTheGame();
            RunFrames(60);
            Run.SetFlip(isBackflip: true, degree: 1);
            // Sets the distance to the very value the mission asks for. With the backflip above
            // and 10 frames for the missions to notice, they are met before the win is forced.
            Run.PlayerBike!.TrickController!.TotalWheelieDistance = Run.Missions!.WheelieDistance;
            RunFrames(10);
            Run.ForceWinGame();
            RunFrames(20);
        });
        Step("legend", () =>
        {
            Ride(LevelChallengeType.Trailer, LevelChallengeType.Reverse);
            // Clicks the first rule's row, so there has to be at least one; Ride with two rules
            // comes first for that reason.
            host.World.Scenes.Get<InGameUI_LevelChallengeManager>()!.Rows.First().OnElementClicked();
            RunFrames(60);
        });
    }

    private void RideSecondRound()
    {
        const int SecondRound = LevelDataManager.SecondRoundLevelIndexOffset;
        Choose();
        // The remainder takes away an offset that is already there, so a repeated call stays on
        // the same level. With an offset of 100, say, levels 3 and 103 both lead to 103.
        SceneController.Instance!.LoadLevel(Run.LevelID % SecondRound + SecondRound);
        Run.IsRestart = false;
        InGameUIController.Instance!.OnStartLevel();
        // Loading takes an unknown number of frames, so this waits until the level is ready before
        // it counts 60 more.
        RunUntil(static () => SceneController.Instance is { IsReady: true });
        RunFrames(60);
    }

    /// <summary>From now on there are controls on the screen.</summary>
    private void Touch(Host host)
    {
        var screen = new Touchscreen();
        host.World.Input.Add(screen);
        // The same finger goes down and up again at one point, so no touch is left held. Two
        // frames pass after each event before the next is queued.
        foreach (TouchPhase phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            host.World.Input.Queue(InputEvent.Touched(screen, 1, phase, new Vector2(5f, 5f)));
            RunFrames(2);
        }
    }

    /// <summary>
    /// Removes every kind before it adds the wanted ones, so rules of earlier steps don't pile up.
    /// Without arguments it leaves none.
    /// </summary>
    private static void Choose(params ReadOnlySpan<LevelChallengeType> kinds)
    {
        foreach (LevelChallengeType kind in Enum.GetValues<LevelChallengeType>()) LevelChallengeController.CHEAT_RemoveChallenge(kind);
        foreach (LevelChallengeType kind in kinds) LevelChallengeController.CHEAT_AddChallenge(kind);
    }

    /// <summary>
    /// The rules are chosen before the restart, so the level comes up with them. The run itself
    /// isn't started; steps that need it call StartTheGame afterwards.
    /// </summary>
    private void Ride(params ReadOnlySpan<LevelChallengeType> kinds)
    {
        Choose(kinds);
        InGameUIController.Instance!.OnRestartButtonClicked();
        RunFrames(90);
    }
}
