/*
 * Groups the corners of a run that stem from seam corners of the source and lie at the same place,
 * then splits each group by facing. Within such a cluster directions are averaged first, if
 * wanted, and corners with matching attributes are then pointed at one of them. Corner numbers
 * stay valid throughout, as the finished table goes to MeshCompaction only at the end.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Joins the copies of a run where they meet: in shading, and in corners where these are alike.</summary>
internal static class SeamWeld
{
    /// <summary>Sides whose directions agree less than this keep a sharp edge.</summary>
    private const float SEAM_FACING_DOT = 0.5f;

    private const float ValueTolerance = 0.0001f;

    /// <param name="isOnSeam">For each corner of the source whether copies meet there.</param>
    /// <param name="sharesShading">Gives corners that meet the same direction.</param>
    public static void WeldSeams(TiledRun run, bool[] isOnSeam, float tolerance, bool sharesShading)
    {
        Mesh mesh = run.Mesh;
        var groupOf = new Dictionary<(long, long, long), int>();
        var groups = new List<List<int>>();
        for (int i = 0; i < run.SourceIndexOf.Count; i++)
        {
            // Corners made by clipping have -1 for their source, so this test must come before the
            // lookup.
            if (run.SourceIndexOf[i] < 0 || !isOnSeam[run.SourceIndexOf[i]]) continue;
            ref int group = ref CollectionsMarshal.GetValueRefOrAddDefault(groupOf, BoxClusterBuilder.Quantize(mesh.Vertices[i], tolerance), out bool isKnown);
            if (!isKnown)
            {
                group = groups.Count;
                groups.Add([]);
            }

            groups[group].Add(i);
        }

        int[] canonical = [.. Enumerable.Range(0, mesh.Vertices.Count)];
        foreach (List<int> cluster in groups.Where(static group => group.Count > 1).SelectMany(group => ClusterByFacing(mesh, group)))
        {
            if (cluster.Count < 2) continue;
            // Comes before merging and covers the whole cluster, so corners that stay apart for
            // their texture coordinates still shade alike.
            if (sharesShading && mesh.Normals.Count > 0) AverageGroupNormals(mesh, cluster);
            Merge(mesh, cluster, canonical);
        }

        MeshCompaction.RemapAndCompact(mesh, canonical);
    }

    /// <summary>
    /// Compares each corner with the first of a cluster only, so the order matters. The limit of
    /// 0.5 is 60 degrees: of directions at 0, 50 and 100 degrees, the third starts a cluster of its
    /// own. Without normals the group stays whole.
    /// </summary>
    private static List<List<int>> ClusterByFacing(Mesh mesh, List<int> group)
    {
        if (mesh.Normals.Count == 0) return [group];
        var clusters = new List<List<int>>();
        foreach (int corner in group)
        {
            Vector3 normal = mesh.Normals[corner].ToDirection();
            List<int>? own = clusters.Find(cluster => Vector3.Dot(mesh.Normals[cluster[0]].ToDirection(), normal) >= SEAM_FACING_DOT);
            if (own is not null) own.Add(corner);
            else clusters.Add([corner]);
        }

        return clusters;
    }

    private static void AverageGroupNormals(Mesh mesh, List<int> group)
    {
        Vector3 normal = Vector3.Zero, tangent = Vector3.Zero;
        foreach (int corner in group)
        {
            normal += mesh.Normals[corner];
            if (mesh.Tangents.Count > 0) tangent += mesh.Tangents[corner].AsVector3();
        }

        (normal, tangent) = (normal.ToDirection(), tangent.ToDirection());
        foreach (int corner in group)
        {
            if (normal != Vector3.Zero) mesh.Normals[corner] = normal;
            // Without tangents the sum stays zero, so the empty list isn't touched. W comes from
            // the first corner.
            if (tangent != Vector3.Zero) mesh.Tangents[corner] = new Vector4(tangent, mesh.Tangents[group[0]].W);
        }
    }

    /// <summary>
    /// Only a corner that still stands for itself can take others or be taken, so each entry leads
    /// straight to its representative, without chains.
    /// </summary>
    private static void Merge(Mesh mesh, List<int> cluster, int[] canonical)
    {
        for (int i = 0; i < cluster.Count; i++)
        {
            int corner = cluster[i];
            if (canonical[corner] != corner) continue;
            for (int j = i + 1; j < cluster.Count; j++)
            {
                int other = cluster[j];
                if (canonical[other] == other && AttributesMatch(mesh, corner, other)) canonical[other] = corner;
            }
        }
    }

    private static bool AttributesMatch(Mesh mesh, int a, int b)
    {
        if (!Match(mesh.Colours) || !Match(mesh.Finishes)) return false;
        foreach (List<Vector4> channel in mesh.TextureCoordinates)
        {
            if (!Match(channel)) return false;
        }

        return true;

        bool Match(List<Vector4> values)
        {
            if (values.Count == 0) return true;
            Vector4 difference = Vector4.Abs(values[a] - values[b]);
            // Holds only where no component exceeds the tolerance: 0.00005 stays as it is, but
            // 0.0002 is cut to 0.0001 and differs.
            return Vector4.Min(difference, new Vector4(ValueTolerance)) == difference;
        }
    }
}
