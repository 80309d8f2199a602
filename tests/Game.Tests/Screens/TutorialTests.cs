/*
 * Checks the light that points a player to the upgrade button. UpgradeTutorial decides whether it
 * is due, and TutorialSpotlight raises the button it is given and shows the overlay. The
 * constructor puts a single button on a canvas, and the tutorial gets it through a function, so
 * tests can hide it or destroy it at will.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Tutorials;
using Korvalo.Game.Tests.Data;

namespace Korvalo.Game.Tests.Screens;

public sealed class TutorialTests : IDisposable
{
    private readonly PlayersGame _player = new(string.Join(' ', Enumerable.Range(100, 14)), "");
    private readonly GenericButton _button = new("Upgrade") { Place = Place.Centre(300f, 100f) };
    private readonly TutorialSpotlight _light;
    private readonly UpgradeTutorial _tutorial;

    public TutorialTests()
    {
        _player.Game.Scene.Add(new Canvas("garage") { Children = { _button } });
        _light = _player.Game.Add(new TutorialSpotlight());
        _tutorial = new UpgradeTutorial(() => _button);
        _player.Game.RunFrames();
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The light needs level 12 completed, a bike that is not upgraded yet and a button that can be
    /// seen. Each of the other rows breaks just one of these.
    /// </summary>
    [Theory]
    [InlineData(12, false, true, true)]
    [InlineData(11, false, true, false)]
    [InlineData(12, true, true, false)]
    [InlineData(12, false, false, false)]
    public void UpgradesAreLitForWhoHasNotFoundThemUntilTheLightIsFollowed(int levels, bool isUpgraded, bool isSeen, bool isShown)
    {
        LevelDataManager.Instance!.CompleteLevetAt(levels);
        if (isUpgraded) BikeDataManager.Instance!.UpgradeBikeToStage(Bike.Motocross, 1);
        _button.IsActiveItself = isSeen;
        Assert.Equal((isShown, isShown), (_tutorial.TryShow(), _light.IsShowing));
        // Trying with an upgraded bike marks the tutorial as seen, but merely showing the light
        // does not.
        Assert.Equal(isUpgraded, LocalDataManager.Instance!.UpgradeTutorialHasBeenSeen);
        _light.Dismiss();
        // Dismissing is not following, so a light that was due is due again.
        Assert.Equal(isShown, _tutorial.TryShow());
    }

    [Fact]
    public void WhoFollowsItReadsWhyAndThenGoesOn()
    {
        LevelDataManager.Instance!.CompleteLevetAt(12);
        _tutorial.TryShow();
        // A sorting order of its own lifts the button while it is lit; it has to be null again
        // afterwards.
        Assert.NotNull(_button.SortingOrder);
        _tutorial.OnUpgradeViewOpened();
        _button.IsActiveItself = false;
        _player.Game.RunFrames(3);
        Assert.Null(_button.SortingOrder);
        TutorialOverlayUI overlay = _light.Object.GetInChildren<TutorialOverlayUI>()!;
        Press();
        // The overlay needs two presses: the first must leave it open, and the second, 2.6 seconds
        // later, closes it.
        _player.Game.RunSeconds(2.6f);
        Press();
        Assert.True(overlay.IsDestroyed);
        Assert.False(_light.IsShowing);
        // With the button visible again, only the finished tutorial can be the reason for the
        // refusal.
        _button.IsActiveItself = true;
        Assert.False(_tutorial.TryShow());

        void Press()
        {
            Assert.False(overlay.IsDestroyed);
            overlay.Press();
            _player.Game.RunFrames();
        }
    }

    [Fact]
    public void TheLightGoesWithWhatItShows()
    {
        _light.Show(_button);
        _player.Game.RunFrames();
        _button.Destroy();
        _player.Game.RunFrames(2);
        Assert.False(_light.IsShowing);
    }
}
