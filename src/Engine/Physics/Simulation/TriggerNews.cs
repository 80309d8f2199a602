/*
 * Says how a pair of colliders' overlap changed, for trigger listeners.
 */
namespace Korvalo.Engine.Physics.Simulation;

internal enum TriggerNews
{
    Entered,
    Stayed,
    Left,
}
