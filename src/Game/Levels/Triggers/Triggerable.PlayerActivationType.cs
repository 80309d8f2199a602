namespace Korvalo.Game.Levels.Triggers;

public sealed partial class Triggerable
{
    /// <summary>What the rider must be for the bike to count.</summary>
    public enum PlayerActivationType
    {
        Always = 0,
        OnlyAlive = 1,
        OnlyDead = 2,
    }
}
