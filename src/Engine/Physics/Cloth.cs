using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Lets the mesh of its object's renderer hang and wave. The mesh has to be divided finely; its corners are the knots of a net that gravity
/// pulls and round colliders push aside. The cloth itself pushes nothing, and rests until something comes near.
/// </summary>
public sealed class Cloth : Component
{
    /// <summary>In metres of the mesh's own space: what lies above this height is sewn on.</summary>
    public float SewnAbove;

    /// <summary>Share of its speed that the air takes in a second.</summary>
    public float Drag = 1.5f;

    /// <summary>In m/s²: pulls at it together with gravity.</summary>
    [NotStored]
    public Vector3 ExternalAcceleration;

    private readonly List<Collider> _colliders = [];
    private readonly List<(RoundCore Last, RoundCore Now)> _near = [];
    private readonly List<RoundCore> _last = [];
    private ClothNet? _net;
    private Mesh? _mesh;

    /// <summary>Names what pushes it aside, in place of what did before. Only balls and rods can.</summary>
    public void SetColliders(IEnumerable<Collider> colliders)
    {
        _colliders.Clear();
        _colliders.AddRange(colliders.Where(static collider => collider.Core is not null));
        _last.Clear();
        foreach (Collider collider in _colliders) _last.Add(collider.Core!.Value);
    }

    protected internal override void OnStart()
    {
        if (Object.Get<MeshRenderer>() is not { Mesh: { } mesh } renderer) return;
        renderer.Mesh = _mesh = mesh.Copy();
        _net = new ClothNet(mesh, SewnAbove, Transform);
    }

    protected internal override void OnDestroyed() => _mesh?.Destroy();

    protected internal override void OnPhysicsStep()
    {
        if (_net is not { } net) return;
        FindNear(net);
        if (_near.Count > 0 || ExternalAcceleration != Vector3.Zero) net.Wake();
        if (!net.IsAwake) return;
        Vector3 pull = ExternalAcceleration + World.Physics.Gravity;
        net.Step(pull, Drag, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_near));
    }

    protected internal override void OnLateFrame()
    {
        if (_mesh is null || _net is not { IsAwake: true } net) return;
        net.Write(_mesh, Transform, World.Clock.StepFraction);
    }

    private void FindNear(ClothNet net)
    {
        _near.Clear();
        for (int i = 0; i < _colliders.Count; i++)
        {
            if (!_colliders[i].IsRunning) continue;
            RoundCore now = _colliders[i].Core!.Value;
            if (net.Reaches(now)) _near.Add((_last[i], now));
            _last[i] = now;
        }
    }
}
