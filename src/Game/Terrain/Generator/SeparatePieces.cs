/*
 * Walks the shape's volumes and gathers the separate ones into one new body, which stays empty
 * when there are none. A volume that doesn't carve is appended as it is built. One that carves
 * goes through two steps: the surface is clipped to a field of one value per corner, then the
 * cut-out is closed with an underside and walls. The thicknesses that the clip carries along tie
 * these steps together, so they must stay in the order of the clipped corners.
 */
using System.Numerics;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Bodies of their own beside a shaped surface: volumes that hover over it, and lids over those that hollow it out.</summary>
internal static class SeparatePieces
{
    /// <param name="hilly">The surface with its hills, but without pits.</param>
    /// <param name="baselines">For each of its corners the height without volumes and bumps.</param>
    public static SurfaceBody BuildSeparatedCaps(SurfaceBody hilly, float[] baselines, SurfaceShape shape)
    {
        var pieces = new SurfaceBody();
        foreach (VolumeBody volume in shape.Volumes)
        {
            if (!volume.Separate) continue;
            if (!volume.Carve) pieces.Append(DetachedVolume.BuildDetachedVolume(volume, shape.Tiles));
            else if (CutLid(hilly, baselines, volume) is { } lid) AddCapPiece(pieces, lid.Result, lid.Carried, shape.Tiles);
        }

        return pieces;
    }

    /// <summary>What is left of the surface over a hollow, and how thick it is.</summary>
    private static SurfaceClip? CutLid(SurfaceBody hilly, float[] baselines, VolumeBody volume)
    {
        // Both arrays run parallel to the corners of the hilly surface, so the baselines must have
        // been measured from those same corners in the same order.
        var field = new float[baselines.Length];
        var thicknesses = new float[baselines.Length];
        for (int i = 0; i < field.Length; i++)
        {
            Vector3 vertex = hilly.Vertices[i];
            VolumeColumn column = volume.SampleColumn(vertex.X, vertex.Z);
            field[i] = volume.Radius - column.Distance;
            // Without a hollow in this column the thickness stays 0, and the distance to the
            // volume's rim alone decides.
            if (column.Half <= 0f) continue;
            float depth = VolumeHeights.SmoothMax(0f, volume.PushAt(column, baselines[i], out float fillet), fillet);
            // The hollow's floor lies at baseline minus depth, its roof two halves higher. With
            // baseline 10, depth 6 and half 2 the roof is at 8, so a surface at 10.5 leaves a lid
            // 2.5 thick. Where the hollow breaks through, this is negative.
            thicknesses[i] = vertex.Y - (baselines[i] - depth + 2f * column.Half);
            field[i] = MathF.Min(field[i], thicknesses[i]);
        }

        if (field.Max() <= 0f) return null;
        var clip = new SurfaceClip(hilly, field, thicknesses);
        clip.ClipSurfaceToField();
        return clip;
    }

    private static void AddCapPiece(SurfaceBody pieces, SurfaceBody top, List<float> thicknesses, in SurfaceTiles tiles)
    {
        pieces.Append(top);
        AddCapUnderside(pieces, top, thicknesses, tiles);
        AddCapSkirt(pieces, top, thicknesses, tiles);
    }

    /// <summary>
    /// A negative thickness counts as none, or the underside would rise above the top.
    /// </summary>
    private static Vector3 CapUndersidePoint(SurfaceBody top, List<float> thicknesses, int corner) =>
        top.Vertices[corner] - Vector3.UnitY * MathF.Max(0f, thicknesses[corner]);

    private static void AddCapUnderside(SurfaceBody pieces, SurfaceBody top, List<float> thicknesses, in SurfaceTiles tiles)
    {
        for (int i = 0; i + 2 < top.Triangles.Count; i += 3)
        {
            // The last two corners change places, which turns the triangle over to face away from
            // the top.
            int first = AddFace(pieces, tiles,
            [
                CapUndersidePoint(top, thicknesses, top.Triangles[i]),
                CapUndersidePoint(top, thicknesses, top.Triangles[i + 2]),
                CapUndersidePoint(top, thicknesses, top.Triangles[i + 1]),
            ]);
            pieces.Triangles.AddRange([first, first + 1, first + 2]);
        }
    }

    private static void AddCapSkirt(SurfaceBody pieces, SurfaceBody top, List<float> thicknesses, in SurfaceTiles tiles)
    {
        foreach (OuterEdge edge in OuterEdge.FindAll(top))
        {
            // Where both ends have no thickness, top and underside already meet and a wall would
            // have no area. With one such end it narrows to a triangle.
            if (thicknesses[edge.From] <= 0.00001f && thicknesses[edge.To] <= 0.00001f) continue;
            int first = AddFace(pieces, tiles,
            [
                top.Vertices[edge.From],
                top.Vertices[edge.To],
                CapUndersidePoint(top, thicknesses, edge.To),
                CapUndersidePoint(top, thicknesses, edge.From),
            ]);
            pieces.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
    }

    /// <summary>Adds corners with pictures that are thrown on them from the side that they face most, so that neighbours match.</summary>
    /// <returns>The first of them.</returns>
    private static int AddFace(SurfaceBody pieces, in SurfaceTiles tiles, ReadOnlySpan<Vector3> corners)
    {
        // For four corners these are the diagonals, for three they are two sides, so one formula
        // serves both and still gives a direction when two of four corners coincide.
        Vector3 normal = Vector3.Abs(Vector3.Cross(corners[2] - corners[0], corners[^1] - corners[1]));
        Span<Vector2> places = stackalloc Vector2[corners.Length];
        var lowest = new Vector2(float.PositiveInfinity);
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 corner = corners[i];
            places[i] = normal.Y >= normal.X && normal.Y >= normal.Z ? new Vector2(corner.X, corner.Z)
                : normal.Z > normal.X ? new Vector2(corner.X, corner.Y) : new Vector2(corner.Z, corner.Y);
            places[i] /= new Vector2(tiles.Width, tiles.Depth);
            lowest = Vector2.Min(lowest, places[i]);
        }

        int first = pieces.Vertices.Count;
        // Only whole tiles are taken off: places from 3.25 to 4.25 become 0.25 to 1.25, which
        // keeps their spacing and their position within the tile.
        var tile = new Vector2(MathF.Floor(lowest.X), MathF.Floor(lowest.Y));
        for (int i = 0; i < corners.Length; i++) pieces.Add(corners[i], tiles.InColumn(places[i] - tile));
        return first;
    }
}
