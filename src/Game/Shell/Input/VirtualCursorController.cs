using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Shell.Input;

/// <summary>The cursor that a gamepad moves over interfaces. There is none yet: interfaces take the gamepad's directions.</summary>
public partial class VirtualCursorController : Singleton<VirtualCursorController>
{
    public bool IsCursorActive => false;

    public static void EnsureExists()
    {
    }

    /// <summary>Sets what the cursor looks like.</summary>
    public static void SetCursorSprite(Texture sprite)
    {
    }
}
