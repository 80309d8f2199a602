using System.Numerics;

namespace Korvalo.Forge.Rides;

/// <summary>Where everything was at one moment, for film strips.</summary>
public readonly record struct Frame(float Time, Vector3 Position, Quaternion Rotation, Vector3 FrontWheel, Vector3 RearWheel);
