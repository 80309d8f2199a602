using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Flow;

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
        _levels = _game.Add(new LevelDataManager());
        _levels.LoadImmediate();
        _game.Add(new LevelController());
        _game.Add(new SceneController());
        _levels.SetStarsFromLevel(_levels.NormalLevels[0].ID, 3, payRewards: false);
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
        Assert.Equal((_levels.NormalLevels[1].ID, -1), (PlayerPrefsHelper.LastLevelOpened, LevelController.Instance!.LevelID));

        // Coming back never starts it, although it is chosen.
        _list.IsActiveItself = false;
        _list.IsActiveItself = true;
        _game.RunFrames(5);
        Assert.Equal(-1, LevelController.Instance.LevelID);

        Press("1");
        Press("1");
        Assert.Equal(_levels.GetFirstLevelID(), LevelController.Instance.LevelID);
    }

    private void Press(string code)
    {
        Label number = _list.GetAllInChildren<Label>().Single(label => label.Text == code);
        number.GetInParents<Control>()!.Press();
        _game.RunFrames();
    }
}
