using Jitter2.Dynamics;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>One contact of the simulation that adds to a touch. A mesh touches with many triangles at once.</summary>
internal readonly record struct WatchedContact(Arbiter Arbiter, Touch Touch, bool IsFirst);
