namespace Korvalo.Forge.Season;

/// <summary>A race of the league, and how it went.</summary>
/// <param name="Step">Where the player stood before it.</param>
internal readonly record struct LeagueMatch(int Step, int Division, float Seconds, float RivalSeconds)
{
    /// <summary>For pages and menus.</summary>
    public const float SecondsBetween = 25f;

    public bool IsWon => Seconds < RivalSeconds;

    /// <summary>Either could have won: a fall makes such a difference.</summary>
    public bool IsClose => MathF.Abs(Seconds - RivalSeconds) <= 5f;
}
