using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery;

/// <summary>The air in the level that is being played.</summary>
public static partial class FogController
{
    /// <summary>The level is left or begun anew, and nobody is in any zone.</summary>
    public static void OnLevelReseted()
    {
    }

    /// <summary>Sets what holds wherever nothing else is asked for.</summary>
    public static void SetCurrentDefaultFog(FogData fogData)
    {
        Atmosphere air = GameWorld.Current.Picture.Atmosphere;
        air.FogColour = fogData.FogColor;
        (air.SkyLight, air.EquatorLight, air.GroundLight) = (fogData.SkyColor, fogData.EquatorColor, fogData.GroundColor);
        (air.FogStart, air.FogEnd) = (fogData.StartDistance, fogData.EndDistance);
    }
}
