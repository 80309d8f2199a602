namespace Korvalo.Game.Terrain.Land;

/// <summary>How land is cut into pieces that are drawn by themselves.</summary>
/// <param name="Size">In metres: about how long the side of a piece is.</param>
/// <param name="Thresholds">For each level of detail the share of the picture's height below which the next one is shown.</param>
/// <param name="SkirtDepth">In metres: how far the rim hangs down; 0 for none.</param>
public sealed record ChunkPlan(float Size, float[] Thresholds, float SkirtDepth);
