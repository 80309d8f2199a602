/*
 * Pins down how PlayerPrefsHelper maps settings to stored preferences: the defaults of a new
 * player, flags kept as integers, the generated name and the list of replays. A new TestGame for
 * each test gives empty preferences, which the static helper then reads and writes.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Tests.Data;

public sealed class PreferenceKeyTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerBeginsWithTheUsualSettings()
    {
        bool[] on = [PlayerPrefsHelper.IsFirstStart, PlayerPrefsHelper.UseGhosts, PlayerPrefsHelper.NotificationsEnabled, PlayerPrefsHelper.IsHapticsEnabled];
        Assert.All(on, Assert.True);
        Assert.False(PlayerPrefsHelper.UseShadows || PlayerPrefsHelper.IsUseShadowsSet || PlayerPrefsHelper.HasSecondRoundAccess);
        // The last value is -1 because no level of the pack has been opened yet.
        Assert.Equal((1, 85, -1), (PlayerPrefsHelper.CurrentBike, PlayerPrefsHelper.LastLevelOpened, PlayerPrefsHelper.GetLastPackLevelOpened(LevelPackManager.LevelPack.Brasshaven)));
        Assert.Empty(PlayerPrefsHelper.ReplayBankFiles!);
    }

    [Fact]
    public void OnlyOneIsTrue()
    {
        // Written past the helper under the raw key: only 1 counts as true, so 2 reads as false.
        _game.World.Preferences.Set("useKummitus", 2);
        Assert.False(PlayerPrefsHelper.UseGhosts);
        PlayerPrefsHelper.UseShadows = true;
        Assert.Equal(1, _game.World.Preferences.GetInteger("highShadows"));
        // The reset removes the choice itself, so the setting counts as never set, not just as
        // off.
        PlayerPrefsHelper.ResetShadowDetection();
        Assert.False(PlayerPrefsHelper.UseShadows || PlayerPrefsHelper.IsUseShadowsSet);
    }

    [Fact]
    public void WhoeverHasNoNameGetsOneAndKeepsIt()
    {
        var told = new List<string>();
        LocalProfileProvider.NameChanged += told.Add;
        string name = PlayerPrefsHelper.PlayerName;
        Assert.InRange(int.Parse(name["Player".Length..]), 999, 9999);
        // The first read makes up a name and stores it, otherwise a second read would give another
        // number.
        Assert.Equal(name, PlayerPrefsHelper.PlayerName);

        PlayerPrefsHelper.PlayerName = "Ann";
        Assert.Equal("Ann", PlayerPrefsHelper.PlayerName);
        // Only the explicit change is announced. The generated name raised no event.
        Assert.Equal(["Ann"], told);
        LocalProfileProvider.NameChanged -= told.Add;
    }

    [Fact]
    public void TheListOfReplaysComesBack()
    {
        PlayerPrefsHelper.ReplayBankFiles = ["first", "zweites ß"];
        Assert.Equal(["first", "zweites ß"], PlayerPrefsHelper.ReplayBankFiles!);
    }
}
