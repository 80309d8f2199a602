/*
 * Builds one Mesh out of all primitives of a glTF mesh by appending them to the same lists. For
 * each primitive in turn, ReadCorners adds the corners unless the one before had the same, then
 * the triangles follow, shifted by _first, and Paint writes the material into the corners. Forms
 * and bind poses come after that, and Trim and Apply last. The fields carry over from one
 * primitive to the next and _mesh is what Read returns, so each mesh needs a reader of its own.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>Reads a mesh of a .glb file. Its materials go into the corners, so that it is one draw call.</summary>
internal sealed class MeshReader(GlbFile file, JsonElement source, JsonElement? skin)
{
    private readonly Mesh _mesh = new();

    /// <summary>The lists of corners that were read last, which the next material may share, and where they begin in the mesh.</summary>
    private int _corners = -1;
    private int _first;
    private Vector4[]? _shades;

    /// <summary>How long a step is where the places of corners are whole numbers.</summary>
    public float Step { get; init; } = 1f;

    /// <summary>Where these places begin.</summary>
    public Vector3 Start { get; init; }

    public Mesh Read(string name)
    {
        _mesh.Name = name;
        JsonElement[] parts = [.. source.FindAll("primitives")];
        foreach (JsonElement part in parts) Read(part);
        // Corners that several primitives share are in the mesh once, so their moves may be added
        // only once too, or the forms would fall out of step with the vertices. This counts on
        // primitives with the same places following each other.
        ReadForms([.. parts.DistinctBy(GetPlaces)]);
        if (skin?.FindNumber("inverseBindMatrices") is { } poses)
            _mesh.BindPoses.AddRange(Array.ConvertAll(file.Read<Matrix4x4>(poses), Mirroring.Mirrored));
        _mesh.Trim();
        _mesh.Apply();
        return _mesh;
    }

    private static int GetPlaces(JsonElement part) => part.GetProperty("attributes").GetProperty("POSITION").GetInt32();

    private void Read(JsonElement part)
    {
        // With places in accessors 4, 4 and 7, the second primitive reuses the corners of the
        // first and the third adds its own. The -1 at the start matches no accessor, so the first
        // one reads.
        if (GetPlaces(part) != _corners) ReadCorners(part.GetProperty("attributes"));
        _corners = GetPlaces(part);

        int[] triangles = file.ReadWholes(part.GetProperty("indices").GetInt32());
        if (triangles.Length == 0) return;
        _mesh.Triangles.EnsureCapacity(_mesh.Triangles.Count + triangles.Length);

        // Seen in the mirror, they turn the other way.
        for (int i = 0; i < triangles.Length; i += 3)
        {
            // Indices count from the start of their own list of corners. With _first at 100, the
            // triangle 0, 1, 2 becomes 100, 102, 101.
            _mesh.Triangles.Add(_first + triangles[i]);
            _mesh.Triangles.Add(_first + triangles[i + 2]);
            _mesh.Triangles.Add(_first + triangles[i + 1]);
        }

        // The end is exclusive: indices from 24 to 47 paint 24 up to 48. Everything between is
        // painted, so materials that share a list need stretches that don't overlap, or the later
        // one wins.
        Paint(part, triangles.Min(), triangles.Max() + 1);
    }

    private void ReadCorners(JsonElement corners)
    {
        _first = _mesh.Vertices.Count;
        Vector3[] places = file.Read<Vector3>(corners.GetProperty("POSITION").GetInt32());
        // Step and Start belong to the file's space and so come before the mirroring. With a step
        // of 0.01 and a start of -1, a stored 250 becomes 1.5.
        foreach (ref Vector3 place in places.AsSpan()) place = (place * Step + Start).Mirrored();
        _mesh.Vertices.AddRange(places);
        _mesh.Normals.AddRange(ReadMirrored(corners.GetProperty("NORMAL")));
        if (skin is not null) ReadBones(corners);
        if (corners.FindNumber("TEXCOORD_0") is { } picture)
        {
            // The files count from a picture's top.
            foreach (Vector2 uv in file.Read<Vector2>(picture)) _mesh.TextureCoordinates[0].Add(new Vector4(uv.X, 1f - uv.Y, 0f, 0f));
        }

        _shades = corners.FindNumber("COLOR_0") is { } colours ? file.Read<Vector4>(colours) : null;
        // Only makes room, so that Paint can write by index; the values come from there.
        CollectionsMarshal.SetCount(_mesh.Colours, _mesh.Vertices.Count);
        CollectionsMarshal.SetCount(_mesh.Finishes, _mesh.Vertices.Count);
    }

    private Vector3[] ReadMirrored(JsonElement accessor)
    {
        Vector3[] values = file.Read<Vector3>(accessor.GetInt32());
        foreach (ref Vector3 value in values.AsSpan()) value = value.Mirrored();
        return values;
    }

    private void ReadBones(JsonElement corners)
    {
        Vector4[] bones = file.Read<Vector4>(corners.GetProperty("JOINTS_0").GetInt32());
        Vector4[] shares = file.Read<Vector4>(corners.GetProperty("WEIGHTS_0").GetInt32());
        for (int i = 0; i < bones.Length; i++)
        {
            (Vector4 numbers, Vector4 share) = (bones[i], shares[i]);
            // Shares must fill up from the front: (0.5, 0.5, 0, 0) passes, (0.5, 0, 0.5, 0)
            // throws.
            if ((share.X == 0f && share.Y > 0f) || (share.Y == 0f && share.Z > 0f) || (share.Z == 0f && share.W > 0f))
                throw new InvalidDataException("A corner has a bone after one without a share, which would not move it.");
            _mesh.BoneWeights.Add(new BoneWeights((int)numbers.X, (int)numbers.Y, (int)numbers.Z, (int)numbers.W, share));
        }
    }

    private void ReadForms(JsonElement[] parts)
    {
        JsonElement[] names = [.. source.Find("extras")?.FindAll("targetNames") ?? []];
        // The first part sets the number of forms. Another part with fewer targets throws below,
        // and names that are missing become empty.
        int count = parts[0].FindAll("targets").Count();
        for (int i = 0; i < count; i++)
        {
            var moves = new List<Vector3>();
            var normalMoves = new List<Vector3>();
            foreach (JsonElement part in parts)
            {
                JsonElement target = part.GetProperty("targets")[i];
                moves.AddRange(ReadMirrored(target.GetProperty("POSITION")));
                if (target.Find("NORMAL") is { } normals) normalMoves.AddRange(ReadMirrored(normals));
            }

            _mesh.Forms.Add(new MeshForm(i < names.Length ? names[i].GetString() ?? "" : "", moves, normalMoves));
        }
    }

    /// <summary>Gives the stretch of corners that a material uses its colour.</summary>
    private void Paint(JsonElement part, int start, int end)
    {
        JsonElement? material = part.FindNumber("material") is { } number ? file.List("materials")[number] : null;
        JsonElement? surface = material?.Find("pbrMetallicRoughness");
        Vector4 colour = surface?.FindVector("baseColorFactor", Vector4.One) ?? Vector4.One;
        // A material that leaves out a factor gets glTF's default of 1; the milder values are for
        // primitives without a material.
        float rough = surface?.Find("roughnessFactor")?.GetSingle() ?? (material is null ? 0.7f : 1f);
        float metal = surface?.Find("metallicFactor")?.GetSingle() ?? (material is null ? 0f : 1f);
        Vector3 glow = material?.FindVector("emissiveFactor", Vector3.Zero) ?? Vector3.Zero;

        var finish = new Vector4(rough, metal, glow == Vector3.Zero ? 0f : 1f, 0f);
        for (int i = start; i < end; i++)
        {
            // _shades holds only the list read last and counts from 0, while the mesh's lists
            // count from _first.
            _mesh.Colours[_first + i] = _shades is null ? colour : _shades[i] * colour;
            _mesh.Finishes[_first + i] = finish;
        }

        _mesh.Surfaces.Add(new MeshSurface(material?.FindText("name") ?? "", _first + start, end - start, colour));
    }
}
