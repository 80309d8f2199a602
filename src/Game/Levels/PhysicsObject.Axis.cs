/*
 * Picks the one axis that SetMotion or SetTurns leaves unlocked.
 */
namespace Korvalo.Game.Levels;

public sealed partial class PhysicsObject
{
    public enum Axis
    {
        X,
        Y,
        Z,
    }
}
