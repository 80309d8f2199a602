using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>The level has more of its own dangers.</summary>
public sealed class ExtraHazardsChallenge : LevelChallenge
{
    /// <summary>
    /// Names of things in the level that have an <see cref="ExtraHazard"/>; none for all of them. Names, since things are made anew with each run.
    /// </summary>
    public string[] HazardObjects = [];

    public override LevelChallengeType Type => LevelChallengeType.ExtraHazards;

    public override void OnLevelDestroyed() => ToggleHazards(false);

    protected override void OnStarted() => ToggleHazards(true);

    private void ToggleHazards(bool toggle)
    {
        foreach (ExtraHazard hazard in LevelChallengeController.CurrentMetaData?.Object.GetAllInChildren<ExtraHazard>(includeInactive: true) ?? [])
        {
            if (HazardObjects.Length == 0 || HazardObjects.Contains(hazard.Object.Name)) hazard.Toggle(toggle);
        }
    }
}
