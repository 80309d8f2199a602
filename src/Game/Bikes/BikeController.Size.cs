using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;

namespace Korvalo.Game.Bikes;

/// <summary>Makes the whole bike larger or smaller, rider and all.</summary>
public sealed partial class BikeController
{
    /// <summary>Before them the rider's object has the skeleton and what belongs to it.</summary>
    private const int FirstRiderTarget = 3;

    /// <summary>Scales what there is, so that twice 1.5 makes 2.25. Nothing changes when it fails.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The scale is no size.</exception>
    /// <exception cref="InvalidOperationException">The bike is not put together as bikes must be.</exception>
    public void ScaleBike(float scale)
    {
        if (!(scale > 0f) || !float.IsFinite(scale)) throw new ArgumentOutOfRangeException(nameof(scale), scale, "A size above 0 is needed.");
        SceneObject root = Object.Parent ?? throw new InvalidOperationException($"The root of the bike's template must be the parent of {Object}.");
        JointPlace[] joints = RememberJoints(root);
        DriverAnimations? rider = Object.GetInChildren<DriverAnimations>();
        Transform? driver = rider?.GetDriverTransform();
        List<(Transform Target, Vector3 Position)> targets = RememberRiderTargets(driver);
        float lowest = LowestPoint;

        foreach (SceneObject part in root.Children)
        {
            part.Transform.LocalPosition *= scale;
            foreach (SceneObject child in part.Children) ScalePart(child, scale, driver);
        }

        foreach ((Transform target, Vector3 position) in targets)
        {
            target.Position = root.Transform.ToWorldPoint(root.Transform.ToLocalPoint(position) * scale);
            target.LocalScale *= scale;
        }

        foreach (Wheel wheel in Wheels) wheel.Resize(scale);
        foreach (JointPlace joint in joints) joint.Scale(scale);

        // It grows upwards, and not into the ground.
        root.Transform.Position += new Vector3(0f, lowest - LowestPoint, 0f);

        Vector3 handsBefore = targets.Find(place => place.Target == rider?.HandIKTarget).Position;
        rider?.ScalePositions(scale, handsBefore);
        rider?.RebuildRig();
        foreach (FrontFork fork in root.GetAllInChildren<FrontFork>()) fork.RefreshBasePosition();
        Prepare();
    }

    private float LowestPoint => MathF.Min(FrontWheel.Position.Y - FrontWheel.Radius, RearWheel.Position.Y - RearWheel.Radius);

    /// <summary>A wheel gets its size by <see cref="Wheel.Resize(float)"/>, the rider by the poses.</summary>
    private static void ScalePart(SceneObject part, float scale, Transform? driver)
    {
        if (part.Transform == driver) return;
        part.Transform.LocalPosition *= scale;
        if (part.Get<Wheel>() is null) part.Transform.LocalScale *= scale;
    }

    private static List<(Transform Target, Vector3 Position)> RememberRiderTargets(Transform? driver)
    {
        var targets = new List<(Transform, Vector3)>();
        for (int i = FirstRiderTarget; i < driver?.Object.Children.Count; i++)
        {
            Transform target = driver.Object.Children[i].Transform;
            targets.Add((target, target.Position));
        }

        return targets;
    }

    private static JointPlace[] RememberJoints(SceneObject root)
    {
        List<ConfigurableJoint> joints = root.GetAllInChildren<ConfigurableJoint>(includeInactive: true);
        foreach (ConfigurableJoint joint in joints)
        {
            if (joint.ConnectedBody?.Object.IsWithin(root) == true) continue;
            throw new InvalidOperationException($"Joint on '{joint.Object.Name}' must connect to a body of the same bike to be resized with it.");
        }

        return [.. joints.Select(static joint => new JointPlace(joint))];
    }

    /// <summary>Where a joint takes hold, in metres within its two bodies.</summary>
    private readonly struct JointPlace(ConfigurableJoint joint)
    {
        private readonly Vector3 _anchor = joint.Anchor * joint.Transform.Scale;
        private readonly Vector3 _connectedAnchor = joint.ConnectedAnchor * joint.ConnectedBody!.Transform.Scale;

        public void Scale(float scale)
        {
            joint.HasAutomaticAnchor = false;
            joint.Anchor = _anchor * scale / joint.Transform.Scale;
            joint.ConnectedAnchor = _connectedAnchor * scale / joint.ConnectedBody!.Transform.Scale;
            JointScaleUtility.ApplyOnce(joint, scale);
        }
    }
}
