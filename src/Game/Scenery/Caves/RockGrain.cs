using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Caves;

/// <summary>How fine a rock is drawn, and how rough it is.</summary>
/// <param name="Resolution">Points for each metre.</param>
/// <param name="Seed">Another one gives other rock.</param>
/// <param name="Scale">Bumps in a thousand steps.</param>
/// <param name="Height">Of the bumps.</param>
internal readonly record struct RockGrain(float Resolution, float Seed, float Scale, float Height)
{
    /// <summary>From 0 to 1.</summary>
    public float Perlin(float x, float y) => Noise.Perlin(Seed + Scale * x / 1000f, Seed + Scale * y / 1000f);

    /// <summary>How far a point lies off an even surface, to either side.</summary>
    public float Stir(float x, float y) => Height * (2f * Perlin(x, y) - 1f);

    /// <summary>How many points a length takes.</summary>
    public int Count(float length, int least = 2) => Math.Max(least, (int)MathF.Ceiling(length * Resolution));
}
