/*
 * Copies the corners of all placed pieces into one mesh, bends them along the plan's path and
 * sorts their triangles by material. Combine leads: Complete evens out the source meshes, then Add
 * copies piece after piece, sends each corner through Bend and asks GetTriangles for the list of
 * its material. Materials fills up on the way, so it is to be read after Combine.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Roads.Chains;

/// <summary>Joins pieces to one mesh that follows a path, with one list of triangles for each material.</summary>
internal sealed class ChainAssembly(ChainPlan plan)
{
    private readonly Mesh _mesh = new(plan.Name);
    private readonly PathTable _path = new(plan.Path);
    private readonly Quaternion _basis = TravelAxis.TravelAxisBasis(plan.AxisIndex);
    /// <summary>
    /// Added to a corner before it is turned, so that the offset stays sideways of the path in
    /// curves too.
    /// </summary>
    private readonly Vector3 _aside = TravelAxis.ToSide(plan.AxisIndex, plan.Offset);

    /// <summary>One for each list of triangles. None stands for a plain one, which shows the corners' own colours.</summary>
    public List<Material?> Materials { get; } = [];

    /// <summary>
    /// Needs at least one piece, and is meant for one call: corners and Materials from an earlier
    /// one would still be there.
    /// </summary>
    public Mesh Combine(List<Placement> pieces)
    {
        Complete([.. pieces.Select(static piece => piece.Variant.Mesh).Distinct()]);
        _mesh.SubMeshes.Clear();
        foreach (Placement piece in pieces) Add(piece);

        // Bumps move corners one by one, so the pieces' bent normals no longer fit the surface.
        // Without bumps they are kept, if any piece had them.
        if (plan.Bumps is not null || _mesh.Normals.Count == 0) _mesh.RecalculateNormals();
        if (plan.Bumps is not null) NoisePass.StraightenTangents(_mesh);
        _mesh.Apply();
        return _mesh;
    }

    /// <summary>What one mesh knows at its corners, all must know.</summary>
    private static void Complete(Mesh[] meshes)
    {
        Fill(static mesh => mesh.Normals, Vector3.UnitY);
        Fill(static mesh => mesh.Tangents, new Vector4(1f, 0f, 0f, 1f));
        Fill(static mesh => mesh.Colours, Vector4.One);

        // Below 0 the material's own finish holds.
        Fill(static mesh => mesh.Finishes, -Vector4.One);
        for (int i = 0; i < meshes[0].TextureCoordinates.Length; i++)
        {
            int channel = i;
            Fill(mesh => mesh.TextureCoordinates[channel], Vector4.Zero);
        }

        // Fills the source meshes' own lists, and only if at least one mesh has values of that
        // kind. Otherwise the lists of the joined mesh would fall out of step with its corners,
        // and Bend goes by the same index in all of them.
        void Fill<T>(Func<Mesh, List<T>> read, T plain)
        {
            if (!Array.Exists(meshes, mesh => read(mesh).Count > 0)) return;
            foreach (Mesh mesh in meshes)
            {
                List<T> values = read(mesh);
                if (values.Count == 0) values.AddRange(Enumerable.Repeat(plain, mesh.Vertices.Count));
            }
        }
    }

    private void Add(Placement piece)
    {
        Mesh source = piece.Variant.Mesh;
        // Triangles count corners from 0 within their piece: with 24 corners already joined,
        // corner 4 becomes 28.
        int first = _mesh.Vertices.Count;
        for (int i = 0; i < source.Vertices.Count; i++)
        {
            _mesh.AddFrom(source, i, Vector3.Zero);
            Bend(first + i, piece);
        }

        for (int i = 0; i < source.SubMeshes.Count; i++)
        {
            List<int> triangles = source.SubMeshes[i], all = GetTriangles(piece.Variant.Materials[i]);
            // Mirroring turns a triangle's winding round, so two corners change places to keep its
            // front outside.
            for (int corner = 0; corner + 2 < triangles.Count; corner += 3)
            {
                (int b, int c) = piece.Mirror ? (corner + 2, corner + 1) : (corner + 1, corner + 2);
                all.AddRange([first + triangles[corner], first + triangles[b], first + triangles[c]]);
            }
        }
    }

    private List<int> GetTriangles(Material? material)
    {
        // List i belongs to Materials[i], so both grow together here. Null is found like any other
        // material.
        int list = Materials.IndexOf(material);
        if (list >= 0) return _mesh.SubMeshes[list];
        Materials.Add(material);
        _mesh.SubMeshes.Add([]);
        return _mesh.SubMeshes[^1];
    }

    /// <summary>Brings a corner from where it lies in its piece to where it lies along the path.</summary>
    private void Bend(int corner, Placement piece)
    {
        int axis = plan.AxisIndex;
        Vector3 place = _mesh.Vertices[corner];
        // The distance from the end that comes first on the path. With Min -1, Max 3, Start 10 and
        // Scale 2, a corner at 0 lands at 12, or mirrored at 16.
        float inside = piece.Mirror ? piece.Variant.Max - place[axis] : place[axis] - piece.Variant.Min;
        place[axis] = piece.Start + piece.Scale * inside;

        // Bumps go on from one piece to the next.
        if (plan.Bumps is { } bumps) place += bumps.OffsetAt(place);
        (Vector3 position, Quaternion rotation) = _path.Evaluate(place[axis]);
        // The path's position already holds the way along; only the cross-section is left to be
        // turned.
        place[axis] = 0f;
        rotation *= _basis;
        _mesh.Vertices[corner] = position + Vector3.Transform(place + _aside, rotation);

        float along = piece.Mirror ? -piece.Scale : piece.Scale;
        if (_mesh.Normals.Count > corner)
        {
            Vector3 normal = _mesh.Normals[corner];
            // Normals are divided where tangents are multiplied, or they would no longer stand
            // upright on a stretched slope. Scale 2 makes 1 along the axis 0.5, and mirroring also
            // turns its sign.
            normal[axis] /= along;
            _mesh.Normals[corner] = Vector3.Transform(normal, rotation).ToDirection();
        }

        if (_mesh.Tangents.Count > corner)
        {
            Vector3 tangent = _mesh.Tangents[corner].AsVector3();
            tangent[axis] *= along;
            float side = _mesh.Tangents[corner].W;
            _mesh.Tangents[corner] = new Vector4(Vector3.Transform(tangent, rotation).ToDirection(), piece.Mirror ? -side : side);
        }
    }
}
