namespace Korvalo.Game.Data;

/// <summary>How far the player has come in a tournament that isn't paid yet. Saves hold its fields by their names.</summary>
public sealed class TournamentResult
{
    /// <summary>0 for the daily one, 1 for the second one.</summary>
    public int Tournament;

    /// <summary>From 0 to 3.</summary>
    public int RoundsWon;
}
