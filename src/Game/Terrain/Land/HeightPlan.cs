using System.Numerics;

namespace Korvalo.Game.Terrain.Land;

/// <summary>All that decides how wild land rises and falls. Its numbers must be sound: nothing here checks them again.</summary>
/// <param name="Height">In metres: how high it rises.</param>
/// <param name="Scale">In metres: how wide its landforms are.</param>
public sealed record HeightPlan(LandGrid Grid, TerrainNoiseParameters Parameters, float Height, float Scale, float Seed)
{
    /// <summary>Noise repeats nothing, but far from its origin a float has no room left for small steps.</summary>
    private const double Fold = 4096d;

    /// <summary>In metres: the width of landforms.</summary>
    public float Spread => MathF.Max(1f, Scale);

    /// <summary>Where in the noise this seed's land lies.</summary>
    public Vector2 Offset => new((float)(127.1d * Seed % Fold), (float)(311.7d * Seed % Fold));

    /// <summary>Changes whenever the land does.</summary>
    public string Key => $"{Grid},{Height},{Scale},{Seed},{Parameters.Describe()}";
}
