namespace Korvalo.Game.Shell;

/// <summary>For developers: lets the game run as on a weak phone.</summary>
public static partial class TOOL_LowEndSimulator
{
    public static bool IsActive => false;
}
