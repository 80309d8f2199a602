using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A switch for one of the player's settings. It shows the setting whenever it is seen, and keeps what the player makes of it.</summary>
public class SettingSwitch : Toggle
{
    private readonly Func<bool?> _read;

    /// <param name="read">Gives nothing where there is no such setting: the switch stays as it is.</param>
    public SettingSwitch(string name, Func<bool?> read, Action<bool> write)
        : base(name)
    {
        _read = read;
        Changed = write;
    }

    protected override void OnEnabled() => SetSilently(_read() ?? IsOn);
}
