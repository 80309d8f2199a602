/*
 * Splits the bike once into what is simulated and what is drawn, then poses the drawn half each
 * frame so that only it leans. Begin calls SeparateLooks a frame after the start, which fills
 * _parts and _bones with pairs of a place to follow and an object to move, and then hooks up Pose.
 * Pose copies the places upright, leans their common parent by _tiltBikeAngle, which OnLateFrame
 * moves towards its target, and then tilts the wheels. That order matters, as the later steps read
 * the pose that the earlier ones have set.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Effects;

namespace Korvalo.Game.Bikes.Looks;

/// <content>
/// Parts what is seen from what rides: each mesh leaves a mark in its place and goes below one object that leans. Each frame the meshes
/// take the places of their marks, and the whole leans about the point where the bike stands.
/// </content>
public sealed partial class TiltBike
{
    private readonly List<(Transform Mark, Transform Seen)> _parts = [];
    private readonly List<(Transform Bone, Transform Seen)> _bones = [];
    private Transform? _visualParent;
    /// <summary>
    /// Smoothed pose of the visuals in the bike's own axes. It is kept here because Pose sets the
    /// transform back to zero each frame; being local, it doesn't lag behind as the bike drives on.
    /// </summary>
    private Vector3 _currentLocalPosition;
    private Quaternion _currentLocalRotation = Quaternion.Identity;

    private void SeparateLooks()
    {
        var visuals = new SceneObject("Visuals") { IsGenerated = true };
        Object.Children.Add(visuals);
        _visualParent = visuals.Transform;

        foreach (MeshRenderer part in Object.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            if (!IsPartOfWheel(part.Object)) Separate(part.Object);
        }

        // The search starts one level higher to find loose parts beside the bike too. Their own
        // transform, which physics moves, serves as the mark.
        foreach (WobbleStuff loose in (Object.Parent ?? Object).GetAllInChildren<WobbleStuff>(includeInactive: true))
        {
            if (loose.VisualStuff is not { } seen) continue;
            seen.Object.MoveTo(visuals, keepWorldPose: true);
            _parts.Add((loose.Transform, seen));
        }

        foreach (Transform effect in Object.Get<BikeEffects>()?.GetAllTiltingEffects() ?? [])
        {
            _parts.Add((LeaveMark(effect.Object, "EffectPosition"), effect));
            effect.Object.MoveTo(visuals, keepWorldPose: true);
        }

        if (Character is not null) SeparateRider(Character.Object, visuals);
    }

    /// <summary>Wheels place themselves. They lean where they are.</summary>
    private bool IsPartOfWheel(SceneObject part) => Array.Exists(_wheels, wheel => wheel.VisualTransform is { } visual && part.IsWithin(visual.Object));

    private void Separate(SceneObject part)
    {
        Transform mark = LeaveMark(part, part.Name);
        // Arm and fork have to work on the mark, because Follow overwrites the pose of the seen
        // part each frame. The mark has the old parent, so the fork's resting position still
        // holds.
        if (part.Get<SwingArm>() is { } arm)
        {
            var own = new SwingArm();
            own.CopyValuesFromAnotherSwingArm(arm);
            mark.Object.Components.Add(own);
            arm.Destroy();
        }

        if (part.Get<FrontFork>() is { } fork)
        {
            mark.Object.Components.Add(fork.Copy());
            fork.Destroy();
        }

        part.MoveTo(_visualParent!.Object, keepWorldPose: true);
        _parts.Add((mark, part.Transform));
    }

    private static Transform LeaveMark(SceneObject part, string name)
    {
        var mark = new SceneObject(name) { IsGenerated = true };
        part.Parent!.Children.Add(mark);
        mark.Transform.SetLocalPose(part.Transform.LocalPosition, part.Transform.LocalRotation);
        mark.Transform.LocalScale = part.Transform.Scale;
        return mark.Transform;
    }

    /// <summary>What is seen of the rider hangs on bones of its own, which follow the ones that he is moved by.</summary>
    private void SeparateRider(SceneObject rider, SceneObject visuals)
    {
        var twin = new SceneObject("klooni") { IsGenerated = true };
        visuals.Children.Add(twin);
        var seen = new Dictionary<Transform, Transform>();
        foreach (SkinnedMeshRenderer skin in rider.GetAllInChildren<SkinnedMeshRenderer>(includeInactive: true))
        {
            for (int i = 0; i < skin.Bones.Count; i++)
            {
                if (skin.Bones[i] is { } bone) skin.Bones[i] = FindSeen(bone);
            }
        }

        Transform FindSeen(Transform bone)
        {
            // Skins that share a bone get the same twin, so each bone is paired once. The twins
            // can lie flat below one object because Follow sets poses in world space.
            if (seen.TryGetValue(bone, out Transform? known)) return known;
            var made = new SceneObject(bone.Object.Name);
            twin.Children.Add(made);
            made.Transform.LocalScale = bone.Scale;
            _bones.Add((bone, made.Transform));
            return seen[bone] = made.Transform;
        }
    }

    private void Pose()
    {
        if (!IsRunning || _visualParent is not { } visuals) return;
        // LeanAboutGround starts from this pose, so without the reset the last lean would go into
        // the new one.
        visuals.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        Follow(_parts);
        Follow(_bones);
        LeanAboutGround(visuals);
        foreach (Wheel wheel in _wheels) LeanWheel(wheel, visuals);

        // Who tumbles far away from the bike doesn't lean with it.
        if (!IsAlive) Follow(_bones);
    }

    private static void Follow(List<(Transform Place, Transform Seen)> pairs)
    {
        for (int i = 0; i < pairs.Count; i++)
        {
            (Transform place, Transform seen) = pairs[i];
            if (!place.Object.IsDestroyed && !seen.Object.IsDestroyed) seen.SetPose(place.Position, place.Rotation);
        }
    }

    private void LeanAboutGround(Transform visuals)
    {
        (Vector3 pivot, Vector3 axis) = FindGround();
        Quaternion lean = Rotations.About(axis, _tiltBikeAngle);
        // Turns the bike's origin about the ground point: with the pivot 1 m below it and a lean
        // of 10 degrees, it goes 0.17 m sideways and 0.015 m down.
        Vector3 position = Transform.ToLocalPoint(pivot + Vector3.Transform(visuals.Position - pivot, lean));
        Quaternion rotation = Quaternion.Normalize(Quaternion.Conjugate(Transform.Rotation) * lean * visuals.Rotation);

        float time = World.Clock.FrameTime;
        // With a frame of 0.02 s and a factor of 1, this goes 2% of the way that is left. The
        // clamp keeps a long frame from overshooting.
        _currentLocalPosition = Vector3.Lerp(_currentLocalPosition, position, Numbers.Clamp01(time * smoothingFactorPositionnn));
        _currentLocalRotation = Quaternion.Slerp(_currentLocalRotation, rotation, Numbers.Clamp01(time * smoothingFactorRotationnn));
        visuals.SetLocalPose(_currentLocalPosition, _currentLocalRotation);
    }

    /// <summary>Where the bike stands, and the way along the ground there.</summary>
    private (Vector3 Place, Vector3 Ahead) FindGround()
    {
        Vector3 place = Vector3.Zero;
        Vector3 ahead = Vector3.Zero;
        int count = 0;
        foreach (Wheel wheel in _wheels)
        {
            if (wheel.IsDestroyed || !wheel.IsOnGround) continue;
            place += wheel.GroundPoint;
            ahead += wheel.GroundForward;
            count++;
        }

        // Wheels caught between two things may find ground that leads opposite ways.
        ahead = ahead.ToDirection();
        // With no wheel on the ground, the bike's own position and direction count. The direction
        // has its own check, as wheels that do touch can cancel out: (0, 0, 1) and (0, 0, -1) add
        // up to zero.
        return (count > 0 ? place / count : OwnerPosition, ahead == Vector3.Zero ? OwnerForward : ahead);
    }

    private void LeanWheel(Wheel wheel, Transform visuals)
    {
        if (wheel.IsDestroyed || wheel.VisualTransform is not { } seen || seen.Parent != Transform) return;
        // Treats the wheel's local pose as if it lay below the visuals. The result goes back into
        // the same transform, so the wheel must have placed itself anew before, or the lean would
        // add up.
        seen.SetPose(visuals.ToWorldPoint(seen.LocalPosition), visuals.Rotation * seen.LocalRotation);
    }
}
