/*
 * Checks how the level list of a pack picks, remembers and starts levels, with the second argument
 * of PlayersGame as the pack's levels and 301b as a bonus level.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Tests.Data;
using static Korvalo.Game.Data.Catalogue.LevelPackManager.LevelPack;

namespace Korvalo.Game.Tests.Screens;

public sealed class PackListTests
{
    [Fact]
    public void APackOpensAndRemembersItsLevelsByItself()
    {
        using var player = new PlayersGame("85 7", "300 301b 302 303");
        LevelController run = player.Game.Add(new LevelController());
        player.Game.Add(new SceneController());
        var list = new LevelSelectionPackScrollView(Brasshaven);
        player.Game.Scene.Add(new Canvas { Children = { list } });
        player.Game.RunSeconds(1f);
        Assert.Equal(300, PlayerPrefsHelper.GetLastPackLevelOpened(Brasshaven));

        // The bonus level of the first one is still locked, and so is the second.
        Press(1);
        Press(2);
        Assert.Equal(300, PlayerPrefsHelper.GetLastPackLevelOpened(Brasshaven));

        // One star on 300 opens both 301 and 302. Switching the list off and on makes it choose
        // again: it remembers 302, but starts nothing, so LevelID is still -1.
        player.Levels.SetStarsFromLevel(300, 1);
        list.IsActiveItself = false;
        list.IsActiveItself = true;
        player.Game.RunFrames(5);
        Assert.Equal((302, -1), (PlayerPrefsHelper.GetLastPackLevelOpened(Brasshaven), run.LevelID));
        Press(1);
        Press(1);
        // The ride is in the bonus level, while LastLevelOpened keeps 85, as packs remember their
        // levels separately.
        Assert.Equal((301, 85), (run.LevelID, PlayerPrefsHelper.LastLevelOpened));

        void Press(int place)
        {
            // The place counts active cards from zero, so 1 is level 301.
            list.GetAllInChildren<LevelSelectionButton>().Where(static card => card.IsActive).ElementAt(place).Press();
            player.Game.RunFrames();
        }
    }
}
