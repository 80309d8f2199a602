namespace Korvalo.Forge.Season;

/// <summary>Somebody who races in the league.</summary>
/// <param name="Pace">Beside a good ride, without falls.</param>
/// <param name="Falls">In 35 seconds.</param>
internal sealed record LeaguePlayer(string Name, float Pace, float Falls)
{
    /// <summary>A ride is as much better or worse than usual, as a share.</summary>
    private const float Mood = 0.05f;

    private const float SecondsForFall = 5f;

    public static readonly LeaguePlayer[] All =
    [
        new("beginner", 1.34f, 1.2f),
        new("average", 1.12f, 0.9f),
        new("good", 1.03f, 0.6f),
        new("expert", 0.94f, 0.3f),
        new("master", 0.86f, 0.15f),
    ];

    /// <param name="good">Seconds that a good ride takes in that level.</param>
    public float Ride(float good, Random random)
    {
        float seconds = good * Pace * (1f + Mood * (random.NextSingle() + random.NextSingle() + random.NextSingle() - 1.5f) * 2f);
        float left = MathF.Exp(-Falls * seconds / 35f);
        for (float chance = random.NextSingle(); chance > left; chance *= random.NextSingle()) seconds += SecondsForFall;
        return seconds;
    }
}
