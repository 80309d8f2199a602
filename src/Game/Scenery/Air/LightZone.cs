/*
 * Hands LightController one set of light data, built at start from the public fields. With
 * RunType.OnStart it is registered as a default override until the zone is destroyed. Whatever the
 * run type, Occupied and Vacated also report the same data as the zone is entered and left.
 */
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Air;

/// <summary>Another sunlight for as long as the bike is in its trigger colliders.</summary>
public sealed partial class LightZone : BikeZone
{
    public RunType runType;
    public bool affectLightColor = true;
    public Colour lightColor = Colour.White;
    public bool affectLightIntensity = true;

    /// <summary>The sun of a clear day is about 2.</summary>
    public float intensity = 1f;

    public bool affectLightAngle = true;

    /// <summary>In degrees about x, y and z.</summary>
    public Vector3 lightAngle = new(110f, 90f, 0f);

    public float transitionTimeInSeconds = 1f;

    private LightController.LightData? generatedLightData;

    protected override void OnStart()
    {
        // Comes before base.OnStart, so the data is there for anything the base sets off. Later
        // changes to the public fields don't reach it.
        generatedLightData = GetLightData();
        if (runType == RunType.OnStart) LightController.RegisterDefaultOverride(generatedLightData);
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        // Null means that OnStart never ran, so nothing was registered. runType is read again here
        // and must not change in between, or the two calls no longer pair up.
        if (runType == RunType.OnStart && generatedLightData is not null) LightController.UnregisterDefaultOverride(generatedLightData);
        base.OnDestroyed();
    }

    protected override void Occupied() => LightController.OnLightZoneEntered(generatedLightData!);

    protected override void Vacated() => LightController.OnLightZoneExited(generatedLightData!);

    private LightController.LightData GetLightData() => new(
        lightColor: lightColor,
        intensity: intensity,
        lightAngle: lightAngle,
        affectColor: affectLightColor,
        affectIntensity: affectLightIntensity,
        affectAngle: affectLightAngle,
        lerpTime: transitionTimeInSeconds);
}
