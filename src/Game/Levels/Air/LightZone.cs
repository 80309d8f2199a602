using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Air;

/// <summary>Another sunlight for as long as the bike is in its trigger colliders.</summary>
public sealed class LightZone : BikeZone
{
    private const float Brightest = 1000f;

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
        generatedLightData = GetLightData();
        if (runType == RunType.OnStart) LightController.RegisterDefaultOverride(generatedLightData);
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        if (runType == RunType.OnStart && generatedLightData is not null) LightController.UnregisterDefaultOverride(generatedLightData);
        base.OnDestroyed();
    }

    protected override void Occupied() => LightController.OnLightZoneEntered(generatedLightData!);

    protected override void Vacated() => LightController.OnLightZoneExited(generatedLightData!);

    private LightController.LightData GetLightData()
    {
        var values = new SafeNumbers(this);
        var light = new LightController.LightData(
            lightColor: lightColor,
            intensity: values.Keep(nameof(intensity), intensity, 0f, Brightest),
            lightAngle: new Vector3(KeepAngle(lightAngle.X), KeepAngle(lightAngle.Y), KeepAngle(lightAngle.Z)),
            affectColor: affectLightColor,
            affectIntensity: affectLightIntensity,
            affectAngle: affectLightAngle,
            lerpTime: values.Keep(nameof(transitionTimeInSeconds), transitionTimeInSeconds, 0f, LongestTransition));
        values.Report();
        return light;

        float KeepAngle(float degrees) => values.Keep(nameof(lightAngle), degrees, -36000f, 36000f);
    }

    public enum RunType
    {
        /// <summary>Holds while the bike is inside.</summary>
        OnTrigger = 0,

        /// <summary>Holds in the whole level, too, for as long as the zone is there.</summary>
        OnStart = 1,
    }
}
