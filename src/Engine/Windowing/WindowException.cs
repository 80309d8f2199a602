namespace Korvalo.Engine.Windowing;

/// <summary>There can be no window on this machine. The message says why, in one sentence for players.</summary>
public sealed class WindowException(string message) : Exception(message);
