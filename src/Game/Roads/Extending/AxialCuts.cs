namespace Korvalo.Game.Roads.Extending;

/// <summary>Where a source is cut along an axis, and how far it reaches.</summary>
/// <param name="Start">Where its first piece ends and the middle begins.</param>
/// <param name="End">Where the middle ends and its last piece begins.</param>
/// <param name="Rows">How many rows of corners it has.</param>
public readonly record struct AxialCuts(float Start, float End, float Min, float Max, int Rows)
{
    /// <summary>The length of the middle, which repeats.</summary>
    public float BandLength => End - Start;

    /// <summary>The length of both other pieces together.</summary>
    public float CapLength => Start - Min + (Max - End);
}
