using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>Reads a mesh of a .glb file. Its materials go into the corners, so that it is one draw call.</summary>
internal sealed class MeshReader(GlbFile file, JsonElement source, JsonElement? skin)
{
    private readonly Mesh _mesh = new();

    public Mesh Read(string name)
    {
        _mesh.Name = name;
        foreach (JsonElement part in source.FindAll("primitives")) Read(part);
        ReadForms();
        if (skin?.FindNumber("inverseBindMatrices") is { } poses)
            _mesh.BindPoses.AddRange(Array.ConvertAll(file.Read<Matrix4x4>(poses), Mirroring.Mirrored));
        _mesh.Trim();
        _mesh.Apply();
        return _mesh;
    }

    private void Read(JsonElement part)
    {
        int first = _mesh.Vertices.Count;
        JsonElement corners = part.GetProperty("attributes");
        AddMirrored(_mesh.Vertices, corners.GetProperty("POSITION"));
        AddMirrored(_mesh.Normals, corners.GetProperty("NORMAL"));
        int[] triangles = file.ReadWholes(part.GetProperty("indices").GetInt32());
        _mesh.Triangles.EnsureCapacity(_mesh.Triangles.Count + triangles.Length);

        // Seen in the mirror, they turn the other way.
        for (int i = 0; i < triangles.Length; i += 3)
        {
            _mesh.Triangles.Add(first + triangles[i]);
            _mesh.Triangles.Add(first + triangles[i + 2]);
            _mesh.Triangles.Add(first + triangles[i + 1]);
        }

        if (skin is not null) ReadBones(corners);
        if (corners.FindNumber("TEXCOORD_0") is { } picture)
        {
            // The files count from a picture's top.
            foreach (Vector2 uv in file.Read<Vector2>(picture)) _mesh.TextureCoordinates[0].Add(new Vector4(uv.X, 1f - uv.Y, 0f, 0f));
        }

        Paint(part, corners, first);
    }

    private void AddMirrored(List<Vector3> list, JsonElement accessor)
    {
        int first = list.Count;
        list.AddRange(file.Read<Vector3>(accessor.GetInt32()).AsSpan());
        foreach (ref Vector3 value in CollectionsMarshal.AsSpan(list)[first..]) value = value.Mirrored();
    }

    private void ReadBones(JsonElement corners)
    {
        Vector4[] bones = file.Read<Vector4>(corners.GetProperty("JOINTS_0").GetInt32());
        Vector4[] shares = file.Read<Vector4>(corners.GetProperty("WEIGHTS_0").GetInt32());
        for (int i = 0; i < bones.Length; i++)
        {
            Vector4 numbers = bones[i];
            _mesh.BoneWeights.Add(new BoneWeights((int)numbers.X, (int)numbers.Y, (int)numbers.Z, (int)numbers.W, shares[i]));
        }
    }

    private void ReadForms()
    {
        JsonElement[] parts = [.. source.FindAll("primitives")];
        JsonElement[] names = [.. source.Find("extras")?.FindAll("targetNames") ?? []];
        int count = parts[0].FindAll("targets").Count();
        for (int i = 0; i < count; i++)
        {
            var moves = new List<Vector3>();
            var normalMoves = new List<Vector3>();
            foreach (JsonElement part in parts)
            {
                JsonElement target = part.GetProperty("targets")[i];
                AddMirrored(moves, target.GetProperty("POSITION"));
                if (target.Find("NORMAL") is { } normals) AddMirrored(normalMoves, normals);
            }

            _mesh.Forms.Add(new MeshForm(i < names.Length ? names[i].GetString() ?? "" : "", moves, normalMoves));
        }
    }

    private void Paint(JsonElement part, JsonElement corners, int first)
    {
        JsonElement? material = part.FindNumber("material") is { } number ? file.List("materials")[number] : null;
        JsonElement? surface = material?.Find("pbrMetallicRoughness");
        Vector4 colour = surface?.FindVector("baseColorFactor", Vector4.One) ?? Vector4.One;
        float rough = surface?.Find("roughnessFactor")?.GetSingle() ?? (material is null ? 0.7f : 1f);
        float metal = surface?.Find("metallicFactor")?.GetSingle() ?? (material is null ? 0f : 1f);
        Vector3 glow = material?.FindVector("emissiveFactor", Vector3.Zero) ?? Vector3.Zero;

        int count = _mesh.Vertices.Count - first;
        Vector4[]? shades = corners.FindNumber("COLOR_0") is { } colours ? file.Read<Vector4>(colours) : null;
        var finish = new Vector4(rough, metal, glow == Vector3.Zero ? 0f : 1f, 0f);
        for (int i = 0; i < count; i++)
        {
            _mesh.Colours.Add(shades is null ? colour : shades[i] * colour);
            _mesh.Finishes.Add(finish);
        }

        _mesh.Surfaces.Add(new MeshSurface(material?.FindText("name") ?? "", first, count, colour));
    }
}
