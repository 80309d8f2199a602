/*
 * Covers the tools for developers: the cheat menu and its button strip, the changed date, errors
 * shown and listed, readable sound names and the simulated weak phone. Most tests use a game built
 * for developers, and those about popups add a PopupController and fetch the content through Open.
 * Several tools are static classes, so these tests drive them directly and read the result from
 * the game's clock, picture or application.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Developers;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Tests.Screens;

public sealed class DeveloperToolTests : IDisposable
{
    private readonly TestGame _game = new(isForDevelopers: true);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyBuildsForDevelopersHaveCheats(bool isForDevelopers)
    {
        // This test needs a game of its own, as the shared one is always for developers.
        using var game = new TestGame(isForDevelopers: isForDevelopers);
        game.Add(new PopupController());
        game.Add(new DeveloperTools());
        game.RunFrames(2);
        Assert.Equal(isForDevelopers, PopupController.Instance!.Has(CustomContentType.CheatMenu));
        Assert.Equal(isForDevelopers, ContextBasedCheatMenu.Instance is not null);
        // The objects that the tools leave in the lasting scene are known by a name starting with
        // '~'.
        Assert.Equal(isForDevelopers, game.World.Scenes.Lasting.Roots.Any(static thing => thing.Name.StartsWith('~')));
    }

    [Fact]
    public void TheStripShowsCheatsOnlyWhileItIsOn()
    {
        ContextBasedCheatMenu strip = _game.Add(new ContextBasedCheatMenu());
        int pressed = 0;
        strip.SetNewButtons([new("Win", () => pressed++)]);
        // Buttons set while the strip is off aren't shown, so they are set again after it is
        // switched on.
        Assert.Empty(Buttons());
        strip.ToggleEnabled();
        strip.SetNewButtons([new("Win", () => pressed++), new("Lose", static () => { })]);
        Buttons()[0].Press();
        Assert.Equal((2, 1), (Buttons().Count, pressed));
        strip.OnViewClosed();
        // The buttons are gone a frame after closing, not at once.
        _game.RunFrames();
        Assert.Empty(Buttons());

        List<GenericButton> Buttons() => strip.Object.GetAllInChildren<GenericButton>();
    }

    [Theory]
    [InlineData("24-12-2026", "event: Christmas", 2026)]
    [InlineData("1-1-2025", "This is too far in the past >:(", 0)]
    [InlineData("12-2026", "Bad Input: DD-MM-YYYY", 0)]
    [InlineData("31-02-2027", "Bad Input: DD-MM-YYYY", 0)]
    public void TheGameCanLiveOnAnotherDay(string input, string answer, int year)
    {
        _game.Add(new GameData());
        _game.Add(new PopupController());
        CheatMenuUI menu = Open<CheatMenuUI>(CustomContentType.CheatMenu);
        // The handler is called directly, as if the text had been typed and confirmed.
        menu.GetInChildren<TextField>()!.EditEnded!(input);
        Assert.Contains(menu.GetAllInChildren<Label>(), label => label.Text == answer);
        // Year 0 stands for a refused input, after which the real date still holds. 31-02-2027 has
        // the right form but is no day, so it is refused like a malformed one.
        Assert.Equal(year == 0 ? DateTime.UtcNow.Year : year, DateTimeProvider.GetCurrentTime().Year);
    }

    [Fact]
    public void ErrorsAreShownOverTheGameForAWhile()
    {
        OnScreenErrorDisplayRunner.Init();
        // Three toggles end where one would, and show on the way that switching off and on again
        // works.
        OnScreenErrorDisplayRunner.Toggle();
        OnScreenErrorDisplayRunner.Toggle();
        OnScreenErrorDisplayRunner.Toggle();
        for (int i = 0; i < 10; i++) D.LogError($"{i}" + new string('x', 200));
        // Of ten errors eight are kept, and the message of 201 characters is cut to 153.
        Assert.Equal((8, 153), (OnScreenErrorDisplayRunner.Shown.Count, OnScreenErrorDisplayRunner.Shown[0].message.Length));
        // With game time standing still the errors must still vanish, between 9.5 and 10.5
        // seconds, so a paused game doesn't keep them on screen.
        _game.World.Clock.Scale = 0f;
        _game.RunSeconds(9.5f);
        Assert.Equal(8, OnScreenErrorDisplayRunner.Shown.Count);
        _game.RunSeconds(1f);
        Assert.Empty(OnScreenErrorDisplayRunner.Shown);
    }

    [Fact]
    public void AllErrorsCanBeCopiedAndCleared()
    {
        _game.Add(new PopupController());
        D.LogError("first");
        D.LogError("second");
        ErrorLogsUI list = Open<ErrorLogsUI>(CustomContentType.ErrorLogs);
        list.CopyAll();
        // The (?s) lets the dot match line breaks, since the two errors stand on different lines,
        // the older one first.
        Assert.Matches("(?s)first.*second", _game.World.Application.Clipboard);
        list.Clear();
        _game.RunSeconds(0.5f);
        // Clearing leaves the clipboard alone, so the list is copied again to see what it still
        // holds.
        list.CopyAll();
        Assert.DoesNotContain("first", _game.World.Application.Clipboard, StringComparison.Ordinal);
        Assert.Empty(_game.Errors);
    }

    [Theory]
    [InlineData("recieveRewardClip", "Receive reward")]
    [InlineData("coinChangeSound", "Coin change")]
    [InlineData("CrashSounds", "Crash")]
    public void SoundsHaveNamesThatCanBeRead(string field, string name) => Assert.Equal(name, TOOL_SfxBrowserUI.Humanize(field));

    [Theory]
    [InlineData("UiSoundClips", 2, "UI receive coins")]
    [InlineData("UiSoundClips", 7, "UI sound 7")]
    [InlineData("AudioClips", 11, "Sfx 11")]
    [InlineData("CrashSounds", 1, "Crash 2")]
    public void SoundsOfAListAreNumberedOrNamed(string field, int index, string name) => Assert.Equal(name, TOOL_SfxBrowserUI.ArrayEntryName(field, index));

    [Fact]
    public void AWeakPhoneIsPlayedUntilItIsSwitchedOff()
    {
        _game.World.Picture.QualityLevel = 2;
        Assert.Equal(TOOL_LowEndSimulator.Preset.Low, TOOL_LowEndSimulator.CyclePreset());
        Assert.Equal((30, 0.75f, 0), Now());
        TOOL_LowEndSimulator.CyclePreset();
        // The preset is stored as it is chosen, so loading it gives the same values again.
        TOOL_LowEndSimulator.LoadSavedPreset();
        Assert.Equal((30, 0.5f, 0), Now());
        _game.World.Picture.QualityLevel = 2;
        TOOL_LowEndSimulator.SetPreset(TOOL_LowEndSimulator.Preset.Low);
        // From Low it takes two steps to be back at Off; the tuple runs both from left to right
        // and the second result counts.
        Assert.Equal(TOOL_LowEndSimulator.Preset.Off, (TOOL_LowEndSimulator.CyclePreset(), TOOL_LowEndSimulator.CyclePreset()).Item2);
        Assert.Equal((60, 1f, 0), Now());

        (int, float, int) Now() => (_game.World.Application.TargetFrameRate, _game.World.Picture.ResolutionScale, _game.World.Picture.QualityLevel);
    }

    private T Open<T>(CustomContentType type)
        where T : BaseCustomContent
    {
        T? opened = null;
        // Popups open from a queue, so the content arrives through the callback while the frames
        // below run. If it never opens, the result is null and the test fails on first use.
        PopupController.Instance!.EnqueueRequest(type, null, content => opened = (T)content);
        _game.RunSeconds(0.5f);
        return opened!;
    }
}
