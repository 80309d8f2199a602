using Korvalo.Engine;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Forge.Rides;

/// <summary>Plays levels in the whole game, with its camera and screens, as players do.</summary>
public static class GameRide
{
    private const float FrameTime = 1f / 60f;
    private const int SettlingFrames = 120;

    /// <summary>Without a season: pictures of levels are shown all year.</summary>
    private static readonly DateTime OrdinaryDay = new(2026, 9, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Begins a game and opens a level of it. Who has never played is led straight into the first one, and from there into any other.</summary>
    public static void Open(World world, int id)
    {
        GameStart.Begin(world);
        DateTimeProvider.OverrideCurrentTime(OrdinaryDay);
        RunUntilReady(world);
        GoOn(world, id);
    }

    /// <summary>Opens another level of the same game.</summary>
    public static void GoOn(World world, int id)
    {
        if (LevelController.Instance!.LevelID == id) return;
        Introduce(id);
        SceneController.Instance!.LoadLevel(id);
        RunUntilReady(world);
    }

    /// <summary>Trial levels stand in no list, but the game asks for what lists say of a level.</summary>
    public static void Introduce(int level)
    {
        LevelDataManager levels = LevelDataManager.Instance!;
        if (levels.DoesLevelExist(level)) return;

        // Without star times no drive is good enough to be recorded.
        var data = new LevelData { ID = level, LevelName = "Trial level", TargetTimeFor3Stars = 60f, TargetTimeFor2Stars = 90f };
        levels.RegisterPackLevels(LevelPackManager.LevelPack.MainLevels, [data]);
    }

    /// <summary>Rides up to some place, and comes back at the checkpoint until that succeeds. False if it never does.</summary>
    public static bool RideTo(LevelRider rider, float place)
    {
        // Before the first checkpoint players begin the level anew, but the rider only knows this one.
        LevelController.Instance!.SetStartAsCheckpoint();
        while (!rider.Ride(place).IsFinished)
        {
            if (!rider.Learn()) return false;
            InGameUIController.Instance!.OnCheckpointButtonClicked();

            // Only then is the new bike where he comes back.
            LevelController.Instance!.World.RunFrame(FrameTime);
        }

        return true;
    }

    /// <summary>Gives the game a player's folder that is gone afterwards.</summary>
    public static void AsNewPlayer(Action play)
    {
        string usual = DataFolder.Path;
        DirectoryInfo player = Directory.CreateTempSubdirectory("korvalo-");
        DataFolder.Path = player.FullName;
        try
        {
            play();
        }
        finally
        {
            DataFolder.Path = usual;
            player.Delete(recursive: true);
        }
    }

    private static void RunUntilReady(World world)
    {
        while (LevelController.Instance?.PlayerBike is null || SceneController.Instance is not { IsReady: true }) world.RunFrame(FrameTime);
        for (int i = 0; i < SettlingFrames; i++) world.RunFrame(FrameTime);
    }
}
