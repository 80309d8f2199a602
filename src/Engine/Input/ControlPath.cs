namespace Korvalo.Engine.Input;

/// <summary>Reads binding paths of the form "&lt;Family&gt;/control".</summary>
internal static class ControlPath
{
    public static bool IsOn(string path, InputDevice device)
    {
        int end = path.IndexOf(">/", StringComparison.Ordinal);
        return end > 0 && path[0] == '<' && path.AsSpan(1, end - 1).Equals(device.Family, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Adds the control of every device that has it.</summary>
    public static void Collect(string path, IReadOnlyList<InputDevice> devices, List<InputControl> found)
    {
        string name = path[(path.IndexOf('/', StringComparison.Ordinal) + 1)..];
        foreach (InputDevice device in devices)
        {
            if (IsOn(path, device) && device.Find(name) is { } control) found.Add(control);
        }
    }
}
