using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Builds flat and solid surfaces, straight or along a path. It needs no scene and runs on any thread.</summary>
public static class SurfaceBuild
{
    /// <param name="path">Where the surface is to lie; none for straight ahead. The shape's length must be that of the path.</param>
    /// <returns>None for a surface without size.</returns>
    public static Mesh? Run(SurfaceShape shape, Spline? path = null)
    {
        if (shape.IsTube) return Lay(SplineCylinder.GenerateSplineCylinder(shape), shape, path, lengthIsZ: false, "CylinderSplineMesh");
        SurfaceBody body = TopSurface.Generate(shape);
        if (body.Triangles.Count == 0) return null;
        if (shape.FollowsPath) TopSurface.RetileLengthUV(body, shape);
        TopSurface.ApplyTopSlope(body, shape);
        SculptedTop top = SculptedTop.ApplyVolumeDeform(body, shape);
        body = Extrude(top, shape);
        body.Append(top.Pieces);
        if (body.Triangles.Count == 0) return null;

        // Spots belong to places on the surface, wherever it is then laid.
        shape.Colours.MakeVertexColors(body);
        if (shape.FollowsPath) SizeAlong.ApplySizeCurveAlongZ(body, shape);
        if (shape.HasNoiseOnAllSides) body.Move(shape.Noise.ApplyNoiseToAllSides);
        if (shape.FollowsPath) PathBend.BendVerts(body.Vertices, path);
        return Finish(body, shape.Tiles, shape.IsCentred, GetName(shape));
    }

    /// <summary>Lays a body along its path that was drawn straight, and finishes it.</summary>
    /// <param name="lengthIsZ">It lies along z; otherwise it hangs down along y.</param>
    /// <returns>None for a body without sides.</returns>
    public static Mesh? Lay(SurfaceBody body, SurfaceShape shape, Spline? path, bool lengthIsZ, string name)
    {
        if (body.Triangles.Count == 0) return null;
        PathBend.BendVerts(body.Vertices, path, lengthIsZ);
        shape.Colours.MakeVertexColors(body);
        return Finish(body, shape.Tiles, isCentred: false, name);
    }

    /// <summary>The last steps of all shapes: shading, pictures and the place of the middle.</summary>
    public static Mesh Finish(SurfaceBody body, in SurfaceTiles tiles, bool isCentred, string name)
    {
        SmoothNormals.RecalculateNormalsSmoothed(body.Vertices, body.Triangles, body.Normals);
        TextureUse.ApplyUVRotation(body, tiles);
        TextureUse.KeepWithinColumn(body, tiles);
        TextureUse.ApplyTextureUsageRect(body, tiles);
        if (isCentred) Recentre(body);
        return body.ToMesh(name, tiles.Columns > 1 ? new Vector2(tiles.ColumnStart, tiles.ColumnStart + tiles.ColumnWidth) : default);
    }

    private static SurfaceBody Extrude(SculptedTop top, SurfaceShape shape)
    {
        if (!shape.IsSolid) return top.Surface;
        return shape.RoundEdgesActive
            ? RoundedBox.ExtrudeRoundedBox(shape, top.Surface, top.Holes)
            : BoxExtrusion.ExtrudeGeneratedMeshToBox(shape, top.Surface, top.Holes);
    }

    private static void Recentre(SurfaceBody body)
    {
        Vector3 centre = body.MeasureBounds().Centre;
        body.Move(vertex => vertex - centre);
    }

    private static string GetName(SurfaceShape shape)
    {
        if (shape.IsDisc) return "CircleMesh";
        if (!shape.NeedsGrid) return "GeneratedGapPlane";
        return shape.HasNoise && !shape.HasNoiseOnAllSides ? "PlaneMesh_Noise" : "PlaneMesh_Tiled";
    }
}
