/*
 * Tests the scrolling list of levels on a small game put together by hand: which press chooses or
 * starts a level, where the filter arrows lead, and that scrolling allocates nothing. The
 * constructor loads saved data and the catalogue, opens the second level and shows the list last,
 * because the list reads those managers. Tests then press controls found by their label and read
 * the choice from PlayerPrefsHelper.LastLevelOpened and a started level from
 * LevelController.LevelID.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

public sealed class LevelListTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LevelDataManager _levels;
    private readonly LevelSelectionScrollView _list = new();

    public LevelListTests()
    {
        _game.World.Scenes.Sources.Add(new SceneFolder(_game.World.Assets, "levels"));
        _game.AddBikes();
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new BikeDataManager { BikeDataStorageSO = GameData.Instance!.BikeDataStorageSO });
        _levels = _game.Add(new LevelDataManager());
        _levels.LoadImmediate();
        _game.Add(new LevelController());
        _game.Add(new SceneController());
        // Stars on the first level unlock the second, while the third stays locked. The tests of
        // presses need one of each kind.
        _levels.SetStarsFromLevel(_levels.NormalLevels[0].ID, 3, payRewards: false);
        // No level has this ID, so the list has to fall back to the first level when it appears.
        PlayerPrefsHelper.LastLevelOpened = 12345;
        _game.Scene.Add(new Canvas { Children = { _list } });
        _game.RunSeconds(1f);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheFirstPressChoosesTheSecondStartsAndLockedLevelsDoNeither()
    {
        Assert.Equal(_levels.GetFirstLevelID(), PlayerPrefsHelper.LastLevelOpened);
        Press("3");
        Assert.Equal(_levels.GetFirstLevelID(), PlayerPrefsHelper.LastLevelOpened);

        Press("2");
        // An ID of -1 means that no level has been started: the press has only moved the choice.
        Assert.Equal((_levels.NormalLevels[1].ID, -1), (PlayerPrefsHelper.LastLevelOpened, LevelController.Instance!.LevelID));

        // Coming back never starts it, although it is chosen.
        _list.IsActiveItself = false;
        _list.IsActiveItself = true;
        _game.RunFrames(5);
        Assert.Equal(-1, LevelController.Instance.LevelID);
        // The second level is the chosen one and has the dark label, the first is back to white.
        Assert.Equal([Colour.White, Palette.Ink8], _levels.NormalLevels.Take(2).Select(level => Find(level.LevelName).Colour));

        Press("1");
        Press("1");
        Assert.Equal(_levels.GetFirstLevelID(), LevelController.Instance.LevelID);
    }

    [Fact]
    public void AFriendIsOfferedALevelThatHeHas()
    {
        foreach (LevelData level in _levels.NormalLevels) _levels.SetStarsFromLevel(level.ID, 3, payRewards: false);
        // Takes the last second-round level that isn't missing. It must stay chosen when the menu
        // turns to challenges, instead of giving way to another level.
        int last = PlayerPrefsHelper.LastLevelOpened = _levels.NormalLevels.Last(level => !level.IsMissing && _levels.IsSecondRoundLevel(level.ID)).ID;
        MainMenuUI menu = _game.Add(new MainMenuUI());
        _game.RunFrames(2);
        menu.SetMainMenuState(MainMenuState.Level_Challenge);
        _game.RunSeconds(1f);
        Assert.Equal((true, last), (menu.ContinueButton.IsInteractable, PlayerPrefsHelper.LastLevelOpened));
    }

    [Fact]
    public void TheArrowsLeadToWhereTheChosenThingIsLeftToDo()
    {
        // Levels 0 to 4 are done, with a star missing at index 3 alone. Index 5 is open but has no
        // stars yet, and those after it are locked.
        for (int i = 0; i < 5; i++) _levels.SetStarsFromLevel(_levels.NormalLevels[i].ID, i == 3 ? 2 : 3, payRewards: false);
        GenericButton[] arrows = [.. _list.GetInChildren<LevelFiltersUI>()!.GetAllInChildren<GenericButton>()];
        arrows[1].Press();
        _list.GetAllInChildren<LevelFilterButtonUI>().Single(static button => button.Filter == LevelSelectFilter.LevelStars).Press();
        // Choosing a filter closes the selection again.
        Assert.Empty(_list.GetAllInChildren<LevelFilterButtonUI>());
        // From the first level the arrow skips what has all its stars: it stops at 3, then at 5,
        // and stays there because nothing further is open.
        foreach (int expected in (int[])[3, 5, 5])
        {
            arrows[2].Press();
            Assert.Equal(_levels.NormalLevels[expected].ID, PlayerPrefsHelper.LastLevelOpened);
        }

        arrows[0].Press();
        Assert.Equal(_levels.NormalLevels[3].ID, PlayerPrefsHelper.LastLevelOpened);
    }

    [Fact]
    public void ALongListScrollsWithoutTakingMemory()
    {
        int own = _levels.NormalLevels.Count;
        // Makes the list four times as long. Order numbers go on where the catalogue ends, and IDs
        // start from 1000 to keep clear of the existing ones.
        LevelData[] more = [.. Enumerable.Range(own, 3 * own).Select(static order => new LevelData { ID = 1000 + order, OrderNumber = order, LevelCode = $"{order + 1}", LevelName = "More" })];
        _levels.RegisterPackLevels(LevelPackManager.LevelPack.Brasshaven, more);
        _levels.NormalLevels.AddRange(more);
        // The list of bonus levels grows by as many empty places, so that both lists stay equally
        // far extended.
        _levels.BonusLevels.AddRange(more.Select(static _ => (LevelData?)null));
        foreach (LevelData level in more) _levels.SetStarsFromLevel(level.ID, 3, payRewards: false);
        _list.Initialize();
        _game.RunSeconds(1f);
        // Far fewer elements than levels: they are reused while scrolling.
        Assert.InRange(_list.GetAllInChildren<LevelSelectionElement>().Count, 16, 28);

        ScrollView view = _list.GetInChildren<ScrollView>()!;
        long taken = Scroll(view);

        // The runtime takes a little itself while it recompiles what runs often.
        for (int tries = 0; taken != 0 && tries < 20; tries++) taken = Scroll(view);
        Assert.Equal(0, taken);
    }

    private long Scroll(ScrollView view)
    {
        // Only where levels have no pictures of their own: those are read anew when one comes back to them.
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Goes from the middle, 0.5, down to 0.005 in steps of 0.005, with a frame after each so
        // that elements are really reassigned. Each call covers the same stretch again.
        for (int i = 0; i < 100; i++)
        {
            view.NormalisedPosition = new Vector2(0f, 0.5f - i / 200f);
            _game.RunFrames();
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>
    /// The text belongs to a label, so the press goes to the control above it.
    /// </summary>
    private void Press(string code)
    {
        Find(code).GetInParents<Control>()!.Press();
        _game.RunFrames();
    }

    /// <summary>
    /// Throws unless exactly one label has this text, so a doubled or missing entry fails the test.
    /// </summary>
    private Label Find(string text) => _list.GetAllInChildren<Label>().Single(label => label.Text == text);
}
