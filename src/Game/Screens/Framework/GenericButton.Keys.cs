using Korvalo.Game.Data;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Framework;

/// <content>A key or pad button of its own, on machines that have them.</content>
public partial class GenericButton
{
    private HotKeyUI? _hotkey;

    /// <summary>What presses it besides the pointer, wherever the focus is. The key is shown beside its text.</summary>
    public InputManager.InputType InputType
    {
        get;
        set
        {
            if (field == value) return;
            LeaveKey();
            field = value;
            if (GlobalSettings.UsedPlatform == GlobalSettings.Platform.PC) ShowKey();
            if (IsActive) ListenToKey();
        }
    }

    /// <summary>False only shows the key.</summary>
    public bool AutoSetInputListener { get; init; } = true;

    private bool HasKey =>
        InputType != InputManager.InputType.none && AutoSetInputListener && GlobalSettings.UsedPlatform == GlobalSettings.Platform.PC;

    private void ShowKey()
    {
        if (_hotkey is null) Children.Add(_hotkey = new HotKeyUI());
        _hotkey.SetInputType(InputType);
    }

    private void ListenToKey()
    {
        if (HasKey) InputManager.Instance?.SubscribeToActionFromInputType(InputType, OnKey);
    }

    private void LeaveKey()
    {
        if (HasKey) InputManager.Instance?.DeSubscribeToActionFromInputType(InputType, OnKey);
    }

    /// <summary>A key reaches no further than a finger: not below a popup.</summary>
    private void OnKey()
    {
        if (World!.UI.FindAt(Rect.ScreenArea.Centre)?.IsWithin(this) == true) Press();
    }
}
