/*
 * Pulls 0.55 times as hard as the default while it holds.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

public sealed class LowGravityChallenge : GravityChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.LowGravity;

    protected override float GravityModifier => 0.55f;
}
