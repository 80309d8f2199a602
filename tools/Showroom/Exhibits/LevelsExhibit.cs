/*
 * Builds the level list by itself, without starting the whole game: just the save, the level data
 * and the bikes it needs. Open points the data folder to a new directory, adds those components to
 * a scene, loads them, and marks the first five levels as won before the list is made. The steps
 * then choose levels, press keys and filter. From "many" on, the list holds far more progress, and
 * "far" relies on that.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The list of levels as somebody sees it who has come some way; one step shows those that are still to be made, too.</summary>
public sealed class LevelsExhibit : Exhibit
{
    public override string Description => "The list of levels: chosen, won, new and locked ones, and then the whole journey.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        // Press looks the keyboard up without a check for null, so one must exist even on a
        // machine without any.
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        // Set before the two managers load, so they start from an empty folder and not from a
        // player's own progress.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        Scene scene = host.World.Scenes.Create("levels");
        (LocalDataManager save, LevelDataManager levels) = (new LocalDataManager(), new LevelDataManager());
        var bikes = host.World.Assets.Load<BikeDataStorageSO>("data/bikes.json");
        scene.Add(new SceneObject("game")
        {
            Components = { save, levels, new GameData { BikeDataStorageSO = bikes }, new BikeDataManager { BikeDataStorageSO = bikes } },
        });
        save.LoadImmediate();
        levels.LoadImmediate();
        Play(levels, 5);

        var list = new LevelSelectionScrollView();
        scene.Add(new Canvas("levels") { Children = { new SampleLand(), new LayoutBox { Children = { list } } } });
        Step("choose", () => list.OnButtonClicked(2, levels.NormalLevels[2]));
        Step("focus", () => Press(host, Key.DownArrow));
        Step("down", () => Press(host, Key.DownArrow));
        Step("locked", () => Press(host, Key.Enter));
        // The levels are released and the wins entered first; only then is the list initialised
        // again, since it was built from the earlier state.
        Step("many", () =>
        {
            foreach (LevelData level in levels.Levels) level.IsMissing = false;
            Play(levels, 90);
            list.Initialize();
        });
        Step("far", () => list.OnButtonClicked(90, levels.NormalLevels[90]));
        Step("next", () => list.OnFilterButton(isNext: true));
        Step("filters", () => list.GetAllInChildren<GenericButton>().First(static button => button.Icon == "Skip").Press());
    }

    private static void Play(LevelDataManager levels, int count)
    {
        // Levels 0 to count - 1 are won. Every fourth, starting with index 2, gets two stars and
        // the others three; the best times differ from the target by -1.258, -0.258 and 0.742
        // seconds in turn.
        for (int i = 0; i < count; i++)
        {
            LevelData level = levels.NormalLevels[i];
            levels.SetStarsFromLevel(level.ID, i % 4 == 2 ? 2 : 3, payRewards: false);
            levels.SetNewBestLevelTime(level.ID, level.TargetTimeFor3Stars - 1.258f + i % 3);
        }

        // The first level that isn't won becomes the last one opened, so count must be less than
        // the number of normal levels.
        PlayerPrefsHelper.LastLevelOpened = levels.NormalLevels[count].ID;
    }

    private static void Press(Host host, Key key)
    {
        // A frame runs between press and release, so that the game sees the key held. The release
        // only waits in the queue, and a later frame takes it up.
        host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![key], 1f));
        host.World.RunFrame(1f / 60f);
        host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![key], 0f));
    }
}
