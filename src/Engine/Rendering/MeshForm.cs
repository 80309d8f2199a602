using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>Another form that a mesh can take, wholly or in part: how far each corner and its normal move for it.</summary>
public sealed record MeshForm(string Name, IReadOnlyList<Vector3> Moves, IReadOnlyList<Vector3> NormalMoves);
