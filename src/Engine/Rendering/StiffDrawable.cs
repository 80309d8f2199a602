using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>Shows a mesh that nothing bends: its room is measured only when its object has moved or the mesh has changed.</summary>
public abstract class StiffDrawable : MeshDrawable
{
    private int _measuredVersion = -1;
    private bool _hasMoved = true;
    private Bounds _worldBounds;

    public sealed override Bounds WorldBounds
    {
        get
        {
            if (Mesh is null) return Bounds.Empty;
            if (!_hasMoved && _measuredVersion == Mesh.Version) return _worldBounds;
            _worldBounds = Measure(Mesh);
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

    /// <summary>The room that it takes in the world.</summary>
    private protected abstract Bounds Measure(Mesh mesh);

    private protected sealed override void OnMeshChanged() => _measuredVersion = -1;

    private void OnMoved() => _hasMoved = true;
}
