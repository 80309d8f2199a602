using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>A small mass that trails behind a point of the bike as if on a rubber band. What should sway with the ride goes by it.</summary>
public sealed class Spring : Component
{
    private const float AtRest = 0.001f;

    public Transform? SpringTarget;

    /// <summary>The mass, which has a body.</summary>
    public Transform? SpringObj;

    /// <summary>Left to itself together with the mass.</summary>
    public Transform? HipTarget;

    /// <summary>Newtons at the end of the band.</summary>
    public float SpringForce = 100f;

    /// <summary>Newtons for one whole length of the band per second.</summary>
    public float Damper = 2.5f;

    /// <summary>Metres that the mass may be away at most.</summary>
    public float Radius = 2f;

    private RigidBody _springRB = null!;
    private float _compression;

    protected override void OnStart()
    {
        _springRB = SpringObj!.Object.Get<RigidBody>()!;
        SpringObj.Object.MoveTo(null, keepWorldPose: true);
        HipTarget?.Object.MoveTo(null, keepWorldPose: true);
    }

    /// <summary>What was set free would outlive the bike.</summary>
    protected override void OnDestroyed()
    {
        SpringObj?.Object.Destroy();
        HipTarget?.Object.Destroy();
    }

    protected override void OnPhysicsStep()
    {
        if (_springRB.IsDestroyed) return;
        Vector3 target = SpringTarget!.Position;
        Vector3 way = target - _springRB.Position;
        float distance = way.Length();
        if (distance > Radius) _springRB.Position = target - way.ToDirection() * Radius;

        float before = _compression;
        _compression = Numbers.Clamp01(distance / Radius);
        if (distance < AtRest) return;
        float force = _compression * SpringForce - (before - _compression) / Clock.StepTime * Damper;
        _springRB.AddForce(way.ToDirection() * force);
    }
}
