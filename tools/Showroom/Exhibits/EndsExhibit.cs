/*
 * Brings a ride in the real game to its different ends and shows the pages that follow. Open
 * starts the game in a temporary data folder and waits for bike and scenes before the steps are of
 * use. Crash and Win begin with a restart, so they do not depend on how the last ride ended, while
 * the steps from "stars" to "end" only let more frames pass on the page that "won" has opened. Run
 * moves the world by fixed frames of 1/60 second, so each moment is set by a number of frames.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The pages that a ride over the first level can end with.</summary>
public sealed class EndsExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    private Host _host = null!;

    public override string Description => "The ends of a ride: a crash, a level won, and the moments in which its page builds up.";

    public override void Open(Host host)
    {
        _host = host;
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(host.World);
        Await(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance is { IsReady: true }, () => Run(1));

        Step("crash", () => Crash(new BikeController.DeathParameters()));
        Step("rule", () => Crash(new BikeController.DeathParameters
        {
            FailReason = FailReason.Custom,
            CustomDeathMessage = "You have to keep both wheels on the ground!",
        }));
        Step("checkpoint", () =>
        {
            // Here the ride is not restarted: the checkpoint is marked as reached, the button back
            // to it is clicked, and after half a second the bike crashes once more, now with a
            // checkpoint behind it.
            LevelController.Instance!.SetCheckpointReached(LevelController.Instance.PlayerBike!.Object, isEditorDebug: false);
            LevelController.Instance.SetCheckpointButtonClicked();
            Run(30);
            LevelController.Instance.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
            Run(60);
        });
        Step("won", Win);
        Step("stars", () => Run(55));
        Step("rewards", () => Run(55));
        Step("points", () => Run(420));
        Step("level", () => Run(270));
        Step("end", () => Run(300));
        Step("ending", () =>
        {
            InGameUIController.Instance!.Switch<InGameUI_Ending>();
            Run(60);
        });
        Step("jackpot", () =>
        {
            Win();
            // Win has already set the sponsors' coins to 90, and this replaces them so that the
            // sum fits a jackpot of three. With a base of 100 they become 3 * 190 - 100 = 470, and
            // base and sponsors together make 570.
            LevelRewardBreakdown rewards = LevelDataManager.Instance!.LastLevelRewards;
            (rewards.CoinsFromSponsors, rewards.CoinJackpot, rewards.CoinJackpotMultiplier) = (3 * (rewards.CoinsBase + 90) - rewards.CoinsBase, true, 3);
            Run(250);
        });
    }

    private void Crash(BikeController.DeathParameters death)
    {
        Restart();
        LevelController.Instance!.PlayerBike!.KillPlayer(death);
        Run(60);
    }

    private void Restart()
    {
        InGameUIController.Instance!.OnRestartButtonClicked();
        Run(30);
    }

    private void Win()
    {
        Restart();
        LevelController run = LevelController.Instance!;
        LevelExperienceManager experience = LevelExperienceManager.Instance!;
        // Leaves the player 200 short of the mark for the next level, so that the points of this
        // win can carry him over it. It is set before the reset and the start.
        LocalDataManager.Instance!.PlayerExperience = experience.GetExperienceRequiredForNextLevel() - 200;
        experience.OnLevelReset();
        run.StartTheGame();
        // The tricks go into the combo between start and win, while the ride is on.
        for (int i = 0; i < 3; i++) run.Tricks.Combo.Add(1f, TrickTypes.BACKFLIP);
        run.Tricks.Combo.Add(12f, TrickTypes.WHEELIE);
        run.ForceSetGameTime(18.642f);
        run.ForceWinGame();
        CameraController.Instance!.OnGoalReached();

        // Sponsors come with better bikes than the first one.
        LevelRewardBreakdown rewards = LevelDataManager.Instance!.LastLevelRewards;
        (rewards.CoinsFromSponsors, rewards.BlueprintsFromSponsors, rewards.Gems) = (90, 2, 1);
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            _host.World.RunFrame(FrameTime);
            // While there is no bike yet, a short sleep leaves time to other threads instead of
            // rushing through frames.
            if (LevelController.Instance?.PlayerBike is null) Thread.Sleep(1);
        }
    }
}
