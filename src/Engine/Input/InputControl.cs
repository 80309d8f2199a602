using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>One thing on a device that can be pressed, pushed or moved.</summary>
public class InputControl
{
    /// <summary>From here on something that can be pressed part of the way counts as held.</summary>
    public const float PressPoint = 0.5f;

    /// <summary>Below this it counts as released again: lower, so that a trembling finger presses once.</summary>
    public const float ReleasePoint = 0.375f;

    private readonly bool _isPressable;
    private long _wentDownAt = -1;
    private long _wentUpAt = -1;

    /// <param name="isPressable">False for pointers and wheels, which have no rest to return to.</param>
    internal InputControl(InputDevice device, string path, string displayName, bool isPressable = true)
    {
        _isPressable = isPressable;
        Device = device;
        Path = path;
        DisplayName = displayName;
    }

    public InputDevice Device { get; }

    /// <summary>Its name on the device, such as "leftStick/left".</summary>
    public string Path { get; }

    /// <summary>What stands on it, for players.</summary>
    public string DisplayName { get; internal set; }

    /// <summary>Where a stick, a pointer or a wheel is; x alone for all else.</summary>
    public Vector2 Vector { get; private set; }

    /// <summary>0 when left alone, 1 when pressed all the way.</summary>
    public float Value => Vector.X;

    public bool IsHeld { get; private set; }

    /// <summary>Nobody touches it, not even a little. Pointers and wheels have no other state.</summary>
    internal bool IsAtRest => !_isPressable || Vector == Vector2.Zero;

    /// <summary>It went down in this frame.</summary>
    public bool WentDown => _wentDownAt == Device.Frame;

    /// <summary>It went up in this frame.</summary>
    public bool WentUp => _wentUpAt == Device.Frame;

    /// <summary>The number of the event that changed it last.</summary>
    internal long ChangedBy { get; private set; } = -1;

    public override string ToString() => $"{Device.Name}/{Path}";

    internal virtual void Set(Vector2 value)
    {
        if (Vector == value) return;
        Vector = value;
        ChangedBy = Device.EventNumber;
        if (!_isPressable) return;

        float strength = value.Length();
        if (!IsHeld && strength >= PressPoint)
        {
            IsHeld = true;
            _wentDownAt = Device.Frame;
        }
        else if (IsHeld && strength < ReleasePoint)
        {
            IsHeld = false;
            _wentUpAt = Device.Frame;
        }
    }

    internal void Set(float value) => Set(new Vector2(value, 0f));
}
