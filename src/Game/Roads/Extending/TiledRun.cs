using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>A mesh that is put together from moved pieces of another one.</summary>
internal sealed class TiledRun
{
    private readonly Mesh _source;

    /// <summary>For each corner of the source its latest copy.</summary>
    private readonly int[] _copies;

    /// <summary>For each corner of the source the piece that its latest copy belongs to.</summary>
    private readonly int[] _stamps;

    private int _pieceCount;

    public TiledRun(Mesh source, int mostPieces)
    {
        _source = source;
        _copies = new int[source.Vertices.Count];
        _stamps = new int[source.Vertices.Count];
        Mesh = new Mesh(source.Name);
        Mesh.Vertices.EnsureCapacity(Math.Min(source.Vertices.Count * mostPieces, MeshSlicer.MAX_VERTICES));
        Mesh.SubMeshes.Clear();
        for (int i = 0; i < source.SubMeshes.Count; i++) Mesh.SubMeshes.Add([]);
    }

    public Mesh Mesh { get; }

    /// <summary>For each corner the one of the source that it was copied from, or -1.</summary>
    public List<int> SourceIndexOf { get; } = [];

    /// <summary>Triangles of a piece share their corners; those of different pieces never do.</summary>
    /// <param name="section">A list of corners for each material, three for each triangle.</param>
    public void LayDown(List<int>[] section, Vector3 way)
    {
        _pieceCount++;
        for (int i = 0; i < section.Length; i++)
        {
            foreach (int corner in section[i])
            {
                if (_stamps[corner] != _pieceCount)
                {
                    (_stamps[corner], _copies[corner]) = (_pieceCount, Mesh.Vertices.Count);
                    Mesh.AddFrom(_source, corner, way);
                    SourceIndexOf.Add(corner);
                }

                Mesh.SubMeshes[i].Add(_copies[corner]);
            }
        }
    }

    /// <summary>Cuts off what lies beyond a plane, at the end or at the start of an axis.</summary>
    /// <param name="firsts">For each material where in its list the triangles begin that may be cut.</param>
    public void ClipTrianglesToHalfSpace(int axisIndex, float plane, bool keepBelow, int[] firsts)
    {
        var edgeCache = new Dictionary<(int, int), int>();
        float side = keepBelow ? 1f : -1f;
        for (int i = 0; i < firsts.Length; i++)
        {
            List<int> triangles = Mesh.SubMeshes[i], cut = [];
            int kept = firsts[i];
            for (int corner = kept; corner < triangles.Count; corner += 3)
            {
                (int a, int b, int c) = (triangles[corner], triangles[corner + 1], triangles[corner + 2]);
                if (IsBeyond(a) || IsBeyond(b) || IsBeyond(c)) cut.AddRange([a, b, c]);
                else (triangles[kept++], triangles[kept++], triangles[kept++]) = (a, b, c);
            }

            triangles.RemoveRange(kept, triangles.Count - kept);
            List<int[]> below = [], above = [];
            MeshSlicer.SplitAtPlane(Mesh, QuadJoiner.JoinQuads(Mesh, cut, axisIndex), axisIndex, plane, edgeCache, below, above, coplanarBelow: keepBelow);
            MeshSlicer.FanInto(keepBelow ? below : above, triangles);
        }

        while (SourceIndexOf.Count < Mesh.Vertices.Count) SourceIndexOf.Add(-1);

        bool IsBeyond(int corner) => (Mesh.Vertices[corner][axisIndex] - plane) * side > MeshSlicer.PlaneTolerance;
    }
}
