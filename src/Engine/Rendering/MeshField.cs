using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Shows a mesh at many places close to each other, as grass grows. Each tuft as an object of its own would take ten times as much memory, and
/// longer to load and to look for.
/// </summary>
public sealed class MeshField : StiffDrawable
{
    private readonly Matrix4x4[] _places;
    private readonly (Matrix4x4 ToWorld, Bounds Room)[] _copies;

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

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { } mesh) return;
        foreach (ref readonly (Matrix4x4 ToWorld, Bounds Room) copy in _copies.AsSpan()) Draw(list, mesh, copy.Room, copy.ToWorld);
    }

    private protected override Bounds Measure(Mesh mesh)
    {
        Matrix4x4 toWorld = Transform.LocalToWorld;
        Bounds whole = Bounds.Empty;
        for (int i = 0; i < _copies.Length; i++)
        {
            Matrix4x4 place = _places[i] * toWorld;
            _copies[i] = (place, mesh.Bounds.Through(place));
            whole = whole.Include(_copies[i].Room);
        }

        return whole;
    }
}
