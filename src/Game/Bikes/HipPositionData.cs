using System.Numerics;

namespace Korvalo.Game.Bikes;

/// <summary>Where the rider's hip is while leaning back, riding and leaning forward.</summary>
public sealed class HipPositionData
{
    public Vector3 backward;
    public Vector3 idle;
    public Vector3 forward;
}
