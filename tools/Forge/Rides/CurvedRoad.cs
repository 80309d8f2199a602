using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Forge.Rides;

/// <summary>
/// A level road from the origin onwards, of straight pieces (their length, 0) and circular ones (their radius, and the degrees that they
/// turn to the right).
/// </summary>
public sealed class CurvedRoad : OpenRoad
{
    public CurvedRoad(params (float Size, float Turn)[] pieces)
        : base(Vector3.Zero, Vector3.UnitZ)
    {
        _ = new SceneObject("road") { Components = { Path } };
        foreach ((float size, float turn) in pieces)
        {
            Path.PathPieces.Add(turn == 0f
                ? new PathPiece { Length = size }
                : new PathPiece { Type = PathPiece.PieceType.Circle, Radius = size, Angle = turn });
        }
    }

    public PiecePath Path { get; } = new();

    public float Length => Path.Length;

    public override bool IsCurvedLevel => true;

    public override PathPosition GetPathPosition(Vector3 position, int pathTrackingId) => Path.GetPathPosition(position, pathTrackingId);
}
