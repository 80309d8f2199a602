/*
 * Puts a bike into and out of trigger boxes and reads what the picture's Atmosphere, the sun and
 * the weather event then show. The controllers of fog, light, weather and sky are reached through
 * static calls, so the constructor gives them known defaults before the run starts. Some tests go
 * through zones in the scene, others call FogController directly to get at its order of rules. Fog
 * distances are not seen as they are put in: by the expected values, start gains 6 and the span
 * doubles, so 10 to 110 is seen as 16 to 216.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Scenery.Surfaces;
using Korvalo.Game.Tests.Bikes;
using Xunit.Sdk;

namespace Korvalo.Game.Tests.Levels;

/// <summary>Fog, light and weather where a bike rides through their zones.</summary>
public sealed class AirTests : IDisposable
{
    private static readonly Colour Grey = new(0.5f, 0.5f, 0.5f);

    private readonly RideStage _stage = new();
    private readonly Sun _sun = new();
    private readonly Material _night = MakeSky(Colour.Black);
    private readonly List<string> _weathers = [];

    public AirTests()
    {
        _stage.Game.Add(_sun);
        _stage.Game.Add(new AtmosphereManager { gameLight = _sun });
        CameraEvents.WeatherChanged += NoteWeather;
        FogController.SetCurrentDefaultFog(MakeFog(Colour.Black, 10f, 110f));
        LightController.SetCurrentDefaultLight(new(Colour.White, 2f, new Vector3(50f, 90f, 0f), true, true, true, shadowStrength: 0.9f));
        WeatherController.SetCurrentDefaultWeather(new(Weather.Rain, 1f));
        SkyController.SetDefault(_night);
        // Setting the default weather may already have been noted; the tests count only what comes
        // after it.
        _weathers.Clear();
        _stage.Run.StartTheGame();
    }

    private Atmosphere Air => _stage.Game.World.Picture.Atmosphere;

    public void Dispose()
    {
        CameraEvents.WeatherChanged -= NoteWeather;
        _stage.Dispose();
    }

    /// <summary>
    /// Follows one crossing with its blends: halfway in, fully in, and out again. The zones are
    /// given no time of their own, and the numbers fit a blend of one second.
    /// </summary>
    [Fact]
    public void AZoneHoldsWhileTheBikeIsInIt()
    {
        SceneObject place = AddPlace(20f, new FogZone { fogColor = Colour.White, startDistance = 0f, endDistance = 10f }, new LightZone(),
            new WeatherZone { weather = Weather.Snow, intensity = 0.5f }, new SkyZone { Sky = MakeSky(Colour.White) });
        PutBikeAt(20f);
        RunUntilItBegins();
        _stage.Game.RunSeconds(0.5f);
        // Halfway from black to white is 0.5, and the sun is halfway from 2 to 1 at 1.5. The
        // tolerance leaves room for the frames between entering and the first weather notice.
        Assert.Equal(0.5f, Air.FogColour.R, 0.02f);
        Assert.Equal(Air.FogColour, _stage.Camera.Object.Get<Camera>()!.Background);
        Assert.Equal(0.5f, Air.Sky.GetColour("_Zenith").R, 0.02f);
        Assert.Equal(1.5f, _sun.Intensity, 0.02f);
        Assert.True(Vector3.Distance(_sun.Transform.Forward, Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(new Vector3(80f, 90f, 0f)))) < 0.05f);
        Assert.Equal(0.9f, _sun.ShadowStrength);

        _stage.Game.RunSeconds(1f);
        // 0 to 10 is seen as 6 to 26; the exact comparison shows that the blend ends on its target
        // instead of only nearing it.
        Assert.Equal((6f, 26f), (Air.FogStart, Air.FogEnd));
        PutBikeAt(60f);
        _stage.Game.RunSeconds(1.2f);
        Assert.Equal((Colour.Black, 16f, 216f, 2f), (Air.FogColour, Air.FogStart, Air.FogEnd, _sun.Intensity));
        Assert.Equal(["Snow 0.5", "Rain 1"], _weathers);
        Assert.Same(_night, Air.Sky);
        Assert.True(place.IsActive);
    }

    /// <summary>Rain that falls a million times as fast takes all the time there is, and rain that falls backwards never ends.</summary>
    [Theory]
    [InlineData(1e8f, "Snow 100")]
    [InlineData(-1f, "Snow 0")]
    public void NoWeatherStopsTheGame(float intensity, string weather)
    {
        // Intensity is held between 0 and 100 before the event goes out, which is why 1e8 is noted
        // as 100 and -1 as 0.
        AddPlace(0f, new WeatherZone { weather = Weather.Snow, intensity = intensity });
        PutBikeAt(0f);
        RunUntilItBegins();
        Assert.Equal([weather], _weathers);
    }

    [Fact]
    public void ZonesComeBackAfterARespawnOnlyWhereTheBikeIsInThem()
    {
        AddPlace(0f, new FogZone { startDistance = 0f, endDistance = 10f });
        PutBikeAt(0f);
        _stage.Game.RunSeconds(1.2f);
        Assert.Equal(26f, Air.FogEnd);

        _stage.Run.SetStartAsCheckpoint();
        _stage.Run.SetCheckpointButtonClicked();
        // Respawning puts the default back at once, without a blend. The zone then takes hold
        // again within two frames if the bike is in it.
        Assert.Equal(216f, Air.FogEnd);
        _stage.Game.RunFrames(2);
        Assert.Equal(26f, Air.FogEnd);

        // The wreck lies in the fog, but the player comes back elsewhere.
        PutBikeAt(60f);
        _stage.Game.RunFrames(3);
        _stage.Run.SetCheckpointNotReached();
        // The checkpoint is set while the bike stands at 60 m, and only then is the bike moved
        // back into the fog; the other way round it would come back inside the zone.
        _stage.Run.SetStartAsCheckpoint();
        PutBikeAt(0f);
        _stage.Game.RunSeconds(1.2f);
        Assert.Equal(26f, Air.FogEnd);
        _stage.Run.SetCheckpointButtonClicked();
        _stage.Game.RunFrames(5);
        Assert.Equal(216f, Air.FogEnd);
    }

    /// <summary>
    /// The first bike vanishes inside the zone without riding out of it, so the fog must not wait
    /// for an ordinary exit.
    /// </summary>
    [Fact]
    public void AnotherBikeLeavesTheAirOfTheOneBeforeIt()
    {
        AddPlace(0f, new FogZone { startDistance = 0f, endDistance = 10f, transitionTimeInSeconds = 0f });
        PutBikeAt(0f);
        _stage.Game.RunFrames(5);
        Assert.Equal(26f, Air.FogEnd);

        // As in a replay that turns to its other rider.
        _stage.Run.DestroyPlayerBike();
        _stage.Run.SpawnBike(new Vector3(0f, 0.8f, 60f), Quaternion.Identity, _stage.Run.MetaData!.Object, Common.Bike.Null);
        _stage.Game.RunFrames(5);
        Assert.Equal(216f, Air.FogEnd);
    }

    [Fact]
    public void AZoneOfTwoCollidersIsLeftWithTheLast()
    {
        SceneObject place = AddPlace(0f, new FogZone { endDistance = 11f, transitionTimeInSeconds = 0f });
        place.Components.Add(new BoxCollider { Size = new Vector3(10f), Centre = new Vector3(0f, 0f, 6f), IsTrigger = true });
        // The boxes reach from -5 to 5 and from 1 to 11, so the stops lie in the first, in both,
        // in the second only and beyond both. At 9 m the first has been left, yet the fog must
        // stay.
        foreach ((float at, float end) in new[] { (0f, 27f), (4f, 27f), (9f, 27f), (30f, 216f) })
        {
            PutBikeAt(at);
            _stage.Game.RunFrames(5);
            if (Air.FogEnd != end) throw new XunitException($"At {at} m one sees {Air.FogEnd} m far.");
        }
    }

    [Fact]
    public void TheZoneEnteredLastHoldsAndLeavingTakesItsOwnTime()
    {
        FogController.FogData slow = MakeFog(Colour.White, 10f, 30f, 2f), quick = MakeFog(Grey, 10f, 20f);
        FogController.OnFogZoneEntered(slow);
        _stage.Game.RunSeconds(1f);
        FogController.OnFogZoneEntered(quick);
        // Entering slow a second time while it is still held doesn't put it before quick, so grey
        // stays.
        FogController.OnFogZoneEntered(slow);
        _stage.Game.RunSeconds(1.5f);
        Assert.Equal(Grey, Air.FogColour);

        // A new level's air waits until the zone is left.
        FogController.SetCurrentDefaultFog(MakeFog(Colour.Black, 10f, 60f));
        Assert.Equal(Grey, Air.FogColour);
        FogController.OnFogZoneExited(slow);
        FogController.OnFogZoneExited(slow);
        _stage.Game.RunSeconds(2.1f);
        Assert.Equal(Grey, Air.FogColour);
        FogController.OnFogZoneExited(quick);
        // No frame runs in between: quick has a time of 0, so leaving it shows the waiting default
        // at once.
        Assert.Equal((Colour.Black, 116f), (Air.FogColour, Air.FogEnd));
    }

    [Fact]
    public void ZonesForTheWholeLevelChangeItsDefaultUntilTheyGo()
    {
        var near = new FogZone { runType = FogZone.RunType.OnStart, affectFogColor = false, startDistance = 5f, endDistance = 40f };
        var nearer = new FogZone { runType = FogZone.RunType.OnStart, fogColor = Grey, startDistance = 5f, endDistance = 15f };
        _stage.Game.Add(near);
        _stage.Game.RunFrames();
        // near leaves the colour alone, so black stays from the default, while 5 to 40 is seen as
        // 11 to 81.
        Assert.Equal((Colour.Black, 81f), (Air.FogColour, Air.FogEnd));
        _stage.Game.Add(nearer);
        _stage.Game.RunFrames();
        Assert.Equal((Grey, 31f), (Air.FogColour, Air.FogEnd));

        FogController.SetCurrentDefaultFog(MakeFog(Colour.White, 10f, 60f));
        Assert.Equal((Grey, 31f), (Air.FogColour, Air.FogEnd));
        nearer.Object.Destroy();
        _stage.Game.RunFrames();
        // With nearer gone, near's distances hold again over the new default, whose white shows
        // through.
        Assert.Equal((Colour.White, 81f), (Air.FogColour, Air.FogEnd));
        near.Object.Destroy();
        _stage.Game.RunFrames();
        Assert.Equal((16f, 116f), (Air.FogStart, Air.FogEnd));
    }

    [Fact]
    public void AStormBlendsFromWhatHoldsHere()
    {
        FogController.FogData storm = MakeFog(Colour.White, 0f, 10f);
        for (int i = 0; i < 3; i++)
        {
            FogController.RestoreDefault();
            // A quarter of the way from 16 to 6 is 13.5. The same result in three rounds shows
            // that RestoreDefault leaves nothing of the last override behind.
            FogController.OverrideCurrentFog(storm, 0.25f);
            Assert.Equal((0.25f, 13.5f), (Air.FogColour.R, Air.FogStart));
        }

        // Blended from the default again and not from the override before it, which would give
        // 0.25 + 0.5 * 0.75 = 0.625.
        FogController.OverrideCurrentFog(storm, 0.5f);
        Assert.Equal(0.5f, Air.FogColour.R);
        FogController.RestoreDefault();
        Assert.Equal(Colour.Black, Air.FogColour);
    }

    [Fact]
    public void APaintedSkyLooksTheSameWhereThePlayerComesBack()
    {
        var sky = new MeshRenderer { Material = new Material("layers") };
        _stage.Game.Add(sky);
        _stage.Game.Add(new SkyBoxOffset { OverrideSkyboxTransform = sky.Object });
        PutBikeAt(100f);
        _stage.Game.RunFrames(20);
        Assert.Equal(-0.1f, sky.Material.GetTiling("_MainTex").Z, 0.001f);
        _stage.Run.SetStartAsCheckpoint();
        _stage.Run.SetCheckpointButtonClicked();
        _stage.Game.RunFrames(20);
        Assert.Equal(-0.1f, sky.Material.GetTiling("_MainTex").Z, 0.001f);
    }

    private static Material MakeSky(Colour zenith)
    {
        var sky = new Material("sky");
        sky.Set("_Zenith", zenith);
        return sky;
    }

    private static FogController.FogData MakeFog(Colour colour, float start, float end, float time = 0f) => new(
        fogColor: colour, affectAmbient: false, skyColor: Grey, equatorColor: Grey, groundColor: Grey, lerpTime: time,
        startDistance: start, endDistance: end, affectFogColor: true);

    private SceneObject AddPlace(float z, params Component[] zones)
    {
        var place = new SceneObject("place") { Components = { new BoxCollider { Size = new Vector3(10f), IsTrigger = true } } };
        foreach (Component zone in zones) place.Components.Add(zone);
        place.Transform.Position = new Vector3(0f, 0f, z);
        return _stage.Game.Scene.Add(place);
    }

    private void PutBikeAt(float z)
    {
        _stage.Bike.Body.Position = new Vector3(0f, 0.8f, z);
        _stage.Bike.Body.Velocity = Vector3.Zero;
    }

    private void RunUntilItBegins() => _stage.Game.RunUntil(() => _weathers.Count > 0, mostSeconds: 1f);

    private void NoteWeather(WeatherController.WeatherData weather) => _weathers.Add($"{weather.Weather} {weather.Intensity}");
}
