/*
 * Checks when adverts may be shown between runs, who is rewarded for a chosen advert, and how the
 * game's own postcards take turns. The constructor sets up a small game and puts a test client
 * behind the static AdManager, and each test then calls Init itself, because the age treatment and
 * a failing start are part of what is tested. Time passes only as the test game runs its frames or
 * seconds, so waits are exact. ShowBetween and Watch play one advert from request to closing and
 * return what came of it.
 */
using Korvalo.Engine.Input;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Adverts;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Tests.Online;

public sealed class AdvertTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly TestAdverts _adverts = new();

    public AdvertTests()
    {
        _game.Add(new LocalDataManager());
        _game.Add(new LevelDataManager());
        _game.RunFrames(3);
        // Three levels with stars are enough for adverts between runs. The test for beginners cuts
        // this to two, and then none are ready.
        LocalDataManager.Instance!.LevelStars = [1, 2, 3];
        AdManager.Client = _adverts;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AdvertsBetweenRunsKeepTheirDistanceFromEachOtherAndFromThoseThatWereChosen()
    {
        // The first advert sets the clock to 0 and the chosen one closes at 15 seconds. At 230
        // seconds the next is still refused, and at 241 it comes. Without a chosen one in the
        // wait, 151 seconds are enough, as the loop below shows.
        AdManager.Init();
        Assert.Equal("GameStart_MainLevels", ShowBetween(GameType.SinglePlayer));
        _game.RunSeconds(10f);
        Watch(seconds: 5f, isRewarded: true);
        _game.RunSeconds(215f);
        Assert.Null(ShowBetween(GameType.League));
        _game.RunSeconds(11f);
        Assert.Equal("GameEnd_League", ShowBetween(GameType.League));

        // One that was due long ago comes 90 seconds after a chosen one.
        _game.RunSeconds(400f);
        Watch(seconds: 1f, isRewarded: true);
        _game.RunSeconds(88f);
        Assert.Null(ShowBetween(GameType.Event));
        _game.RunSeconds(2f);
        Assert.Equal("GameStart_Event", ShowBetween(GameType.Event));

        // Three have been shown so far, and seven more make ten. The eleventh is refused although
        // its 151 seconds have passed, so it is the number that stops it and not the time.
        for (int i = 3; i < 10; i++)
        {
            _game.RunSeconds(151f);
            Assert.NotNull(ShowBetween(GameType.Challenges));
        }

        _game.RunSeconds(151f);
        Assert.Null(ShowBetween(GameType.Challenges));
    }

    /// <summary>
    /// The client's reward counts whenever it comes. Without it, 15 seconds of watching earn
    /// nothing, while 25 seconds earn the reward on closing, which is why "complete" then follows
    /// "closed". The last row has both reasons at once and must still pay only once.
    /// </summary>
    [Theory]
    [InlineData(5f, true, "complete closed")]
    [InlineData(15f, false, "closed")]
    [InlineData(25f, false, "closed complete")]
    [InlineData(25f, true, "complete closed")]
    public void WhoeverWatchesAnAdvertIsRewardedOnce(float seconds, bool isRewarded, string expected)
    {
        AdManager.Init();
        Assert.Equal(expected, string.Join(' ', Watch(seconds, isRewarded)));
        Assert.True(AdManager.IsAdAvailable(AdManager.AdType.testdrive));
    }

    /// <summary>
    /// The first list is filled by callbacks that outlive their advert. The reward of the second
    /// advert must not reach them, so the list is looked at only after both are over.
    /// </summary>
    [Fact]
    public void ALateRewardGoesToNobodyElse()
    {
        AdManager.Init();
        List<string> first = Watch(seconds: 1f, isRewarded: false);
        Watch(seconds: 1f, isRewarded: true);
        Assert.Equal(["closed"], first);
    }

    [Fact]
    public void AFailedStartIsTriedAgainAndBeginnersSeeNothingBetweenRuns()
    {
        _adverts.CanStart = false;
        AdManager.Init(new AdAgeTreatment(IsUnder13: true, IsMinor: true, PersonalizedAdsAllowed: false));
        Assert.False(AdManager.IsAdAvailable(AdManager.AdType.skip_level));

        LocalDataManager.Instance!.LevelStars = [1, 2];
        _adverts.CanStart = true;
        // Nothing has called Init again. The request itself starts the client once more, and the
        // age treatment given to the failed Init still holds.
        AdManager.TryToShowRewarded(AdManager.AdType.skip_level, null, null);
        Assert.Equal((true, true, false), (_adverts.IsForChildren, AdManager.IsAdAvailable(AdManager.AdType.skip_level), _adverts.Between.IsReady));
        Assert.Null(ShowBetween(GameType.SinglePlayer));
    }

    [Fact]
    public void AnotherPostcardComesAfterEachAndIsAnnounced()
    {
        LevelThemeSO.ThemeInfo[] lands = [.. new[] { Theme.Forest, Theme.Canyon }.Select(static land => new LevelThemeSO.ThemeInfo { Theme = land, ThemeName = $"{land}", ThemeSprite = new Texture($"{land}", 1, 1, new byte[4]) })];
        _game.Add(new HouseAdverts { LevelThemeSO = new LevelThemeSO { ThemeInfos = [.. lands] } });
        AdManager.Init();
        _game.RunFrames(2);
        Assert.Equal((true, false), (AdManager.IsAdAvailable(AdManager.AdType.testdrive), AdManager.IsAdAvailable(AdManager.AdType.league_double_reward)));
        int paid = 0, loaded = 0;
        // Counting begins after the first postcard is ready, so the 1 expected below is the one
        // that follows it. The event is static, and the handler has to be taken off again.
        AdManager.AdLoaded += Count;
        AdManager.TryToShowRewarded(AdManager.AdType.testdrive, () => paid++, null);
        string first = Shown();
        _game.RunSeconds(5.1f);
        Assert.Equal((1, 1), (paid, loaded));
        AdManager.AdLoaded -= Count;
        AdManager.TryToShowRewarded(AdManager.AdType.testdrive, null, null);
        Assert.NotEqual(first, Shown());

        void Count() => loaded++;

        // Single throws unless exactly one label bears the name of a land, so this also checks
        // that one postcard is on show and no more.
        string Shown() => _game.World.Scenes.GetAll<Label>().Select(static label => label.Text).Single(text => lands.Any(land => land.ThemeName == text));
    }

    [Fact]
    public void WhoPressesAsAPostcardEndsDoesNotMeanTheScreenBelow()
    {
        _game.Add(new HouseAdverts { LevelThemeSO = new LevelThemeSO { ThemeInfos = [new() { Theme = Theme.Forest, ThemeSprite = new Texture("Forest", 1, 1, new byte[4]) }] } });
        var keys = new Keyboard();
        _game.World.Input.Add(keys);
        int heard = 0;
        _game.Add(new InputManager()).Decline += () => heard++;
        AdManager.Init();
        _game.RunFrames(2);
        AdManager.TryToShowRewarded(AdManager.AdType.testdrive, null, null);
        _game.RunSeconds(5.1f);
        // The postcard has just ended after 5.1 seconds. The first press of Escape is swallowed,
        // and the second, half a second later, reaches the screen below.
        foreach (int expected in (ReadOnlySpan<int>)[0, 1])
        {
            _game.Press(keys[Key.Escape], heldFrames: 1, secondsAfter: 0.5f);
            Assert.Equal(expected, heard);
        }
    }

    /// <summary>
    /// Returns the place under which the advert was shown, or null if the request added none to the
    /// list. A shown advert is closed at once, and AdManager has to count as busy until then and no
    /// longer.
    /// </summary>
    private string? ShowBetween(GameType type)
    {
        int before = _adverts.Between.Places.Count;
        AdManager.TryToShowInterstitial(type, isRestart: false);
        if (_adverts.Between.Places.Count == before) return null;
        Assert.True(AdManager.IsTryingToShowInterstitialAd);
        _adverts.Between.Close();
        Assert.False(AdManager.IsTryingToShowInterstitialAd);
        return _adverts.Between.Places[^1];
    }

    /// <summary>
    /// The list is returned after closing, but the callbacks keep hold of it, so a late call would
    /// still show up in it.
    /// </summary>
    private List<string> Watch(float seconds, bool isRewarded)
    {
        List<string> heard = [];
        AdManager.TryToShowRewarded(AdManager.AdType.testdrive, () => heard.Add("complete"), () => heard.Add("closed"));
        _game.RunSeconds(seconds);
        if (isRewarded) _adverts.Chosen.Reward();
        _adverts.Chosen.Close();
        return heard;
    }
}
