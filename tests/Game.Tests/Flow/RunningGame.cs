using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Flow;

/// <summary>The whole game in the hands of a player who has played before, with levels that the test makes.</summary>
internal sealed class RunningGame : IDisposable
{
    /// <param name="link">What the game was opened with.</param>
    public RunningGame(string link = "")
    {
        Game = new TestGame(launchLink: link);
        PlayerPrefsHelper.IsFirstStart = false;
        Game.World.Scenes.Sources.Add(Levels);
        GameStart.Begin(Game.World);
        try
        {
            Game.RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });
        }
        catch
        {
            // Nobody else will, and all later tests would find this game.
            Game.Dispose();
            throw;
        }

        // Tests that need adverts bring some that don't take five seconds.
        AdManager.Client = null;

        // Nobody has luck unless a test is about it: its page would lie over others by chance.
        GameData.Instance!.SponsorTrackSO?.levelsBeforeJackpotCanHappen = 1000;
    }

    public TestGame Game { get; }

    /// <summary>They take the place of the game's own.</summary>
    public ScenesInCode Levels { get; } = [];

    public SceneController Flow => SceneController.Instance!;

    /// <summary>The least that can be ridden, and what else there is in it.</summary>
    public static SceneObject MakeLevel(params Component[] parts)
    {
        var goal = new SceneObject("goal") { Components = { new Goal() } };
        goal.Transform.LocalPosition = new(0f, 0f, 50f);
        var level = new SceneObject("level")
        {
            Components = { new LevelMetaData(), new LevelPath() },
            Children = { new SceneObject("start") { Components = { new StartSpot() } }, goal },
        };
        foreach (Component part in parts) level.Children.Add(new SceneObject("part") { Components = { part } });
        return level;
    }

    /// <summary>Loads a level as the menu does, until it is there or given up.</summary>
    public void Load(int level)
    {
        Flow.LoadLevel(level, static () => MainMenuUI.Instance!.SetMainMenuState(MainMenuState.Null));
        Game.RunUntil(() => Flow.IsReady);
    }

    public void Dispose() => Game.Dispose();
}
