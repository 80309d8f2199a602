/*
 * Names the stage of a touch that ContactWatch reports to listeners.
 */
namespace Korvalo.Engine.Physics.Simulation;

internal enum CollisionNews
{
    Begun,
    Stayed,
    Ended,
}
