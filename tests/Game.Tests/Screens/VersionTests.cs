/*
 * Checks the thanks for an update and the letter to support, on a bare game with only popups and
 * the save. The save is loaded before a test changes it.
 */
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

public sealed class VersionTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly LocalDataManager _save;

    public VersionTests()
    {
        _game.Add(new PopupController());
        _save = _game.Add(new LocalDataManager());
        _save.LoadImmediate();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A first start only notes the version, a higher one brings 5 gems and a popup, and a lower
    /// one is noted without a gift. "1.6.1" is not a plain number, so the noted version stays.
    /// Checking three times must not pay more than once.
    /// </summary>
    [Theory]
    [InlineData(0f, "1.5", 0, 1.5f)]
    [InlineData(1.5f, "1.6", 5, 1.6f)]
    [InlineData(1.6f, "1.5", 0, 1.5f)]
    [InlineData(1.5f, "1.6.1", 0, 1.5f)]
    public void PlayersAreThankedOnceForANewerVersion(float last, string running, int gems, float noted)
    {
        _save.UpdateVersionAgreedUpon = last;
        int before = _save.GetCurrencyAmount(Currency.Gems);
        CheckForUpdate.Check(running);
        CheckForUpdate.Check(running);
        CheckForUpdate.Check(running);
        _game.RunSeconds(0.5f);
        Assert.Equal((gems, noted), (_save.GetCurrencyAmount(Currency.Gems) - before, _save.UpdateVersionAgreedUpon));
        Assert.Equal(gems > 0, PopupController.Instance!.IsAnyOpen());
    }

    [Fact]
    public void ALetterForHelpTellsWhatItNeedsAndNotWhatThePlayerLogsInWith()
    {
        _save.PlayfabCustomID = "ABCDEF0123456789";
        _game.World.Preferences.Set(PlayfabManager.EmailKey, "robin&co@example.org");
        string letter = InfoContentUI.MakeLetter("help@example.org");
        var link = new Uri(letter);
        Assert.StartsWith("?subject=Support%20Request%20Korvalo", link.Query, StringComparison.Ordinal);
        // Unescaped, the ampersand would end the field of the query and cut the letter off.
        Assert.Contains("robin%26co", letter, StringComparison.Ordinal);
        // Only the beginning of the ID is searched for, so a shortened one would be found as well.
        Assert.DoesNotContain("ABCDEF", letter, StringComparison.Ordinal);
    }
}
