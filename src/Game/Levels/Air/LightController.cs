namespace Korvalo.Game.Levels.Air;

/// <summary>
/// The light of the sun in the level that is being played: that of its theme, changed by zones that hold in the whole level, and
/// another where the player is in a <see cref="LightZone"/>.
/// </summary>
public static partial class LightController
{
    private static ZoneController zoneController = new();

    /// <summary>What the sun shows now, once there is a default.</summary>
    public static LightData? CurrentLight => zoneController.CurrentData as LightData;

    /// <summary>Called by each new level controller.</summary>
    public static void Init()
    {
        zoneController = new ZoneController();
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated -= OnLevelReseted;
        run.OnCheckpointActivated += OnLevelReseted;
    }

    /// <summary>Sets what holds outside all zones. The record belongs to the light from now on.</summary>
    public static void SetCurrentDefaultLight(LightData lightData)
    {
        zoneController.SetDefault(lightData, lightData.Copy());
    }

    /// <summary>Changes the default, and that of later levels until it is taken back.</summary>
    public static void RegisterDefaultOverride(LightData lightData) => zoneController.RegisterDefaultOverride(lightData);

    public static void OverrideDefaultValues(LightData lightData) => zoneController.OverrideDefault(lightData);

    /// <summary>What it changed stays until the next level sets a new default.</summary>
    public static void UnregisterDefaultOverride(LightData lightData) => zoneController.UnregisterDefaultOverride(lightData);

    /// <summary>The player is back at a checkpoint, and in no zone yet.</summary>
    public static void OnLevelReseted()
    {
        zoneController.Reset();
        SetToCurrentDefault();
    }

    /// <summary>Nobody is in any zone any more. The light stays until the next level.</summary>
    public static void ClearZones() => zoneController.Reset();

    public static void OnLightZoneEntered(LightData lightData) => zoneController.ZoneEntered(lightData);

    public static void OnLightZoneExited(LightData lightData) => zoneController.ZoneExited(lightData);

    private static void SetToCurrentDefault() => zoneController.ApplyActiveZone();
}
