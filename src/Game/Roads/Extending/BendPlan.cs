namespace Korvalo.Game.Roads.Extending;

/// <summary>How a straight run is laid onto a path.</summary>
/// <param name="AxisIndex">The axis of the run that becomes the way ahead.</param>
/// <param name="Offset">How far the run lies beside the path.</param>
/// <param name="Subdivision">How finely it follows turns; 0 for at sharp corners only.</param>
public sealed record BendPlan(SplinePath Path, int AxisIndex, float Offset, int Subdivision);
