using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Triangles and what is known at their corners. The lists are open to all who build meshes and stay after drawing;
/// call <see cref="Apply"/> after a change. A list counts only when it has as many entries as <see cref="Vertices"/>.
/// The outward side of triangle (a, b, c) is where (b - a) x (c - a) points.
/// </summary>
public sealed class Mesh(string name = "") : IMortal
{
    private static int lastId;

    private Bounds[]? _boneBounds;
    private (int Form, int Version, Mesh Mesh)? _taken;

    /// <summary>A number that no other mesh of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; set; } = name;

    public List<Vector3> Vertices { get; } = [];

    public List<Vector3> Normals { get; } = [];

    /// <summary>Direction of growing u, and in w the handedness, 1 or -1.</summary>
    public List<Vector4> Tangents { get; } = [];

    /// <summary>
    /// In amounts of light (linear): what the shader makes of it. "standard" multiplies the material's colour with it and takes white where
    /// there are none; shaders for built surfaces add it as baked light, black where there are none; terrain reads four weights.
    /// </summary>
    public List<Vector4> Colours { get; } = [];

    /// <summary>
    /// For meshes whose materials were merged: roughness in x, metal in y, glow in z, 0 to 1. Colours go into <see cref="Colours"/>.
    /// </summary>
    public List<Vector4> Finishes { get; } = [];

    /// <summary>For meshes whose materials were merged: what each material gave its corners, so that they can be painted anew.</summary>
    public List<MeshSurface> Surfaces { get; } = [];

    /// <summary>Four channels of texture coordinates; most use only x and y of the first.</summary>
    public List<Vector4>[] TextureCoordinates { get; } = [[], [], [], []];

    /// <summary>For each corner up to four bones and how much each of them moves it.</summary>
    public List<BoneWeights> BoneWeights { get; } = [];

    /// <summary>For each bone the way from the mesh's space to the bone's own, as they stand when the mesh is in its own shape.</summary>
    public List<Matrix4x4> BindPoses { get; } = [];

    /// <summary>Other forms that whoever shows it can mix in.</summary>
    public List<MeshForm> Forms { get; } = [];

    /// <summary>Corner numbers, three for each triangle; one list for each material.</summary>
    public List<List<int>> SubMeshes { get; } = [[]];

    /// <summary>The first list of triangles, all there is in most meshes.</summary>
    public List<int> Triangles => SubMeshes[0];

    public Bounds Bounds { get; set; } = Bounds.Empty;

    /// <summary>For each bone, in its own space, the room of all corners that it moves.</summary>
    public IReadOnlyList<Bounds> BoneBounds => _boneBounds ??= MeasureBones();

    /// <summary>A simpler mesh that takes its place where it looks small.</summary>
    public Mesh? Far { get; set; }

    /// <summary>How small that is: the share of the picture's height that its longest side takes.</summary>
    public float FarSize { get; set; }

    /// <summary>Grows with each change that was applied.</summary>
    public int Version { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Nobody will read or change its lists again: once the graphics card has them, they are kept there alone.</summary>
    public bool IsOnlyShown { get; set; }

    /// <summary>Measures the mesh and tells all who use it that it has changed.</summary>
    public void Apply()
    {
        RecalculateBounds();
        _boneBounds = null;
        Version++;
    }

    public void RecalculateBounds() => Bounds = Bounds.Of(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Vertices));

    /// <summary>
    /// Gives each corner the mean direction of its triangles, larger ones counting for more. Corners at the same place stay apart.
    /// </summary>
    public void RecalculateNormals() => MeasureNormals(Vertices, SubMeshes, Normals);

    /// <summary>The same for a mesh that is still being made.</summary>
    public static void MeasureNormals(List<Vector3> vertices, IEnumerable<List<int>> subMeshes, List<Vector3> normals)
    {
        normals.Clear();
        for (int i = 0; i < vertices.Count; i++) normals.Add(Vector3.Zero);
        foreach (List<int> triangles in subMeshes)
        {
            for (int i = 0; i + 2 < triangles.Count; i += 3)
            {
                (int a, int b, int c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
                Vector3 outward = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
                normals[a] += outward;
                normals[b] += outward;
                normals[c] += outward;
            }
        }

        for (int i = 0; i < normals.Count; i++)
        {
            float length = normals[i].Length();
            normals[i] = length > 1e-12f ? normals[i] / length : Vector3.Zero;
        }
    }

    /// <summary>The corner that lies farthest in a direction of the world; none without corners.</summary>
    public Vector3? GetFarthestPoint(in Matrix4x4 toWorld, Vector3 direction)
    {
        Vector3 own = Vector3.TransformNormal(direction, Matrix4x4.Transpose(toWorld));
        (float most, Vector3? farthest) = (float.NegativeInfinity, null);
        foreach (Vector3 corner in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Vertices))
        {
            float far = Vector3.Dot(corner, own);
            if (far > most) (most, farthest) = (far, corner);
        }

        return farthest is { } found ? Vector3.Transform(found, toWorld) : null;
    }

    /// <summary>A mesh of its own with the same shape.</summary>
    public Mesh Copy()
    {
        var copy = new Mesh(Name) { Bounds = Bounds, Far = Far, FarSize = FarSize };
        copy.Vertices.AddRange(Vertices);
        copy.Normals.AddRange(Normals);
        copy.Tangents.AddRange(Tangents);
        copy.Colours.AddRange(Colours);
        copy.Finishes.AddRange(Finishes);
        copy.Surfaces.AddRange(Surfaces);
        copy.BoneWeights.AddRange(BoneWeights);
        copy.BindPoses.AddRange(BindPoses);
        copy.Forms.AddRange(Forms);
        for (int i = 0; i < TextureCoordinates.Length; i++) copy.TextureCoordinates[i].AddRange(TextureCoordinates[i]);
        copy.SubMeshes.Clear();
        foreach (List<int> triangles in SubMeshes) copy.SubMeshes.Add([.. triangles]);
        return copy;
    }

    /// <summary>
    /// The mesh in one of its other forms, with a far version that has taken it, too. All who ask share it. Itself where there is no such form.
    /// </summary>
    public Mesh InForm(int form)
    {
        if (form >= Forms.Count) return this;
        if (_taken is { } known && known.Form == form && known.Version == Version) return known.Mesh;
        Mesh copy = Copy();
        copy.Take(Forms[form], 1f);
        copy.Forms.Clear();
        copy.Far = Far?.InForm(form);
        copy.Apply();
        _taken = (form, Version, copy);
        return copy;
    }

    /// <summary>Moves its corners towards a form. Needs <see cref="Apply"/> afterwards.</summary>
    internal void Take(MeshForm form, float share)
    {
        for (int i = 0; i < form.Moves.Count; i++) Vertices[i] += form.Moves[i] * share;
        for (int i = 0; i < Math.Min(form.NormalMoves.Count, Normals.Count); i++) Normals[i] += form.NormalMoves[i] * share;
    }

    /// <summary>Empties it, for building it anew.</summary>
    public void Clear()
    {
        Vertices.Clear();
        Normals.Clear();
        Tangents.Clear();
        Colours.Clear();
        Finishes.Clear();
        Surfaces.Clear();
        BoneWeights.Clear();
        BindPoses.Clear();
        Forms.Clear();
        foreach (List<Vector4> channel in TextureCoordinates) channel.Clear();
        SubMeshes.Clear();
        SubMeshes.Add([]);
        Bounds = Bounds.Empty;
    }

    /// <summary>Empties its lists, and leaves all else as it is.</summary>
    internal void LetGo()
    {
        Vertices.Clear();
        Normals.Clear();
        Tangents.Clear();
        Colours.Clear();
        Finishes.Clear();
        foreach (List<Vector4> channel in TextureCoordinates) channel.Clear();
        foreach (List<int> triangles in SubMeshes) triangles.Clear();
        Trim();
    }

    /// <summary>Gives back the room that its lists keep for more corners.</summary>
    internal void Trim()
    {
        Vertices.TrimExcess();
        Normals.TrimExcess();
        Tangents.TrimExcess();
        Colours.TrimExcess();
        Finishes.TrimExcess();
        BoneWeights.TrimExcess();
        foreach (List<Vector4> channel in TextureCoordinates) channel.TrimExcess();
        foreach (List<int> triangles in SubMeshes) triangles.TrimExcess();
    }

    /// <summary>Gives back what it holds, on the graphics card too.</summary>
    public void Destroy()
    {
        Clear();
        IsDestroyed = true;
        Version++;
    }

    public override string ToString() => Name;

    private Bounds[] MeasureBones()
    {
        var rooms = new Bounds[BindPoses.Count];
        Array.Fill(rooms, Bounds.Empty);
        for (int i = 0; i < Math.Min(BoneWeights.Count, Vertices.Count); i++)
        {
            (int a, int b, int c, int d, Vector4 shares) = BoneWeights[i];
            if (shares.X > 0f) Include(a, Vertices[i]);
            if (shares.Y > 0f) Include(b, Vertices[i]);
            if (shares.Z > 0f) Include(c, Vertices[i]);
            if (shares.W > 0f) Include(d, Vertices[i]);
        }

        return rooms;

        void Include(int bone, Vector3 corner) => rooms[bone] = rooms[bone].Include(Vector3.Transform(corner, BindPoses[bone]));
    }
}
