namespace Korvalo.Game.Bikes.Rider;

/// <summary>How far the rider's hip is turned when he leans, in degrees for each of the two things that it points at.</summary>
public sealed class RotationConstraints
{
    public float[] ForwardRotationDeltaOffsets = [0f, 0f];
    public float[] IdleRotationDeltaOffsets = [0f, 0f];
    public float[] BackwardRotationDeltaOffsets = [0f, 0f];
}
