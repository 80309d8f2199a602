using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>An upper side that volumes have shaped.</summary>
/// <param name="Holes">Where they went right through the block.</param>
/// <param name="Pieces">What stands apart from it, and must not be made into a block with it.</param>
internal sealed record SculptedTop(SurfaceBody Surface, HoleRim Holes, SurfaceBody Pieces)
{
    /// <summary>Lifts hills, and leaves pits and holes. Bumps stay on top of them.</summary>
    public static SculptedTop ApplyVolumeDeform(SurfaceBody top, SurfaceShape shape)
    {
        if (!shape.VolumesActive) return new SculptedTop(top, new HoleRim(), new SurfaceBody());
        List<Vector3> vertices = top.Vertices;
        var hilly = new SurfaceBody();
        var baselines = new float[vertices.Count];
        var depths = new float[vertices.Count];
        for (int i = 0; i < baselines.Length; i++)
        {
            Vector3 vertex = vertices[i];
            baselines[i] = vertex.Y - TopSurface.NoiseOffsetAt(shape, vertex.X, vertex.Z);
            VolumeHeights push = VolumeHeights.VolumeDisplacementAt(shape.Volumes, vertex.X, vertex.Z, baselines[i]);
            hilly.Add(vertex with { Y = vertex.Y + push.Hill }, top.UVs[i]);
            depths[i] = vertex.Y + push.Hill - push.Punched - shape.VolumeFloorY;
            float height = vertex.Y + push.Displacement;
            vertices[i] = vertex with { Y = shape.IsSolid ? MathF.Max(height, shape.VolumeFloorY) : height };
        }

        hilly.Triangles.AddRange(top.Triangles);
        SurfaceBody pieces = SeparatePieces.BuildSeparatedCaps(hilly, baselines, shape);
        SteepCells.RetileDeformedUVs(top, shape);
        return PunchVolumeHoles(top, depths, shape) is { } cut
            ? new SculptedTop(cut.Result, cut.Rim, pieces)
            : new SculptedTop(top, new HoleRim(), pieces);
    }

    /// <param name="depths">For each corner how far above the floor those volumes leave it that may go through.</param>
    private static SurfaceClip? PunchVolumeHoles(SurfaceBody top, float[] depths, SurfaceShape shape)
    {
        bool isPunched = shape.IsSolid && shape.Volumes.Any(static volume => volume is { Carve: true, PunchThrough: true });
        if (!isPunched || depths.Min() >= 0f) return null;
        var clip = new SurfaceClip(top, depths) { RimHeight = shape.VolumeFloorY };
        clip.ClipSurfaceToField();
        return clip;
    }
}
