namespace Korvalo.Game.Terrain.Generator;

/// <summary>What the texture coordinates of a corner follow when a body gets thicker or thinner along its way.</summary>
[Flags]
public enum UvBasis : byte
{
    None = 0,

    /// <summary>u follows its place across the body.</summary>
    FromScaledX = 1,

    /// <summary>v follows its height.</summary>
    FromScaledY = 2,
}
