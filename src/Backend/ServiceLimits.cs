namespace Korvalo.Backend;

/// <summary>What whoever runs the service may allow.</summary>
/// <param name="LettersPerHour">To all players together.</param>
/// <param name="DrivesPerMinute">From each player, for others to race against.</param>
public sealed record ServiceLimits(int LettersPerHour = 200, int DrivesPerMinute = 30);
