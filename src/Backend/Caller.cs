namespace Korvalo.Backend;

/// <summary>Who asks.</summary>
/// <param name="Player">Whose session it is; null without one.</param>
/// <param name="Network">Where the call comes from: one name for all that share a way to the service.</param>
public sealed record Caller(string? Player, string Network = "");
