using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh at the place of its object.</summary>
public sealed class MeshRenderer : MeshDrawable
{
    private int _measuredVersion = -1;
    private bool _hasMoved = true;
    private Bounds _worldBounds;

    public override Bounds WorldBounds
    {
        get
        {
            if (Mesh is null) return Bounds.Empty;
            if (!_hasMoved && _measuredVersion == Mesh.Version) return _worldBounds;
            _worldBounds = Mesh.Bounds.Through(Transform.LocalToWorld);
            _measuredVersion = Mesh.Version;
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
        if (Mesh is not null) Draw(list, Mesh, WorldBounds, Transform.LocalToWorld);
    }

    private protected override void OnMeshChanged() => _measuredVersion = -1;

    private void OnMoved() => _hasMoved = true;
}
