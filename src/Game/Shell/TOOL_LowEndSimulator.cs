namespace Korvalo.Game.Shell;

/// <summary>For developers: lets the game run as on a weak phone.</summary>
public static partial class TOOL_LowEndSimulator
{
    private const int DEFAULT_TARGET_FRAME_RATE = 60;

    public static bool IsActive => false;

    /// <summary>Frames a second that the game aims for.</summary>
    public static int TargetFrameRate => DEFAULT_TARGET_FRAME_RATE;
}
