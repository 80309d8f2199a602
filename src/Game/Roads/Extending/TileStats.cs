namespace Korvalo.Game.Roads.Extending;

/// <summary>What became of a source along an axis.</summary>
/// <param name="Copies">Of its middle.</param>
/// <param name="Period">The length of each.</param>
/// <param name="Step">How much each lies beside the one before it.</param>
/// <param name="Span">The length of the whole run.</param>
/// <param name="SectionReport">How many triangles each piece has.</param>
public readonly record struct TileStats(int Copies, float Period, float Step, float Span, string SectionReport);
