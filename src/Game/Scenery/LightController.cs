using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery;

/// <summary>The light of the sun in the level that is being played.</summary>
public static partial class LightController
{
    /// <summary>Nobody is in any zone any more.</summary>
    public static void ClearZones()
    {
    }

    /// <summary>Sets what holds wherever nothing else is asked for.</summary>
    public static void SetCurrentDefaultLight(LightData lightData)
    {
        if (GameWorld.Current.Picture.Sun is { } sun) AtmosphereParametersSO.SetLight(lightData, sun);
    }
}
