using Korvalo.Engine.Maths;
using Korvalo.Game.Challenges;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Air;

/// <summary>Another air for as long as the bike is in its trigger colliders.</summary>
public sealed class FogZone : BikeZone
{
    /// <summary>In metres.</summary>
    private const float LargestDistance = 1e6f;

    public RunType runType;

    /// <summary>Off, the fog keeps its colour and only its distances change.</summary>
    public bool affectFogColor = true;

    public Colour fogColor = Colour.White;

    /// <summary>In metres, where the bike is 5 to 8 m away: no fog before.</summary>
    public float startDistance = 1f;

    /// <summary>In metres: hardly anything is seen beyond.</summary>
    public float endDistance = 200f;

    public float transitionTimeInSeconds = 1f;

    /// <summary>The light from all around follows, too.</summary>
    public bool affectAmbientLight;

    public Colour skyColor = Colour.White;
    public Colour equatorColor = Colour.White;
    public Colour groundColor = Colour.White;

    private FogController.FogData? generatedFogData;

    /// <summary>Makes it hold in the whole level, with the values of a challenge. To be called before it starts.</summary>
    public void Instantiate(DenseFogChallenge.FogZoneParameters parameters)
    {
        runType = RunType.OnStart;
        affectFogColor = parameters.affectFogColor;
        fogColor = parameters.fogColor;
        startDistance = parameters.startDistance;
        endDistance = parameters.endDistance;
        transitionTimeInSeconds = parameters.transitionTimeInSeconds;
        affectAmbientLight = parameters.affectAmbientLight;
        skyColor = parameters.skyColor;
        equatorColor = parameters.equatorColor;
        groundColor = parameters.groundColor;
    }

    protected override void OnStart()
    {
        generatedFogData = GetFogData();
        if (runType == RunType.OnStart) FogController.RegisterDefaultOverride(generatedFogData);
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        if (runType == RunType.OnStart && generatedFogData is not null) FogController.UnregisterDefaultOverride(generatedFogData);
        base.OnDestroyed();
    }

    protected override void Occupied() => FogController.OnFogZoneEntered(generatedFogData!);

    protected override void Vacated() => FogController.OnFogZoneExited(generatedFogData!);

    private FogController.FogData GetFogData()
    {
        var values = new SafeNumbers(this);
        var fog = new FogController.FogData(
            fogColor: fogColor,
            affectAmbient: affectAmbientLight,
            skyColor: skyColor,
            equatorColor: equatorColor,
            groundColor: groundColor,
            lerpTime: values.Keep(nameof(transitionTimeInSeconds), transitionTimeInSeconds, 0f, LongestTransition),
            startDistance: values.Keep(nameof(startDistance), startDistance, -LargestDistance, LargestDistance),
            endDistance: values.Keep(nameof(endDistance), endDistance, -LargestDistance, LargestDistance),
            affectFogColor: affectFogColor);
        values.Report();
        return fog;
    }

    public enum RunType
    {
        /// <summary>Holds while the bike is inside.</summary>
        OnTrigger = 0,

        /// <summary>Holds in the whole level, too, for as long as the zone is there.</summary>
        OnStart = 1,
    }
}
