namespace Korvalo.Engine.Physics;

/// <summary>How far a joint lets go: metres, or degrees.</summary>
/// <param name="Limit">To both sides of where it was at rest.</param>
/// <param name="ContactDistance">
/// How near the limit it may be felt already. The limits here are firm without; it is kept for whoever scales the joint.
/// </param>
public record struct JointLimit(float Limit, float ContactDistance = 0f);
