using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>A surface while it is being built. All lists but the triangles have an entry for each corner.</summary>
public sealed class SurfaceBody
{
    public List<Vector3> Vertices { get; } = [];

    public List<Vector2> UVs { get; } = [];

    public List<UvBasis> Bases { get; } = [];

    /// <summary>Amounts of light. Empty until they are worked out.</summary>
    public List<Vector4> Colours { get; } = [];

    /// <summary>Empty until they are worked out.</summary>
    public List<Vector3> Normals { get; } = [];

    public List<int> Triangles { get; } = [];

    /// <summary>How many of the first corners belong to cells that have four each, beginning with the one nearest to the surface's own.</summary>
    public int CellCorners { get; set; }

    public int Add(Vector3 vertex, Vector2 uv, UvBasis basis = UvBasis.FromScaledX)
    {
        Vertices.Add(vertex);
        UVs.Add(uv);
        Bases.Add(basis);
        return Vertices.Count - 1;
    }

    /// <summary>Adds a corner that is like another one in all.</summary>
    public int Copy(int corner)
    {
        if (Normals.Count > 0) Normals.Add(Normals[corner]);
        if (Colours.Count > 0) Colours.Add(Colours[corner]);
        return Add(Vertices[corner], UVs[corner], Bases[corner]);
    }

    /// <summary>Adds a triangle whose outward side looks the desired way.</summary>
    public void AddTriToward(int a, int b, int c, Vector3 desired)
    {
        Vector3 outward = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
        Triangles.AddRange(Vector3.Dot(outward, desired) >= 0f ? [a, b, c] : [a, c, b]);
    }

    /// <summary>Adds four corners in a row as two triangles whose outward side looks the desired way.</summary>
    public void AddQuadToward(int a, int b, int c, int d, Vector3 desired)
    {
        Vector3 outward = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[d] - Vertices[a]);

        // Where a body ends in a point, two of its corners lie upon each other.
        if (outward == Vector3.Zero) outward = Vector3.Cross(Vertices[c] - Vertices[a], Vertices[d] - Vertices[b]);
        Triangles.AddRange(Vector3.Dot(outward, desired) >= 0f ? [a, b, c, a, c, d] : [a, d, c, a, c, b]);
    }

    /// <summary>Adds all corners and triangles of another one.</summary>
    public void Append(SurfaceBody other)
    {
        int first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        UVs.AddRange(other.UVs);
        Bases.AddRange(other.Bases);
        foreach (int corner in other.Triangles) Triangles.Add(first + corner);
    }

    public Bounds MeasureBounds() => Bounds.Of(CollectionsMarshal.AsSpan(Vertices));

    /// <summary>Moves each corner.</summary>
    public void Move(Func<Vector3, Vector3> move)
    {
        foreach (ref Vector3 vertex in CollectionsMarshal.AsSpan(Vertices)) vertex = move(vertex);
    }

    /// <param name="column">From and to where the picture is this surface's own, for shaders that look beyond a corner's place; none for all of it.</param>
    public Mesh ToMesh(string name, Vector2 column = default)
    {
        var mesh = new Mesh(name);
        mesh.Vertices.AddRange(Vertices);
        mesh.Normals.AddRange(Normals);
        mesh.Colours.AddRange(Colours);
        mesh.TextureCoordinates[0].EnsureCapacity(UVs.Count);
        foreach (Vector2 uv in UVs) mesh.TextureCoordinates[0].Add(new Vector4(uv, column.X, column.Y));
        mesh.Triangles.AddRange(Triangles);
        mesh.Apply();
        return mesh;
    }
}
