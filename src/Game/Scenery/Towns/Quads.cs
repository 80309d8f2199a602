using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Towns;

/// <summary>Flat faces that share no corners, so that each has its own light and its own piece of the picture.</summary>
internal static class Quads
{
    /// <summary>Corners around the face, for who looks at it: lower left, lower right, upper right, upper left. Three make a triangle.</summary>
    /// <param name="column">From and to where the picture is this face's own; none for all of it.</param>
    public static void Add(Mesh mesh, ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector2> pictures, Vector2 column = default)
    {
        int first = mesh.Vertices.Count;
        mesh.Vertices.AddRange(corners);
        foreach (Vector2 place in pictures) mesh.TextureCoordinates[0].Add(new Vector4(place, column.X, column.Y));
        for (int i = 2; i < corners.Length; i++) mesh.Triangles.AddRange([first, first + i, first + i - 1]);
    }

    public static void Finish(Mesh mesh)
    {
        mesh.RecalculateNormals();
        mesh.Apply();
    }
}
