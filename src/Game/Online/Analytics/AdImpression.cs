namespace Korvalo.Game.Online.Analytics;

/// <summary>An advert that was shown.</summary>
/// <param name="Network">Who sold the place.</param>
/// <param name="Unit">Which place in the game it was.</param>
/// <param name="Revenue">What it brought, in dollars, if that is known.</param>
public sealed record AdImpression(string? Network, string? Unit, string? Format, double? Revenue);
