namespace Korvalo.Game.Challenges;

/// <summary>A danger that only one challenge brings.</summary>
public sealed class ExtraHazard : ToggledThing;
