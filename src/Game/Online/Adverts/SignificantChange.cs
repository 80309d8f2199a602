namespace Korvalo.Game.Online.Adverts;

/// <summary>A change of the game that a parent may have to agree to before a child sees it.</summary>
/// <param name="PlayEffectiveDateUtc">A parent who has agreed on this day or later has agreed to it.</param>
/// <param name="ParentDescription">What a parent reads.</param>
public sealed record SignificantChange(string Id, DateTime PlayEffectiveDateUtc, string ParentDescription);
