using Korvalo.Engine.Animation;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes.Rider;

/// <content>What a crash makes of him: he lets go and tumbles, and from then on nobody but the laws of physics moves him.</content>
public sealed partial class DriverAnimations
{
    /// <summary>Metres per second squared, for one step, that throw each part of him off a bike that nothing else has thrown.</summary>
    private const float Throw = 100f;

    /// <summary>The share of his speed that he loses in a second while he tumbles: else he'd slide far away from where he crashed.</summary>
    private const float TumbleDrag = 0.7f;

    /// <summary>How his clothes slide and bounce.</summary>
    public PhysicsMaterial? RagdollMaterial;

    private readonly List<RigidBody> _bodyParts = [];

    private void FindBodyParts()
    {
        _bodyParts.Clear();
        GetDriverTransform()?.Object.CollectInChildren(_bodyParts, includeInactive: true);
        _bodyParts.RemoveAll(part => part.Object.Layer != Layers.Bike && !(IsGhost && part.Object.Layer == Layers.GhostBikes));
    }

    private void OnPlayerDied(BikeController.DeathParameters death)
    {
        if (!_isAlive) return;
        if (death.DeathMode == BikeController.PlayerDeathMode.SoftFail)
        {
            SetBool(LOST, true);
            return;
        }

        _isAlive = false;
        IsEnabled = false;
        foreach (Animator each in AllAnimators) each.IsEnabled = false;

        SetRagdoll(true);
        ShowToCamera();
        foreach (RigidBody part in _bodyParts) ThrowOff(part, death);
    }

    private void ShowToCamera()
    {
        bool isPlayer = _ghostBikeController is null or { IsReplayGhost: true };

        // Whom the finish itself throws off, since a rule of a challenge is still open, hasn't got there.
        bool isFinished = _ghostBikeController?.IsFinished ?? _bikeController is { Level.IsGoalReached: true };
        if (isPlayer && !isFinished && RagdollTransform is { } rider) CameraController.Instance?.SetNewTarget(rider);
    }

    private void ThrowOff(RigidBody part, BikeController.DeathParameters death)
    {
        if (death.ForceParameters is { } push)
        {
            part.AddForce(push.GetForce(part.Transform, death.KillerTransform) / _bodyParts.Count, push.ForceMode);
            return;
        }

        part.AddForce((part.Position - OwnerPosition).ToDirection() * Throw, ForceMode.Acceleration);
    }

    private void SetRagdoll(bool isOn)
    {
        SetRig(!isOn);
        foreach (RigidBody part in _bodyParts)
        {
            part.IsKinematic = !isOn;
            part.Object.Get<Collider>()?.IsTrigger = !isOn;
        }

        if (!isOn) return;
        foreach (RigidBody part in _bodyParts) Release(part);
        foreach (RigidBody part in _bodyParts) part.Object.Get<RagdollJoint>()?.TakeHold();
        if (_bodyParts.Count > 0) _bodyParts[0].Object.Components.Add(new FallenRider { Parts = _bodyParts });
    }

    private void SetRig(bool isOn)
    {
        foreach (Animator each in AllAnimators) each.Object.Get<RigBuilder>()?.IsEnabled = isOn;
    }

    /// <summary>Most parts of him only become solid now: while he rides, his head and chest are enough to get hurt.</summary>
    private void Release(RigidBody part)
    {
        part.IsEnabled = true;
        if (part.Object.Get<Collider>() is not { } collider) return;
        collider.IsEnabled = true;
        part.Object.MoveTo(Object.Parent, keepWorldPose: true);
        part.Object.Layer = IsGhost ? Layers.GhostBikes : Layers.Bike;
        collider.Material = RagdollMaterial;
        part.IsInterpolated = true;
        part.IsContinuous = true;
        part.Velocity = OwnerVelocity;
        part.LinearDrag = TumbleDrag;
        part.Object.GetOrAdd<HitMediator>().SetRb(part);
    }
}
