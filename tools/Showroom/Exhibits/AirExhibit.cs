/*
 * Starts the game in an empty data folder, adds a bank of fog to its level and names steps that
 * show weathers, themes and a ride. Open prepares all this once; the steps act later on the world
 * it kept. Show changes theme and weather and lets them settle, while RideTo moves the bike on to
 * a place along z. It only rides forwards, so the steps from "before" to "behind" need their
 * order.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The first level in every weather, and in every theme, and a ride through a bank of fog in the evening sun.</summary>
public sealed class AirExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    /// <summary>Metres along the track to the middle of the bank.</summary>
    private const float Bank = 46f;

    private readonly BikeHands _hands = new();
    /// <summary>
    /// Set first thing in Open; the steps and RunFrame rely on it.
    /// </summary>
    private World _world = null!;

    public override string Description => "The first level in all weathers and themes, and a ride through a bank of fog.";

    /// <summary>
    /// Looked up anew each time, and null as long as there is no level or it has no bike.
    /// </summary>
    private static BikeController? Bike => LevelController.Instance?.PlayerBike;

    public override void Open(Host host)
    {
        _world = host.World;
        // Has to come before the game begins, so that it finds an empty folder and not the
        // player's own data.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(_world);
        // AddBank and the steps use the level and the atmosphere without checking for null, so
        // they have to wait for this.
        Await(() => Bike is not null && SceneController.Instance is { IsReady: true }, RunFrame);
        AddBank();

        Step("clear", () => Show(Theme.Forest, Weather.Clear));
        Step("rain", () => Show(Theme.Forest, Weather.Rain));
        Step("snow", () => Show(Theme.Tundra, Weather.Snow));
        Step("sand", () => Show(Theme.Dunes, Weather.Sand));
        Step("fog", () => Show(Theme.Forest, Weather.Fog));
        Step("dense_fog", () => Show(Theme.Forest, Weather.DenseFog));
        // Leaves out the first value of the enum. Each step keeps its own theme and is named after
        // it, such as "theme_tundra".
        foreach (Theme theme in Enum.GetValues<Theme>()[1..]) Step($"theme_{theme}".ToLowerInvariant(), () => Show(theme, Weather.Clear));
        // The box is 24 long around 46, so it covers 34 to 58. The four rides end at 34, 40, 54
        // and 86: at its near edge, twice within it, and well behind it.
        Step("before", () => RideTo(Bank - 12f));
        Step("entering", () => RideTo(Bank - 6f));
        Step("inside", () => RideTo(Bank + 8f));
        Step("behind", () => RideTo(Bank + 40f));
        Step("challenge", AddDenseFog);
    }

    /// <summary>Lets what is still in the air from before drift away.</summary>
    private void Show(Theme theme, Weather weather)
    {
        WeatherController.SetCurrentDefaultWeather(new WeatherController.WeatherData(weather, intensity: 1f));
        AtmosphereManager.Instance!.SetTheme(theme, weather);
        // 600 frames of 1/60 second are ten seconds of the game.
        for (int i = 0; i < 600; i++) _world.RunFrame(FrameTime);
    }

    /// <summary>The fog that a challenge lays over a whole level.</summary>
    private void AddDenseFog()
    {
        Show(Theme.Forest, Weather.DenseFog);
        var fog = new FogZone();
        fog.Instantiate(new DenseFogChallenge.FogZoneParameters());
        LevelController.Instance!.MetaData!.Object.Children.Add(new SceneObject("fog") { Components = { fog } });
    }

    private void AddBank()
    {
        var fog = new FogZone { fogColor = Colour.FromHex("#F0B08C"), startDistance = 6f, endDistance = 45f };
        var evening = new LightZone { lightColor = Colour.FromHex("#FF9A5C"), intensity = 2.2f, lightAngle = new Vector3(16f, 215f, 0f) };
        // A trigger only notices the bike and doesn't stop it. With its middle at height 4 the box
        // reaches from -6 to 14, so that bumps and jumps stay inside.
        var room = new BoxCollider { IsTrigger = true, Size = new Vector3(10f, 20f, 24f) };
        SceneObject bank = LevelController.Instance!.MetaData!.Object;
        bank.Children.Add(new SceneObject("bank") { Components = { room, fog, evening }, Transform = { LocalPosition = new Vector3(0f, 4f, Bank) } });
    }

    /// <summary>
    /// Gives up after 600 frames, ten seconds of the game, so a bike that is stuck can't hang the
    /// step; the caller isn't told. A bike that is already past z doesn't ride at all.
    /// </summary>
    private void RideTo(float z)
    {
        _hands.Move = 1f;
        for (int left = 600; left > 0 && Bike is { } bike && bike.Position.Z < z; left--)
        {
            bike.Controls = _hands;
            _world.RunFrame(FrameTime);
        }

        // Lets go, so that the frames of later steps don't drive the bike on.
        _hands.Move = 0f;
    }

    /// <summary>Other threads read the level meanwhile.</summary>
    private void RunFrame()
    {
        _world.RunFrame(FrameTime);
        // Leaves those threads some time between frames. Only the wait in Open needs this; the
        // steps run the world's frames without a pause.
        Thread.Sleep(1);
    }
}
