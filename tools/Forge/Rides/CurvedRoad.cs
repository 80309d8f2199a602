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
    private readonly PiecePath _path = new();

    public CurvedRoad(params (float Size, float Turn)[] pieces)
        : base(Vector3.Zero, Vector3.UnitZ)
    {
        _ = new SceneObject("road") { Components = { _path } };
        foreach ((float size, float turn) in pieces)
        {
            _path.PathPieces.Add(turn == 0f
                ? new PathPiece { Length = size }
                : new PathPiece { Type = PathPiece.PieceType.Circle, Radius = size, Angle = turn });
        }
    }

    public float Length => _path.Length;

    public override bool IsCurvedLevel => true;

    public override PathPosition GetPathPosition(Vector3 position, int pathTrackingId) => _path.GetPathPosition(position, pathTrackingId);
}
