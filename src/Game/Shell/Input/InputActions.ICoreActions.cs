using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public sealed partial class InputActions
{
    /// <summary>Hears of all that happens to the actions of one map.</summary>
    public interface ICoreActions
    {
        void OnMovement(InputActionNews news);

        void OnRotate(InputActionNews news);

        void OnJump(InputActionNews news);

        void OnPause(InputActionNews news);

        void OnCheckpoint(InputActionNews news);

        void OnRestart(InputActionNews news);
    }
}
