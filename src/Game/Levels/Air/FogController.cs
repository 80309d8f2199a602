using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Levels.Air;

/// <summary>
/// The air in the level that is being played: that of its theme, changed by zones that last as long as the level, and others
/// where the player is in a <see cref="FogZone"/>.
/// </summary>
public static partial class FogController
{
    /// <summary>How much farther from the bike the eye is than distances of fog count on, in metres.</summary>
    private const float EyeDistance = 6f;

    private static ZoneController zoneController = new();

    /// <summary>The default as it was given, before anything was merged into it.</summary>
    private static FogData? baseFogData;

    /// <summary>Called by each new level controller.</summary>
    public static void Init()
    {
        zoneController = new ZoneController();
        baseFogData = null;
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated -= OnLevelReseted;
        run.OnCheckpointActivated += OnLevelReseted;
    }

    /// <summary>
    /// Shows fog of which is said where it begins and where it hides everything. These distances count on an eye that is 5 m from
    /// a bike that stands and 8 m from a fast one, and on fog that grows evenly between the two. The game's eye stands farther
    /// away. Its air thickens quickly at first and then ever slower, which gives the pictures their depth; so that one sees as far
    /// on average, it ends at twice the distance.
    /// </summary>
    public static void ShowDistances(Atmosphere air, float start, float end)
    {
        air.FogStart = start + EyeDistance;
        air.FogEnd = air.FogStart + 2f * (end - start);
    }

    /// <summary>Sets what holds outside all zones. The record belongs to the fog from now on.</summary>
    public static void SetCurrentDefaultFog(FogData fogData)
    {
        baseFogData = fogData.Copy();
        zoneController.SetDefault(fogData, fogData.Copy());
    }

    /// <summary>Changes the default, of later levels too, until it is taken back.</summary>
    public static void RegisterDefaultOverride(FogData fogData) => zoneController.RegisterDefaultOverride(fogData);

    public static void OverrideDefaultValues(FogData fogData) => zoneController.OverrideDefault(fogData);

    public static void UnregisterDefaultOverride(FogData fogData)
    {
        zoneController.UnregisterDefaultOverride(fogData);
        if (baseFogData is not null) SetCurrentDefaultFog(baseFogData);
    }

    /// <summary>The level is left or begun anew, or the player is back at a checkpoint: nobody is in any zone.</summary>
    public static void OnLevelReseted()
    {
        zoneController.Reset();
        SetToCurrentDefault();
    }

    /// <summary>
    /// Goes a share of the way to another air, whatever zones there are. It begins where the last change began; call
    /// <see cref="RestoreDefault"/> before to begin at what holds here.
    /// </summary>
    public static void OverrideCurrentFog(FogData to, float lerp01) => zoneController.CurrentData?.LerpToOtherZone(to, lerp01);

    /// <summary>Shows what holds here, and lets the next change begin there.</summary>
    public static void RestoreDefault()
    {
        SetToCurrentDefault();
        zoneController.CurrentData?.LerpStarted();
    }

    public static void OnFogZoneEntered(FogData fogData) => zoneController.ZoneEntered(fogData);

    public static void OnFogZoneExited(FogData fogData) => zoneController.ZoneExited(fogData);

    private static void SetToCurrentDefault() => zoneController.ApplyActiveZone();
}
