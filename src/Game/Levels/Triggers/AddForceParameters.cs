using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>A push: how hard and where to. Its unit depends on <see cref="ForceMode"/>.</summary>
public sealed class AddForceParameters
{
    /// <summary>Takes the magnitude from the range instead of the fixed one.</summary>
    public bool UseRandomForce;

    /// <summary>The least and the greatest.</summary>
    public Vector2 MinMaxForceMagnitude = new(1000f, 2000f);

    public float ForceMagnitude = 1000f;

    public ForceDirection ForceDirectionType = ForceDirection.AwayFromCollision;

    public ForceMode ForceMode = ForceMode.Impulse;

    /// <summary>Pushes along its forward direction, if that is asked for.</summary>
    public Transform? CustomForceTransform;

    /// <param name="transform">What is pushed.</param>
    /// <param name="other">What caused the push, if anything did. Without it the pushed thing's own direction counts.</param>
    public Vector3 GetForce(Transform transform, Transform? other)
    {
        Vector3 towards = other is null ? transform.Forward : (other.Position - transform.Position).ToDirection();
        Vector3 direction = ForceDirectionType switch
        {
            ForceDirection.CustomTransformForward => CustomForceTransform!.Forward,
            ForceDirection.TowardsCollision => towards,
            _ => -towards,
        };
        return direction * (UseRandomForce ? MinMaxForceMagnitude.GetNextRandom() : ForceMagnitude);
    }

    public enum ForceDirection
    {
        TowardsCollision = 0,
        AwayFromCollision = 1,
        CustomTransformForward = 2,
    }
}
