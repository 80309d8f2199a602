using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Finds what is seen and not solid.</summary>
internal static class MeshRay
{
    /// <summary>The first place where one of some things is met on the way from one point of the world to another, from whichever side.</summary>
    /// <returns>How far along, from 0 to 1, or infinity; its normal, of length 1 and looking back; and what it belongs to.</returns>
    public static (float Along, Vector3 Normal, MeshRenderer? Part) FindNearest(IEnumerable<MeshRenderer> parts, Vector3 from, Vector3 to, Predicate<MeshRenderer> isWanted)
    {
        (float Along, Vector3 Normal, MeshRenderer? Part) nearest = (float.PositiveInfinity, Vector3.Zero, null);
        Bounds room = Bounds.Of([from, to]);
        foreach (MeshRenderer part in parts)
        {
            if (!part.IsRunning || part.Mesh is not { IsDestroyed: false } mesh || !part.WorldBounds.Overlaps(room) || !isWanted(part)) continue;
            Matrix4x4 toMesh = part.Transform.WorldToLocal;
            (float along, Vector3 normal) = FindNearest(mesh, Vector3.Transform(from, toMesh), Vector3.Transform(to, toMesh));
            if (along >= nearest.Along) continue;

            // Normals go the way back by the transposed matrix, whatever the size of the thing.
            normal = Vector3.TransformNormal(normal, Matrix4x4.Transpose(toMesh)).ToDirection();
            nearest = (along, Vector3.Dot(normal, to - from) > 0f ? -normal : normal, part);
        }

        return nearest;
    }

    /// <summary>The first triangle, in the mesh's own space.</summary>
    private static (float Along, Vector3 Normal) FindNearest(Mesh mesh, Vector3 from, Vector3 to)
    {
        (float Along, Vector3 Normal) nearest = (float.PositiveInfinity, Vector3.Zero);
        foreach (List<int> triangles in mesh.SubMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                (Vector3 a, Vector3 b, Vector3 c) = (mesh.Vertices[triangles[i]], mesh.Vertices[triangles[i + 1]], mesh.Vertices[triangles[i + 2]]);
                if (Messi.IntersectRayTriangle(from, to - from, a, b, c, out float along) && along <= 1f && along < nearest.Along)
                    nearest = (along, Vector3.Cross(b - a, c - a));
            }
        }

        return nearest;
    }
}
