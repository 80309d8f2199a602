using System.Numerics;
using Korvalo.Engine.Rendering;
using SharpGLTF.Schema2;
using Material = SharpGLTF.Schema2.Material;
using Mesh = Korvalo.Engine.Rendering.Mesh;

namespace Korvalo.Engine.Models;

/// <summary>Reads a mesh of a .glb file. Its materials go into the corners, so that it is one draw call.</summary>
internal sealed class MeshReader(SharpGLTF.Schema2.Mesh source, Skin? skin)
{
    private readonly Mesh _mesh = new();

    public Mesh Read(string name)
    {
        _mesh.Name = name;
        foreach (MeshPrimitive part in source.Primitives) Read(part);
        ReadForms();
        if (skin is not null) _mesh.BindPoses.AddRange(skin.InverseBindMatrices.Select(static matrix => matrix.Mirrored()));
        _mesh.Apply();
        return _mesh;
    }

    private void Read(MeshPrimitive part)
    {
        int first = _mesh.Vertices.Count;
        _mesh.Vertices.AddRange(part.GetVertexAccessor("POSITION").AsVector3Array().Select(static place => place.Mirrored()));
        _mesh.Normals.AddRange(part.GetVertexAccessor("NORMAL").AsVector3Array().Select(static normal => normal.Mirrored()));
        foreach ((int a, int b, int c) in part.GetTriangleIndices()) _mesh.Triangles.AddRange([first + a, first + c, first + b]);
        if (skin is not null) ReadBones(part);
        Paint(part, first);
    }

    private void ReadBones(MeshPrimitive part)
    {
        IList<Vector4> bones = part.GetVertexAccessor("JOINTS_0").AsVector4Array();
        IList<Vector4> shares = part.GetVertexAccessor("WEIGHTS_0").AsVector4Array();
        for (int i = 0; i < bones.Count; i++)
        {
            Vector4 numbers = bones[i];
            _mesh.BoneWeights.Add(new BoneWeights((int)numbers.X, (int)numbers.Y, (int)numbers.Z, (int)numbers.W, shares[i]));
        }
    }

    private void ReadForms()
    {
        for (int i = 0; i < source.Primitives[0].MorphTargetsCount; i++)
        {
            var moves = new List<Vector3>();
            var normalMoves = new List<Vector3>();
            foreach (MeshPrimitive part in source.Primitives)
            {
                IReadOnlyDictionary<string, Accessor> target = part.GetMorphTargetAccessors(i);
                moves.AddRange(target["POSITION"].AsVector3Array().Select(static move => move.Mirrored()));
                if (target.TryGetValue("NORMAL", out Accessor? normals))
                    normalMoves.AddRange(normals.AsVector3Array().Select(static move => move.Mirrored()));
            }

            _mesh.Forms.Add(new MeshForm(source.Extras?["targetNames"]?[i]?.ToString() ?? "", moves, normalMoves));
        }
    }

    private void Paint(MeshPrimitive part, int first)
    {
        Vector4 colour = Find(part.Material, "BaseColor")?.Color ?? Vector4.One;
        float rough = Find(part.Material, "MetallicRoughness")?.GetFactor("RoughnessFactor") ?? 0.7f;
        float metal = Find(part.Material, "MetallicRoughness")?.GetFactor("MetallicFactor") ?? 0f;
        bool glows = Find(part.Material, "Emissive")?.Color is { } light && light.X + light.Y + light.Z > 0f;

        int count = _mesh.Vertices.Count - first;
        IList<Vector4>? shades = part.GetVertexAccessor("COLOR_0")?.AsColorArray();
        for (int i = 0; i < count; i++)
        {
            _mesh.Colours.Add(shades is null ? colour : shades[i] * colour);
            _mesh.Finishes.Add(new Vector4(rough, metal, glows ? 1f : 0f, 0f));
        }

        _mesh.Surfaces.Add(new MeshSurface(part.Material?.Name ?? "", first, count, colour));
    }

    private static MaterialChannel? Find(Material? material, string channel) => material?.FindChannel(channel);
}
