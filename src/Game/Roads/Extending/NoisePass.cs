using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Roughens a mesh by a field of bumps.</summary>
public static class NoisePass
{
    /// <returns>What was done, for those who set the numbers.</returns>
    public static string ApplyNoise(Mesh mesh, Bumps bumps)
    {
        int before = mesh.Vertices.Count, rows = AddRows(mesh, bumps.Spacing);
        for (int i = 0; i < mesh.Vertices.Count; i++) mesh.Vertices[i] += bumps.OffsetAt(mesh.Vertices[i]);
        mesh.RecalculateNormals();
        StraightenTangents(mesh);
        return string.Create(CultureInfo.InvariantCulture, $"{rows} detail rows added, {before} → {mesh.Vertices.Count} vertices.");
    }

    /// <summary>Adds the rows of corners that bumps need, and changes nothing that is seen.</summary>
    /// <returns>How many, along all axes.</returns>
    public static int AddRows(Mesh mesh, float spacing)
    {
        int rows = 0;
        var room = Bounds.Of(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mesh.Vertices));
        for (int axis = 0; axis < 3; axis++)
        {
            float[] planes = Bumps.DetailPlanes(room.Min[axis], room.Max[axis], spacing);
            MeshSlicer.SliceAlongAxis(mesh, axis, planes);
            rows += planes.Length;
        }

        return rows;
    }

    /// <summary>Lays them into the surface again.</summary>
    public static void StraightenTangents(Mesh mesh)
    {
        for (int i = 0; i < mesh.Tangents.Count; i++)
        {
            Vector3 tangent = mesh.Tangents[i].AsVector3();
            Vector3 level = (tangent - mesh.Normals[i] * Vector3.Dot(tangent, mesh.Normals[i])).ToDirection();
            if (level != Vector3.Zero) mesh.Tangents[i] = new Vector4(level, mesh.Tangents[i].W);
        }
    }
}
