using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Levels.Air;

/// <summary>The sky over the level that is being played, and another where the player is in a <see cref="SkyZone"/>.</summary>
public static partial class SkyController
{
    private static ZoneController zoneController = new();

    /// <summary>Called by each new level controller.</summary>
    public static void Init()
    {
        zoneController = new ZoneController();
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated -= OnLevelReseted;
        run.OnCheckpointActivated += OnLevelReseted;
    }

    /// <summary>Sets what holds outside all zones.</summary>
    public static void SetDefault(Material sky) => zoneController.SetDefault(new SkyData(sky, lerpTime: 0f), new SkyData(sky, lerpTime: 0f));

    /// <summary>The level is left or begun anew, or the player is back at a checkpoint: nobody is in any zone.</summary>
    public static void OnLevelReseted()
    {
        zoneController.Reset();
        zoneController.ApplyActiveZone();
    }

    public static void OnSkyZoneEntered(SkyData sky) => zoneController.ZoneEntered(sky);

    public static void OnSkyZoneExited(SkyData sky) => zoneController.ZoneExited(sky);
}
