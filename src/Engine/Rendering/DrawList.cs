using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>What one camera draws in one frame, gathered from all drawables in its view.</summary>
public sealed class DrawList
{
    private readonly List<DrawItem> _items = [];
    private readonly List<MeshCopy> _copies = [];

    /// <summary>The eye that looks: for what turns towards it or simplifies with distance.</summary>
    public Matrix4x4 CameraToWorld { get; internal set; } = Matrix4x4.Identity;

    /// <summary>The share of the picture's height that a metre takes at a distance of one metre.</summary>
    public float Magnification { get; internal set; } = 1f;

    /// <summary>How many times larger than usual things may look and still be drawn in their simpler form.</summary>
    public float Simplicity { get; internal set; } = 1f;

    /// <summary>True while only shadows are drawn.</summary>
    public bool IsForShadows { get; internal set; }

    public IReadOnlyList<DrawItem> Items => _items;

    internal ReadOnlySpan<DrawItem> Span => CollectionsMarshal.AsSpan(_items);

    internal ReadOnlySpan<MeshCopy> Copies => CollectionsMarshal.AsSpan(_copies);

    /// <summary>The share of the picture's height that the longest side of a box takes.</summary>
    public float SizeOf(in Bounds box)
    {
        Vector3 size = box.Size;
        float distance = Vector3.Distance(box.Centre, CameraToWorld.Translation);
        return MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * Magnification / MathF.Max(0.01f, distance);
    }

    /// <param name="bones">Where each bone has moved the mesh, from mesh space to mesh space; none for stiff meshes.</param>
    public void Add(Drawable source, Mesh mesh, int subMesh, Material material, in Matrix4x4 toWorld, Matrix4x4[]? bones = null) =>
        _items.Add(new DrawItem(source, mesh, subMesh, material, toWorld, bones));

    /// <summary>Adds many copies of a mesh, which take a single call. Fill in all of them before anything else is added.</summary>
    /// <param name="centre">Where they are on the whole: decides what is drawn over what.</param>
    public Span<MeshCopy> AddCopies(Drawable source, Mesh mesh, int subMesh, Material material, Vector3 centre, int count)
    {
        int first = _copies.Count;
        if (count <= 0) return [];
        _items.Add(new DrawItem(source, mesh, subMesh, material, Matrix4x4.CreateTranslation(centre), null, first, count));
        CollectionsMarshal.SetCount(_copies, first + count);
        return CollectionsMarshal.AsSpan(_copies)[first..];
    }

    internal void Clear()
    {
        _items.Clear();
        _copies.Clear();
    }
}
