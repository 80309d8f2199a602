using System.Text.Json.Serialization;

namespace Korvalo.Backend.Drives;

/// <summary>What tells how good a drive is.</summary>
/// <param name="TwoStars">The seconds that earn two stars.</param>
/// <param name="ThreeStars">The seconds that earn three.</param>
/// <param name="HasRounds">The rounds of a tournament are ridden on it, each harder than the one before.</param>
public sealed record RacedLevel(float TwoStars, float ThreeStars, bool HasRounds = false)
{
    /// <summary>Nobody rides it in less.</summary>
    [JsonIgnore]
    public float Shortest => ThreeStars / 2f;
}
