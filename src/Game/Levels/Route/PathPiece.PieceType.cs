/*
 * Decides whether a piece's length comes from Length or from Radius and Angle.
 */
namespace Korvalo.Game.Levels.Route;

public sealed partial class PathPiece
{
    public enum PieceType
    {
        Straight = 0,
        Circle = 1,
    }
}
