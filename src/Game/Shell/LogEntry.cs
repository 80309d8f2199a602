using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell;

/// <summary>Something that went wrong, as developers read it in the game.</summary>
public sealed record LogEntry(string message, string stackTrace, LogLevel type, DateTime time);
