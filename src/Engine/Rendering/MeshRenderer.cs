using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Drawable
{
    public Mesh? Mesh;

    /// <summary>One for each list of triangles; an empty place is not drawn, and the last one serves all that follow.</summary>
    public List<Material?> Materials = [];

    /// <summary>The first material.</summary>
    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0] : null;
        set
        {
            if (Materials.Count > 0) Materials[0] = value;
            else Materials.Add(value);
        }
    }

    public override Bounds WorldBounds => Mesh?.Bounds.Through(Transform.LocalToWorld) ?? Bounds.Empty;

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { IsDestroyed: false } mesh || Materials.Count == 0) return;
        for (int i = 0; i < mesh.SubMeshes.Count; i++)
        {
            Material? material = Materials[Math.Min(i, Materials.Count - 1)];
            if (material is not null) list.Add(this, mesh, i, material, Transform.LocalToWorld);
        }
    }
}
