using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>Somebody has taken the front wheel.</summary>
public sealed class NoFrontWheelChallenge : BikeChallenge
{
    /// <summary>Seconds that the front may slide over the ground before it grips.</summary>
    private const float MaxFrontDownDuration = 1f;

    public override LevelChallengeType Type => LevelChallengeType.NoFrontWheel;

    protected override void Change(BikeController bike)
    {
        bike.SetNoFronWheelChallenge(MaxFrontDownDuration);
        bike.FrontWheel.DisableWheel();
        bike.Object.GetInChildren<FrontFork>()?.Disable();
    }
}
