using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Shows a mesh at many places close to each other, as grass grows. Each tuft as an object of its own would take ten times as much memory, and
/// longer to load and to look for.
/// </summary>
public sealed class MeshField : MeshDrawable
{
    private readonly Matrix4x4[] _places;
    private readonly (Matrix4x4 ToWorld, Bounds Room)[] _copies;
    private int? _measuredVersion;
    private bool _hasMoved = true;
    private Bounds _worldBounds = Bounds.Empty;

    /// <param name="like">Whose mesh, materials and shadows it has.</param>
    /// <param name="places">In the space of its object.</param>
    public MeshField(MeshDrawable like, IEnumerable<Matrix4x4> places)
    {
        (Mesh, Materials, Properties) = (like.Mesh, [.. like.Materials], like.Properties);
        (CastsShadows, ReceivesShadows, SortingOrder) = (like.CastsShadows, like.ReceivesShadows, like.SortingOrder);
        _places = [.. places];
        _copies = new (Matrix4x4, Bounds)[_places.Length];
    }

    /// <summary>In the space of its object.</summary>
    public IReadOnlyList<Matrix4x4> Places => _places;

    public override Bounds WorldBounds
    {
        get
        {
            if (_hasMoved || _measuredVersion != Mesh?.Version) Measure();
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
        if (Mesh is not { } mesh) return;
        foreach (ref readonly (Matrix4x4 ToWorld, Bounds Room) copy in _copies.AsSpan()) Draw(list, mesh, copy.Room, copy.ToWorld);
    }

    private protected override void OnMeshChanged() => _hasMoved = true;

    private void OnMoved() => _hasMoved = true;

    private void Measure()
    {
        Matrix4x4 toWorld = Transform.LocalToWorld;
        Bounds room = Mesh?.Bounds ?? Bounds.Empty;
        _worldBounds = Bounds.Empty;
        for (int i = 0; i < _copies.Length; i++)
        {
            Matrix4x4 place = _places[i] * toWorld;
            _copies[i] = (place, room.Through(place));
            _worldBounds = _worldBounds.Include(_copies[i].Room);
        }

        _measuredVersion = Mesh?.Version;
        _hasMoved = false;
    }
}
