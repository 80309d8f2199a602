using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>What a mesh is filled with at a plane across one of its axes.</summary>
internal sealed class CrossSection
{
    /// <summary>Where its surface meets the plane. It looks to the right, which is up to 1, or to the left.</summary>
    private readonly List<(Vector2 A, Vector2 B, int Facing)> _outline = [];

    public CrossSection(Mesh mesh, int axisIndex, float plane)
    {
        Span<Vector2> crossings = stackalloc Vector2[2];
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                int count = 0;
                for (int k = 0; k < 3; k++)
                {
                    (Vector3 from, Vector3 to) = (mesh.Vertices[triangles[i + k]], mesh.Vertices[triangles[i + (k + 1) % 3]]);
                    (float start, float end) = (from[axisIndex] - plane, to[axisIndex] - plane);
                    if (start > 0f != end > 0f) crossings[count++] = ToPlane(Vector3.Lerp(from, to, start / (start - end)), axisIndex);
                }

                if (count < 2) continue;
                Vector3 a = mesh.Vertices[triangles[i]];
                Vector3 outward = Vector3.Cross(mesh.Vertices[triangles[i + 1]] - a, mesh.Vertices[triangles[i + 2]] - a);
                _outline.Add((crossings[0], crossings[1], MathF.Sign(ToPlane(outward, axisIndex).X)));
            }
        }
    }

    /// <summary>A place or a way as it lies in the planes across an axis.</summary>
    public static Vector2 ToPlane(Vector3 place, int axisIndex) => new(place[(axisIndex + 1) % 3], place[(axisIndex + 2) % 3]);

    /// <summary>Whoever goes to the right from within leaves it once more than he enters it.</summary>
    public bool Contains(Vector2 point)
    {
        int left = 0;
        foreach ((Vector2 a, Vector2 b, int facing) in _outline)
        {
            if (a.Y > point.Y == b.Y > point.Y) continue;
            if (a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) > point.X) left += facing;
        }

        return left > 0;
    }
}
