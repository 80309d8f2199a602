/*
 * Checks which game modes are open after a given level, and that friendly challenges have a second
 * way in. The first test completes a level and compares all open modes with a list, so a mode that
 * opens too early fails as surely as one that is missing.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;

namespace Korvalo.Game.Tests.Online;

public sealed class GameModeUnlockTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The names are parsed as members of GameType and must be spelled exactly as there, "Repaly"
    /// included. Their order in a row doesn't matter, since they are sorted before the comparison.
    /// </summary>
    [Theory]
    [InlineData(0, "SinglePlayer Repaly")]
    [InlineData(9, "SinglePlayer Repaly FriendlyChallenge")]
    [InlineData(43, "SinglePlayer Repaly FriendlyChallenge Event")]
    [InlineData(49, "SinglePlayer Repaly FriendlyChallenge Event Brasshaven League Challenges")]
    [InlineData(88, "SinglePlayer Repaly FriendlyChallenge Event Brasshaven League Challenges Tournament")]
    [InlineData(89, "SinglePlayer Repaly FriendlyChallenge Event Brasshaven League Challenges Tournament Ranked")]
    public void ModesOpenOnceThePlayerIsPastTheirLevel(int level, string modes)
    {
        _game.Add(new LevelDataManager()).CompleteLevetAt(level);
        GameType[] open = [.. Enum.GetValues<GameType>().Where(static type => type != GameType.Null && GameModeUnlock.IsGameModeOpen(type))];
        Assert.Equal(modes.Split(' ').Select(Enum.Parse<GameType>).Order(), open);
    }

    [Fact]
    public void WhoeverHasHadFriendsMayChallengeThem()
    {
        Assert.False(GameModeUnlock.IsGameModeOpen(GameType.FriendlyChallenge));
        // No level is completed here, so the flag alone opens the mode.
        PlayerPrefsHelper.HasAddedFriends = true;
        Assert.True(GameModeUnlock.IsGameModeOpen(GameType.FriendlyChallenge));
    }
}
