/*
 * Pulls 1.7 times as hard as the default while it holds.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

public sealed class HighGravityChallenge : GravityChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.HighGravity;

    protected override float GravityModifier => 1.7f;
}
