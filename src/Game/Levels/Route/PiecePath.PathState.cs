namespace Korvalo.Game.Levels.Route;

public sealed partial class PiecePath
{
    /// <summary>Where somebody was found last.</summary>
    /// <param name="PreviousPathIndex">The piece.</param>
    /// <param name="PreviousPiecePosition">Where on it, from 0 to 1.</param>
    private readonly record struct PathState(int PreviousPathIndex, float PreviousPiecePosition);
}
