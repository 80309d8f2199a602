using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Tests.Scenery;

/// <summary>Measures what triangles enclose. A hole, or a side that faces the wrong way, shows in both numbers.</summary>
internal static class Solid
{
    public static (float Volume, int OpenEdges) Measure(Messi messi)
    {
        messi.CheckVertices();
        return Measure(messi.Vertices, messi.Tris);
    }

    public static (float Volume, int OpenEdges) Measure(Mesh mesh) => Measure(mesh.Vertices, mesh.Triangles);

    private static (float Volume, int OpenEdges) Measure(List<Vector3> vertices, List<int> triangles)
    {
        float volume = 0f;
        var edges = new Dictionary<(Vector3, Vector3), int>();
        for (int i = 0; i < triangles.Count; i += 3)
        {
            Vector3[] corners = [.. triangles[i..(i + 3)].Select(corner => Round(vertices[corner]))];
            if (corners.Distinct().Count() < 3) continue;
            volume += Vector3.Dot(corners[0], Vector3.Cross(corners[1], corners[2])) / 6f;
            for (int j = 0; j < 3; j++) Count(corners[j], corners[(j + 1) % 3]);
        }

        return (MathF.Round(volume, 3), edges.Values.Sum(Math.Abs));

        // Each edge belongs to two triangles, which run along it in opposite directions.
        void Count(Vector3 from, Vector3 to)
        {
            if (edges.ContainsKey((to, from))) edges[(to, from)]--;
            else edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
        }
    }

    private static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 4), MathF.Round(place.Y, 4), MathF.Round(place.Z, 4));
}
