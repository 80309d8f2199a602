/*
 * Covers the level in fog by two means: the weather, and a generated fog zone that takes the place
 * of the level's own zones. Starting sets the weather at once and again after each level load,
 * while the zone is made when a bike is set or the game starts, whichever comes first. Ending
 * restores the weather only; the zones are put back in OnLevelDestroyed.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Game.Challenges;

/// <summary>One sees no farther than to the next jump.</summary>
public sealed class DenseFogChallenge : LevelChallenge
{
    private readonly List<SceneObject> _disabledZones = [];
    private SceneObject? _createdZone;
    private Weather _originalWeather;

    public override LevelChallengeType Type => LevelChallengeType.DenseFog;

    /// <summary>
    /// Just the defaults: fog from 0 to 15 m, no transition, and neither fog colour nor ambient
    /// light affected.
    /// </summary>
    private static FogZoneParameters Parameters => new();

    public override void OnLevelDestroyed()
    {
        _createdZone.OrNull()?.Destroy();
        _createdZone = null;
        foreach (SceneObject zone in _disabledZones)
        {
            // A zone may have been destroyed along with the level before this runs, so only living
            // ones are switched on again.
            if (zone.IsAlive()) zone.IsActiveItself = true;
        }

        _disabledZones.Clear();
    }

    protected override void OnStarted()
    {
        if (Run is not { } run) return;
        // Kept for OnEnded, with Clear standing in when the run has no level data yet.
        _originalWeather = run.MetaData?.Weather ?? Weather.Clear;
        run.OnGameStarted += CreateFogZone;
        run.OnPlayerBikeSet += CreateFogZone;
        run.OnLevelLoaded += BringFog;
        BringFog();
    }

    protected override void OnEnded()
    {
        if (Run is not { } run) return;
        run.OnGameStarted -= CreateFogZone;
        run.OnPlayerBikeSet -= CreateFogZone;
        run.OnLevelLoaded -= BringFog;
        SetWeather(_originalWeather);
    }

    private static void SetWeather(Weather weather)
    {
        // The default weather is set even without a level; only the theme needs one.
        WeatherController.SetCurrentDefaultWeather(new WeatherController.WeatherData(weather, 1f));
        if (Run?.MetaData is { } level) AtmosphereManager.Instance?.SetTheme(level.Theme, weather);
    }

    private static void BringFog() => SetWeather(Weather.DenseFog);

    private void CreateFogZone()
    {
        // Two events lead here, and the living zone stops the second from making another. Once it
        // is destroyed, the next event makes a new one.
        if (_createdZone.IsAlive() || Run?.MetaData is not { } level) return;
        // Both searches come before the new zone joins the same level object, or it would be found
        // and switched off too.
        SwitchOff(level.Object.GetAllInChildren<FogZone>());
        SwitchOff(level.Object.GetAllInChildren<WeatherZone>());
        var zone = new FogZone();
        zone.Instantiate(Parameters);
        _createdZone = new SceneObject("ChallengeFogZone") { IsGenerated = true, Components = { zone } };
        level.Object.Children.Add(_createdZone);
    }

    private void SwitchOff(IEnumerable<BikeZone> zones)
    {
        foreach (BikeZone zone in zones)
        {
            _disabledZones.Add(zone.Object);
            zone.Object.IsActiveItself = false;
        }
    }

    /// <summary>The fog that lies over the whole level, as a fog zone has it.</summary>
    public sealed class FogZoneParameters
    {
        public bool affectFogColor;
        public Colour fogColor;

        /// <summary>In metres, where the bike is 5 to 8 m away.</summary>
        public float startDistance;

        public float endDistance = 15f;
        public float transitionTimeInSeconds;
        public bool affectAmbientLight;
        public Colour skyColor;
        public Colour equatorColor;
        public Colour groundColor;
    }
}
