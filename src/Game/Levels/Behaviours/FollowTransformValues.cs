/*
 * Each frame copies the chosen parts of another object's pose, plus fixed offsets, so whatever
 * else sets those values here is overwritten.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Does as another object does.</summary>
public sealed class FollowTransformValues : Component
{
    public SceneObject? FollowTransform;

    /// <summary>Degrees to add.</summary>
    public Vector3 RotationOffset;

    public Vector3 PositionOffset;

    /// <summary>Goes by what both are within their parents.</summary>
    public bool IsLocal = true;

    public bool FollowPosition;

    public bool FollowRotation = true;

    protected override void OnFrame()
    {
        if (FollowTransform.OrNull()?.Transform is not { } other) return;
        if (IsLocal)
        {
            // Angles are added axis by axis, not combined as turns: 350 degrees with an offset of
            // 20 becomes 370.
            if (FollowRotation) Transform.LocalEulerAngles = other.LocalEulerAngles + RotationOffset;
            if (FollowPosition) Transform.LocalPosition = other.LocalPosition + PositionOffset;
            return;
        }

        if (FollowRotation) Transform.EulerAngles = other.EulerAngles + RotationOffset;
        // The offset runs along the world's axes and doesn't turn with the other object.
        if (FollowPosition) Transform.Position = other.Position + PositionOffset;
    }
}
