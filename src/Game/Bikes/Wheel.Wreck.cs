using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>A wheel that has come off rolls away as a thing of its own.</summary>
public sealed partial class Wheel
{
    private const float WreckSpin = 10f;

    /// <summary>m/s to either side, or both wheels come to lie in the same place.</summary>
    private const float PartingSpeed = 1.5f;

    /// <summary>Kilograms of a wheel that has come off.</summary>
    public float LooseMass = 40f;

    /// <summary>Share of its speed and spin that a wheel which has come off loses per second.</summary>
    public float LooseDrag = 0.3f;

    private void BreakLoose(BikeController.DeathParameters death)
    {
        if (!_isAlive || death.DeathMode == BikeController.PlayerDeathMode.SoftFail) return;
        _isAlive = false;
        IsOnGround = false;
        _body.ContactHook -= ModificationEvent;
        Callbacks.Raise(OnWheelDestroyed, this);

        var (velocity, isGhost) = (Velocity, _ghost is not null);
        _collider.Destroy();
        _collider.IsEnabled = false;
        Object.MoveTo(null, keepWorldPose: true);
        if (!IsDisabled) RollAway(death, velocity, isGhost);
    }

    private void RollAway(BikeController.DeathParameters death, Vector3 velocity, bool isGhost)
    {
        if (VisualTransform is { } visual)
        {
            Transform.SetPose(visual.Position, visual.Rotation);
            visual.Object.MoveTo(Object, keepWorldPose: false);
            visual.SetLocalPose(default, Quaternion.Identity);
        }

        var body = new RigidBody { Mass = LooseMass, LinearDrag = LooseDrag, AngularDrag = LooseDrag };
        Object.Components.Add(body);
        foreach (MeshRenderer part in Object.GetAllInChildren<MeshRenderer>())
        {
            part.Object.Components.Add(new MeshCollider { Mesh = part.Mesh, IsConvex = true });
        }

        Object.SetLayerOfAll(isGhost ? Layers.GhostBikes : Layers.Bike);
        bool isBehind = _restPosition.Z < _otherWheel._restPosition.Z;
        body.Velocity = velocity + _body.Transform.Right * (isBehind ? -PartingSpeed : PartingSpeed);
        body.AddTorque(Helpers.RandomUnitVector * WreckSpin, ForceMode.Impulse);
        if (death.ForceParameters is { } push) body.AddForce(push.GetForce(Transform, death.KillerTransform), push.ForceMode);
    }
}
