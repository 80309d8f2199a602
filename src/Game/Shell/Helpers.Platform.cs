using Korvalo.Game.Data;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    public static bool IsAndroid => OperatingSystem.IsAndroid();

    public static bool IsIOS => OperatingSystem.IsIOS();

    public static bool IsMobile => IsAndroid || IsIOS;

    /// <summary>Lets the game aim for its usual frames a second again, whatever others have set.</summary>
    public static void RestoreTargetFrameRate() => GameWorld.Current.Application.TargetFrameRate = TOOL_LowEndSimulator.TargetFrameRate;

    /// <summary>Opens the game's page in the store. Where the game is in no store, nothing happens.</summary>
    public static void OpenStore()
    {
        if (GlobalSettings.StorePage.Length > 0) GameWorld.Current.Application.OpenLink(GlobalSettings.StorePage);
    }
}
