namespace Korvalo.Common.Drives;

/// <summary>Height and progress of every 100th moment as they were. The compact form loses a little with each moment, and starts afresh here.</summary>
public struct ErrorCorrection
{
    public float Y;
    public float Z;
}
