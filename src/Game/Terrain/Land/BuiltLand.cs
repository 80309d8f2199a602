using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Rivers;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Land that is ready to be shown and ridden on.</summary>
/// <param name="Surface">For asking how high it is.</param>
/// <param name="Heights">The wild heights, before anything was fitted to them.</param>
/// <param name="Textures">For each of the four pictures its place in the library; -1 for none.</param>
/// <param name="Chunks">Empty where it is drawn as one.</param>
/// <param name="Strips">What large land is ridden on, so that it can be laid piece by piece; empty where the mesh itself serves.</param>
/// <param name="Rivers">The water of each of them, stretch by stretch.</param>
public sealed record BuiltLand(Mesh Mesh, LandSurface Surface, float[] Heights, int[] Textures, LandChunk[] Chunks, Mesh[] Strips,
    List<RiverChunk[]> Rivers);
