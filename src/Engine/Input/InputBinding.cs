namespace Korvalo.Engine.Input;

/// <summary>
/// Ties an action to a control, such as "&lt;Gamepad&gt;/leftStick/left", or to several that work as one: a composite,
/// "1DAxis" or "2DVector", followed by its parts.
/// </summary>
public sealed record InputBinding
{
    /// <summary>For a part the side that it stands for, such as "negative" or "up".</summary>
    public string Name { get; init; } = "";

    public string Id { get; init; } = "";

    public string Path { get; init; } = "";

    /// <summary>Names of the groups it is in, separated by semicolons.</summary>
    public string Groups { get; init; } = "";

    /// <summary>Name of the action it belongs to.</summary>
    public string Action { get; init; } = "";

    public bool IsComposite { get; init; }

    public bool IsPartOfComposite { get; init; }

    public bool IsIn(string group) => Array.Exists(Groups.Split(';'), own => own.Equals(group, StringComparison.OrdinalIgnoreCase));

    /// <summary>The control's name for players, without the device. A device says what stands on its own buttons.</summary>
    public string GetReadableName(InputDevice? device = null)
    {
        int slash = Path.IndexOf('/', StringComparison.Ordinal);
        if (slash < 0) return Path;
        return device is not null && ControlPath.IsOn(Path, device) && device.Find(Path[(slash + 1)..]) is { } control
            ? control.DisplayName
            : ReadableName.Of(Path[(slash + 1)..]);
    }
}
