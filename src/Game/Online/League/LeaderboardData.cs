using Korvalo.Game.Online.Accounts;

namespace Korvalo.Game.Online.League;

/// <summary>One of the ten best of the league. Messages hold its fields by their names.</summary>
public sealed class LeaderboardData
{
    /// <summary>None for a place that nobody has.</summary>
    public string? name;

    /// <summary>Two letters for the country.</summary>
    public string? flag;

    /// <summary>Levels on which others race against them.</summary>
    public int trophies;

    /// <summary>From 0 on.</summary>
    public int rank;

    /// <summary>Only told to whoever it is.</summary>
    public string? playerId;

    public bool IsLocalPlayer => playerId is { Length: > 0 } && playerId == PlayfabLoginManager.PlayfabID;
}
