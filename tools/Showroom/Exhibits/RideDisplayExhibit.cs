/*
 * Builds the riding display over a sample land without a real ride and feeds it fixed values. Open
 * places the parts on one canvas, sets clock, progress and buttons by hand, and registers steps
 * for the collected box and the tricks. The trick steps go through Do, which shares one combo and
 * one notification among them until "land" reports the landing.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What riders see besides the ride: clock, way, tricks, and the controls for thumbs.</summary>
public sealed class RideDisplayExhibit : Exhibit
{
    /// <summary>
    /// Kept across steps: "combo" adds its two tricks to whatever "flip" and "wheelie" have left
    /// here.
    /// </summary>
    private readonly TrickCombo _combo = new();
    private readonly TrickNotificationUI _tricks = new();

    public override string Description => "The display of a ride: clock, way, tricks and controls for thumbs.";

    public override void Open(Host host)
    {
        var clock = new RideClock { Place = Place.Top(26f, RideClock.Width, RideClock.Height) };
        var way = new LevelProgressSliderHandler { Place = Place.Top(138f, 620f, 18f) };
        var boxes = new SecretCollectibleEffectUI { Place = Place.TopLeft(40f, 30f, 420f, 160f) };
        var gas = new GameOnUIButton("Gas", 1.5f) { Place = Place.BottomRight(60f, 0f, 264f, 264f) };
        var brake = new GameOnUIButton("Brake", 1f) { Place = Place.BottomRight(392f, 42f, 176f, 176f) };
        var display = new LayoutBox { Children = { clock, way, boxes, gas, brake, _tricks } };
        host.World.Scenes.Create("ride").Add(new Canvas("ride") { Children = { new Screens.SampleLand(), display } });
        clock.Show(27.84f);
        way.SetPlayerSliderPercent(0.38f);
        way.SetOpponenSlideActivity(true, LevelProgressSliderHandler.SliderMode.Bike);
        // The opponent stands at 0.61 against the player's 0.38, so the two marks are clearly
        // apart.
        way.SetOpponenSliderPercent(0.61f);
        gas.TogglePressEvent(true);
        boxes.SetFound("1/3");
        Step("box", boxes.RunReward);
        Step("flip", () => Do(1f, TrickTypes.BACKFLIP));
        Step("wheelie", () => Do(12f, TrickTypes.WHEELIE));
        Step("combo", () =>
        {
            Do(1f, TrickTypes.FRONTFLIP);
            Do(62f, TrickTypes.STOPPIE);
        });
        Step("land", () => _tricks.OnLanding());
    }

    /// <summary>
    /// The trick goes into the combo first, because the notification is handed the combo together
    /// with the newest type and should find it there.
    /// </summary>
    private void Do(float amount, TrickTypes type)
    {
        _combo.Add(amount, type);
        _tricks.OnTrickAdded(_combo, type);
    }
}
