using System.Numerics;

namespace Korvalo.Game.Roads.Strips;

/// <summary>Where a road runs.</summary>
/// <param name="Start">From here its first piece is measured.</param>
/// <param name="Shift">How far it was carried since its points were laid.</param>
public sealed record RoadWay(Vector3 Start, List<RoadPair> Pairs, Vector3 Shift = default);
