namespace Korvalo.Game.Roads.Extending;

/// <summary>How a run is made along one axis.</summary>
/// <param name="Settings">In numbers that can be built.</param>
/// <param name="Size">The length that is wanted.</param>
/// <param name="Copies">How many times the middle is wanted, where copies are counted.</param>
internal sealed record AxisPlan(MeshExtender.Axis Axis, MeshExtender.AxisSettings Settings, float Size, int Copies)
{
    public int Index => (int)Axis;
}
