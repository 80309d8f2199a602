namespace Korvalo.Forge.Levels;

/// <summary>A hole between two pieces of ground. Whoever falls in dies there.</summary>
/// <param name="From">Metres along z, where the ground ends.</param>
/// <param name="To">Metres along z, where it goes on.</param>
/// <param name="Floor">The height at which the fall has ended: that of the water, where there is some.</param>
/// <param name="HasWater">False leaves an abyss.</param>
public readonly record struct Pit(float From, float To, float Floor, bool HasWater);
