using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A milestone as it stands for the player.</summary>
/// <param name="BuffDescription">What there is in all from there on.</param>
/// <param name="Sponsors">How many the player has.</param>
/// <param name="Share">How much of the way to it is done, if it is the next one.</param>
internal sealed record SponsorRow(SponsorMilestone Milestone, string BuffDescription, int Sponsors, bool IsNewlyUnlocked, float Share)
{
    public bool IsReached => Sponsors >= Milestone.SponsorsRequired;
}
