namespace Korvalo.Forge.Levels;

/// <summary>A stretch of the route that something built stands on, from behind the route to before it: surroundings keep away.</summary>
/// <param name="From">Metres along z.</param>
/// <param name="To">Metres along z.</param>
public readonly record struct Stand(float From, float To);
