namespace Korvalo.Game.Shell.Input;

/// <summary>The cursor that a gamepad moves over interfaces. There is none yet: interfaces take the gamepad's directions.</summary>
public partial class VirtualCursorController : Singleton<VirtualCursorController>
{
    public bool IsCursorActive => false;

    public static void EnsureExists()
    {
    }
}
