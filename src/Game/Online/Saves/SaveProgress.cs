namespace Korvalo.Game.Online.Saves;

/// <summary>How far a save has come.</summary>
public struct SaveProgress
{
    public const int FRESH_STAR_LIMIT = 3;

    /// <summary>Those of both rounds.</summary>
    public int Stars;

    public int ChallengesCompleted;
    public int Experience;
    public int BikesOwned;

    /// <summary>Nobody would miss it.</summary>
    public readonly bool IsFresh => Stars <= FRESH_STAR_LIMIT && ChallengesCompleted == 0 && BikesOwned < 2;

    public override readonly string ToString() => $"stars {Stars}, challenges {ChallengesCompleted}, xp {Experience}, bikes {BikesOwned}";
}
