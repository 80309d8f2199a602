/*
 * Shows a full bar and a fixed text on the ground, and swaps both for the remaining air time while
 * the bike is airborne.
 */
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Counts down the seconds in the air as soon as the bike leaves the ground.</summary>
public sealed class InGameUI_AlwaysGroundedChallenge : ChallengePanel<AlwaysGroundedChallenge>
{
    private const string STAY_GROUNDED_TEXT = "Stay grounded";

    public override LevelChallengeType Type => LevelChallengeType.AlwaysGrounded;

    protected override void Begin(AlwaysGroundedChallenge challenge)
    {
        GetElement.Init(0f, 1f, Type);
        GetElement.SetSlider(1f);
        GetElement.SetText(STAY_GROUNDED_TEXT);
    }

    protected override void Follow(AlwaysGroundedChallenge challenge)
    {
        // The bar runs from 0 to 1, so air time is shown as a share: 0.5 of 2 seconds left gives
        // 0.25, and the text gets 5 tenths.
        GetElement.SetSlider(challenge.IsGrounded ? 1f : challenge.AirborneTimeRemaining / challenge.MaxAirborneTime);
        if (challenge.IsGrounded) GetElement.SetText(STAY_GROUNDED_TEXT);
        else GetElement.SetTime((int)MathF.Round(MathF.Max(0f, challenge.AirborneTimeRemaining) * 10f));
    }
}
