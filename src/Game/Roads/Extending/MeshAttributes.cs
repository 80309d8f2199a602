using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Adds corners to meshes with all that is known at the others, so that whole lists stay whole.</summary>
public static class MeshAttributes
{
    /// <summary>A mesh of its own with the same triangles, and with all that is known at every corner.</summary>
    public static Mesh CopyTriangles(this Mesh source)
    {
        var copy = new Mesh(source.Name);
        for (int i = 0; i < source.Vertices.Count; i++) copy.AddFrom(source, i, Vector3.Zero);
        copy.SubMeshes.Clear();
        foreach (List<int> triangles in source.SubMeshes) copy.SubMeshes.Add([.. triangles]);
        return copy;
    }

    /// <summary>Adds a corner between two others.</summary>
    /// <param name="t">0 for the place of the first, 1 for that of the second.</param>
    /// <returns>Its number.</returns>
    public static int AddInterpolated(this Mesh mesh, int a, int b, float t)
    {
        int count = mesh.Vertices.Count;
        t = Numbers.Clamp01(t);
        mesh.Vertices.Add(Vector3.Lerp(mesh.Vertices[a], mesh.Vertices[b], t));
        if (mesh.Normals.Count == count) mesh.Normals.Add(BlendDirection(mesh.Normals[a], mesh.Normals[b], t));
        if (mesh.Tangents.Count == count)
        {
            (Vector4 first, Vector4 second) = (mesh.Tangents[a], mesh.Tangents[b]);
            mesh.Tangents.Add(new Vector4(BlendDirection(first.AsVector3(), second.AsVector3(), t), first.W));
        }

        Blend(mesh.Colours);
        Blend(mesh.Finishes);
        foreach (List<Vector4> channel in mesh.TextureCoordinates) Blend(channel);
        return count;

        void Blend(List<Vector4> values)
        {
            if (values.Count == count) values.Add(Vector4.Lerp(values[a], values[b], t));
        }
    }

    /// <summary>Adds a copy of a corner that shows another place of the picture.</summary>
    /// <returns>Its number.</returns>
    public static int Duplicate(this Mesh mesh, int index, Vector4 newUv)
    {
        int copy = mesh.AddInterpolated(index, index, 0f);
        if (mesh.TextureCoordinates[0].Count > copy) mesh.TextureCoordinates[0][copy] = newUv;
        return copy;
    }

    /// <summary>Appends a corner of another mesh, moved. Only what that one has for all its corners comes along.</summary>
    public static void AddFrom(this Mesh mesh, Mesh source, int index, Vector3 way)
    {
        int count = source.Vertices.Count;
        mesh.Vertices.Add(source.Vertices[index] + way);
        Take(source.Normals, mesh.Normals);
        Take(source.Tangents, mesh.Tangents);
        Take(source.Colours, mesh.Colours);
        Take(source.Finishes, mesh.Finishes);
        for (int i = 0; i < source.TextureCoordinates.Length; i++) Take(source.TextureCoordinates[i], mesh.TextureCoordinates[i]);

        void Take<T>(List<T> from, List<T> to)
        {
            if (from.Count == count) to.Add(from[index]);
        }
    }

    /// <summary>Opposite directions have none between them: there the first one holds.</summary>
    private static Vector3 BlendDirection(Vector3 a, Vector3 b, float t)
    {
        Vector3 blend = Vector3.Lerp(a, b, t);
        return blend.LengthSquared() > 1e-8f ? Vector3.Normalize(blend) : a;
    }
}
