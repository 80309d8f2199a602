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
        var field = new float[baselines.Length];
        var thicknesses = new float[baselines.Length];
        for (int i = 0; i < field.Length; i++)
        {
            Vector3 vertex = hilly.Vertices[i];
            VolumeColumn column = volume.SampleColumn(vertex.X, vertex.Z);
            field[i] = volume.Radius - column.Distance;
            if (column.Half <= 0f) continue;
            float depth = VolumeHeights.SmoothMax(0f, volume.PushAt(column, baselines[i], out float fillet), fillet);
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

    private static Vector3 CapUndersidePoint(SurfaceBody top, List<float> thicknesses, int corner) =>
        top.Vertices[corner] - Vector3.UnitY * MathF.Max(0f, thicknesses[corner]);

    private static void AddCapUnderside(SurfaceBody pieces, SurfaceBody top, List<float> thicknesses, in SurfaceTiles tiles)
    {
        for (int i = 0; i + 2 < top.Triangles.Count; i += 3)
        {
            Vector3 a = CapUndersidePoint(top, thicknesses, top.Triangles[i]);
            Vector3 b = CapUndersidePoint(top, thicknesses, top.Triangles[i + 2]);
            Vector3 c = CapUndersidePoint(top, thicknesses, top.Triangles[i + 1]);
            Vector3 normal = Vector3.Abs(Vector3.Cross(b - a, c - a));
            (Vector2 uvA, Vector2 uvB, Vector2 uvC) = (Project(a, normal, tiles), Project(b, normal, tiles), Project(c, normal, tiles));
            Vector2 lowest = Vector2.Min(uvA, Vector2.Min(uvB, uvC));
            var tile = new Vector2(MathF.Floor(lowest.X), MathF.Floor(lowest.Y));
            int first = pieces.Add(a, tiles.InColumn(uvA - tile));
            pieces.Add(b, tiles.InColumn(uvB - tile));
            pieces.Add(c, tiles.InColumn(uvC - tile));
            pieces.Triangles.AddRange([first, first + 1, first + 2]);
        }
    }

    /// <summary>The place in pictures that are thrown on it from the side that it faces most.</summary>
    private static Vector2 Project(Vector3 point, Vector3 normal, in SurfaceTiles tiles)
    {
        Vector2 place = normal.Y >= normal.X && normal.Y >= normal.Z ? new Vector2(point.X, point.Z)
            : normal.Z > normal.X ? new Vector2(point.X, point.Y) : new Vector2(point.Z, point.Y);
        return place / new Vector2(tiles.Width, tiles.Depth);
    }

    private static void AddCapSkirt(SurfaceBody pieces, SurfaceBody top, List<float> thicknesses, in SurfaceTiles tiles)
    {
        foreach (OuterEdge edge in OuterEdge.FindAll(top))
        {
            (float from, float to) = (MathF.Max(0f, thicknesses[edge.From]), MathF.Max(0f, thicknesses[edge.To]));
            if (from <= 0.00001f && to <= 0.00001f) continue;
            float length = Vector3.Distance(top.Vertices[edge.From], top.Vertices[edge.To]) / tiles.Width;
            int first = pieces.Add(top.Vertices[edge.From], tiles.InColumn(Vector2.Zero));
            pieces.Add(top.Vertices[edge.To], tiles.InColumn(new Vector2(length, 0f)));
            pieces.Add(CapUndersidePoint(top, thicknesses, edge.To), tiles.InColumn(new Vector2(length, to / tiles.Depth)));
            pieces.Add(CapUndersidePoint(top, thicknesses, edge.From), tiles.InColumn(new Vector2(0f, from / tiles.Depth)));
            pieces.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
    }
}
