/*
 * Gives callers the UI map of an InputActions object and holds nothing but a reference to that
 * object. Copies therefore work on the same actions, map and receivers, and what one enables is
 * enabled for the others. Properties read the wrapper's fields, switching goes to the map, and
 * callbacks go to its ActionReceivers.
 */
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

public sealed partial class InputActions
{
    /// <summary>A view of one map.</summary>
    public readonly struct UIActions(InputActions wrapper)
    {
        public InputAction Accept => wrapper.m_UI_Accept;

        public InputAction Decline => wrapper.m_UI_Decline;

        public InputAction PageLeft => wrapper.m_UI_PageLeft;

        public InputAction PageRight => wrapper.m_UI_PageRight;

        /// <summary>
        /// InputManager leaves this one out of its group of menu actions, so switching between its
        /// groups neither enables nor disables it.
        /// </summary>
        public InputAction Navigation => wrapper.m_UI_Navigation;

        public InputAction SecondaryAction => wrapper.m_UI_SecondaryAction;

        public InputAction BonusAction => wrapper.m_UI_BonusAction;

        public InputAction PageLeftSecondary => wrapper.m_UI_PageLeftSecondary;

        public InputAction PageRightSecondary => wrapper.m_UI_PageRightSecondary;

        public InputAction Checkpoint => wrapper.m_UI_Checkpoint;

        public InputAction Restart => wrapper.m_UI_Restart;

        public bool enabled => Get().IsEnabled;

        public static implicit operator InputActionMap(UIActions actions) => actions.Get();

        public InputActionMap Get() => wrapper._ui;

        public void Enable() => Get().Enable();

        public void Disable() => Get().Disable();

        /// <summary>Lets somebody hear of every action; nobody hears twice.</summary>
        public void AddCallbacks(IUIActions? instance) => wrapper._uiReceivers.Add(instance);

        /// <summary>
        /// Does nothing for somebody who was not added.
        /// </summary>
        public void RemoveCallbacks(IUIActions instance) => wrapper._uiReceivers.Remove(instance);

        /// <summary>Lets somebody hear of every action in place of all who did.</summary>
        public void SetCallbacks(IUIActions? instance) => wrapper._uiReceivers.Set(instance);
    }
}
