using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Turns what belongs to an object, and not the object itself.</summary>
public static class PrefabFlip
{
    /// <summary>Turns everything below an object by half a turn about the object's upright axis.</summary>
    public static void Flip180Y(SceneObject root)
    {
        var states = new List<TransformState>();
        Quaternion rotation = root.Transform.LocalRotation;
        root.Transform.LocalRotation = rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        Collect(root, states);
        root.Transform.LocalRotation = rotation;

        // Parents come before their children, so that each child is placed last.
        foreach (TransformState state in states) state.Transform.SetPose(state.Position, state.Rotation);
    }

    private static void Collect(SceneObject parent, List<TransformState> states)
    {
        foreach (SceneObject child in parent.Children)
        {
            states.Add(new TransformState(child.Transform, child.Transform.Position, child.Transform.Rotation));
            Collect(child, states);
        }
    }

    private readonly record struct TransformState(Transform Transform, Vector3 Position, Quaternion Rotation);
}
