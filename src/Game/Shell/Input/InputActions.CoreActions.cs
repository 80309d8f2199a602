using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public sealed partial class InputActions
{
    /// <summary>A view of one map.</summary>
    public readonly struct CoreActions(InputActions wrapper)
    {
        public InputAction Movement => wrapper.m_Core_Movement;

        public InputAction Rotate => wrapper.m_Core_Rotate;

        public InputAction Jump => wrapper.m_Core_Jump;

        public InputAction Pause => wrapper.m_Core_Pause;

        public InputAction Checkpoint => wrapper.m_Core_Checkpoint;

        public InputAction Restart => wrapper.m_Core_Restart;

        public bool enabled => Get().IsEnabled;

        public static implicit operator InputActionMap(CoreActions actions) => actions.Get();

        public InputActionMap Get() => wrapper._core;

        public void Enable() => Get().Enable();

        public void Disable() => Get().Disable();

        /// <summary>Lets somebody hear of every action; nobody hears twice.</summary>
        public void AddCallbacks(ICoreActions? instance) => wrapper._coreReceivers.Add(instance);

        public void RemoveCallbacks(ICoreActions instance) => wrapper._coreReceivers.Remove(instance);

        /// <summary>Lets somebody hear of every action in place of all who did.</summary>
        public void SetCallbacks(ICoreActions? instance) => wrapper._coreReceivers.Set(instance);
    }
}
