using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Puts several meshes into one, so that they are drawn at once.</summary>
public static class MeshMerger
{
    /// <summary>
    /// Adds a mesh to another one, all its triangles in one list. Call <see cref="Mesh.Apply"/> after the last. What only some of them
    /// have, such as colours, is lost.
    /// </summary>
    /// <param name="toTarget">The way from the source's space into the target's.</param>
    /// <param name="list">One of the target's lists of triangles; none for the first.</param>
    public static void Append(Mesh target, Mesh source, in Matrix4x4 toTarget, List<int>? list = null)
    {
        list ??= target.Triangles;
        int first = target.Vertices.Count;
        foreach (Vector3 vertex in source.Vertices) target.Vertices.Add(Vector3.Transform(vertex, toTarget));
        foreach (Vector3 normal in source.Normals) target.Normals.Add(TurnNormal(normal, toTarget));
        target.Colours.AddRange(source.Colours);
        target.Finishes.AddRange(source.Finishes);
        for (int i = 0; i < source.TextureCoordinates.Length; i++) target.TextureCoordinates[i].AddRange(source.TextureCoordinates[i]);
        foreach (List<int> triangles in source.SubMeshes)
        {
            foreach (int corner in triangles) list.Add(corner + first);
        }
    }

    /// <summary>Stays upright on its surface under any change of size.</summary>
    private static Vector3 TurnNormal(Vector3 normal, in Matrix4x4 matrix)
    {
        var x = new Vector3(matrix.M11, matrix.M12, matrix.M13);
        var y = new Vector3(matrix.M21, matrix.M22, matrix.M23);
        var z = new Vector3(matrix.M31, matrix.M32, matrix.M33);
        Vector3 turned = Vector3.Cross(y, z) * normal.X + Vector3.Cross(z, x) * normal.Y + Vector3.Cross(x, y) * normal.Z;
        float length = turned.Length();
        return length > 0f ? turned / length : normal;
    }
}
