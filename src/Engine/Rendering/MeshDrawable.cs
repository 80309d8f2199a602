using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh, each of its lists of triangles with a material.</summary>
public abstract class MeshDrawable : Drawable
{
    /// <summary>One for each list of triangles; an empty place is not drawn, and the last one serves all that follow.</summary>
    public List<Material?> Materials = [];

    private Material? _ownMaterial;

    [Stored]
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            OnMeshChanged();
        }
    }

    /// <summary>The first material, which others may share.</summary>
    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set
        {
            if (Materials.Count > 0) Materials[0] = value;
            else Materials.Add(value);
        }
    }

    /// <summary>A copy of the first material that only this renderer uses, made when first asked for and shown from then on.</summary>
    public Material? OwnMaterial
    {
        get
        {
            if (Material is null || Material == _ownMaterial) return Material;
            return Material = _ownMaterial = Material.Copy();
        }
    }

    private protected virtual void OnMeshChanged()
    {
    }

    /// <summary>Adds a mesh with these materials, or its simpler form where it looks small.</summary>
    /// <param name="room">That it takes in the world.</param>
    private protected void Draw(DrawList list, Mesh mesh, in Bounds room, in Matrix4x4 toWorld, Matrix4x4[]? bones = null)
    {
        if (mesh.IsDestroyed || Materials.Count == 0) return;
        Mesh shown = mesh.Far is { IsDestroyed: false } far && list.SizeOf(room) < mesh.FarSize * list.Simplicity ? far : mesh;
        for (int i = 0; i < shown.SubMeshes.Count; i++)
        {
            Material? material = Materials[Math.Min(i, Materials.Count - 1)];
            if (material is not null) list.Add(this, shown, i, material, toWorld, bones);
        }
    }
}
