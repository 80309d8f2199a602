namespace Korvalo.Game.Shell.Input;

/// <summary>How a device shakes in the player's hands.</summary>
public enum HapticPattern
{
    TickHard = 0,
    TickMedium = 1,
    TickSoft = 2,
    VibrateHard = 3,
}
