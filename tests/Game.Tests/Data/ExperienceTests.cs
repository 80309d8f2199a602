/*
 * Tests how experience turns into player levels and gems. The constructor gives
 * LevelExperienceManager a small table in which the place in the list is the level number, so
 * places 0 and 1 are blank. Progress is read back from the manager and from the player's save,
 * which it writes to.
 */
using Korvalo.Game.Data.Experience;

namespace Korvalo.Game.Tests.Data;

public sealed class ExperienceTests : IDisposable
{
    private readonly PlayersGame _player = new("85");
    private readonly LevelExperienceManager _experience;

    public ExperienceTests()
    {
        PlayerLevelInfo second = new() { RequiredExperience = 1000, AwardedGems = 2 };
        PlayerLevelInfo third = new() { RequiredExperience = 1500, AwardedGems = 7 };
        var levels = new PlayerLevelDataSO { PlayerLevels = [new(), new(), second, third] };
        _experience = _player.Game.Add(new LevelExperienceManager { PlayerLevelDataSO = levels });
        _player.Game.RunFrames();
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void RunsRaiseThePlayerAndPayForEachLevel()
    {
        _experience.LevelFinishedWithStars(3);
        // Three stars bring 750, short of the 1000 that level 2 needs, so neither level nor gems
        // change yet.
        Assert.Equal((1, 750, 0), (_experience.GetCurrentLevel(), _experience.GetCurrentExperience(), _player.Save.Gems));
        _experience.AddExperience(250);
        Assert.Equal((2, 0, 2), (_experience.GetCurrentLevel(), _experience.GetCurrentExperience(), _player.Save.Gems));

        // Levels beyond the list take as much as the last ones can, and bring what the first one did.
        _experience.AddExperience(1500 + 22000 + 5);
        // One gain can cross several levels: 1500 for level 3, 22000 for level 4, and 5 remain.
        // The gems are 2 + 7 + 2 = 11.
        Assert.Equal((4, 5, 11), (_player.Save.PlayerLevel, _player.Save.PlayerExperience, _player.Save.Gems));
        // Still describes the finished run, from 0 of 1000 at level 1 with 750 gained;
        // AddExperience leaves it alone.
        Assert.Equal(new LevelExperienceManager.ExperienceData(0, 1000, 750, 1), _experience.GetBaseExperienceData());

        _experience.OnLevelReset();
        _experience.VersusLevelFinished(won: true);
        Assert.Equal(new LevelExperienceManager.ExperienceData(5, 22000, 1000, 4), _experience.GetBaseExperienceData());
    }

    [Fact]
    public void ALevelIsReachedEvenIfItsRewardIsMissing()
    {
        // Leaves just the blank entries, so level 2 now takes 22000 and has no reward to pay.
        _experience.PlayerLevelDataSO.PlayerLevels.RemoveRange(2, 2);
        _experience.AddExperience(22000);
        Assert.Equal(2, _player.Save.PlayerLevel);
        Assert.Contains("player level 2 could not be paid", Assert.Single(_player.Game.Errors), StringComparison.Ordinal);
    }
}
