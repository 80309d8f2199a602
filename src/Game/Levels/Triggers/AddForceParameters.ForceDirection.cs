/*
 * The choices from which GetForce picks where a push goes.
 */
namespace Korvalo.Game.Levels.Triggers;

public sealed partial class AddForceParameters
{
    public enum ForceDirection
    {
        TowardsCollision = 0,
        AwayFromCollision = 1,
        CustomTransformForward = 2,
    }
}
