namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>The settings that a <see cref="ToggleButtonUI"/> can switch.</summary>
public enum ToggleButtonType
{
    SFX = 0,
    Music = 1,
    Ghost = 2,
    Notification = 3,
}
