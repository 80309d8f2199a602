using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Showroom;

/// <summary>Draws lines as flat bands, two-sided for whoever looks.</summary>
internal static class Ribbon
{
    /// <param name="points">The middle of the band and the way to its right edge, in order.</param>
    public static Mesh Build(string name, IEnumerable<(Vector3 Middle, Vector3 ToEdge)> points)
    {
        var mesh = new Mesh(name);
        foreach ((Vector3 middle, Vector3 toEdge) in points)
        {
            int next = mesh.Vertices.Count;
            mesh.Vertices.AddRange([middle - toEdge, middle + toEdge]);
            if (next > 0) mesh.Triangles.AddRange([next - 2, next, next - 1, next - 1, next, next + 1]);
        }

        mesh.RecalculateNormals();
        mesh.Apply();
        return mesh;
    }
}
