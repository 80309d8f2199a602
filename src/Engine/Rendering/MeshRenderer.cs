using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh at the place of its object.</summary>
public sealed class MeshRenderer : Drawable
{
    /// <summary>One for each list of triangles; an empty place is not drawn, and the last one serves all that follow.</summary>
    public List<Material?> Materials = [];

    private Mesh? _mesh;
    private int _measuredVersion = -1;
    private bool _hasMoved = true;
    private Bounds _worldBounds;
    private Material? _ownMaterial;

    [Stored]
    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            _measuredVersion = -1;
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

    /// <summary>A copy of the first material that only this renderer uses, made when it is first asked for and shown from then on.</summary>
    public Material? OwnMaterial
    {
        get
        {
            if (Material is null || Material == _ownMaterial) return Material;
            return Material = _ownMaterial = Material.Copy();
        }
    }

    public override Bounds WorldBounds
    {
        get
        {
            if (_mesh is null) return Bounds.Empty;
            if (!_hasMoved && _measuredVersion == _mesh.Version) return _worldBounds;
            _worldBounds = _mesh.Bounds.Through(Transform.LocalToWorld);
            _measuredVersion = _mesh.Version;
            _hasMoved = false;
            return _worldBounds;
        }
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Transform.Moved += OnMoved;
        _hasMoved = true;
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Transform.Moved -= OnMoved;
    }

    protected internal override void Draw(DrawList list)
    {
        if (_mesh is not { IsDestroyed: false } mesh || Materials.Count == 0) return;
        for (int i = 0; i < mesh.SubMeshes.Count; i++)
        {
            Material? material = Materials[Math.Min(i, Materials.Count - 1)];
            if (material is not null) list.Add(this, mesh, i, material, Transform.LocalToWorld);
        }
    }

    private void OnMoved() => _hasMoved = true;
}
