namespace Korvalo.Game.Shell.Input;

/// <summary>One pulse of a device that shakes.</summary>
/// <param name="Delay">Milliseconds before it.</param>
/// <param name="Duration">Milliseconds.</param>
/// <param name="Strength">0 to 255, as vibrating phones count.</param>
internal readonly record struct HapticStep(long Delay, long Duration, int Strength);
