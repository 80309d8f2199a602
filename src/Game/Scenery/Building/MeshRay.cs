using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Scenery.Building;

/// <summary>Finds what is seen and not solid.</summary>
internal static class MeshRay
{
    /// <summary>The first triangle on the way from one point to another, in the mesh's own space, from whichever side.</summary>
    /// <returns>Where, from 0 to 1, or infinity; and its normal, of any length.</returns>
    public static (float Along, Vector3 Normal) FindNearest(Mesh mesh, Vector3 from, Vector3 to)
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
