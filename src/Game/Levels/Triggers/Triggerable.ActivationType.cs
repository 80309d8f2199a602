namespace Korvalo.Game.Levels.Triggers;

public sealed partial class Triggerable
{
    /// <summary>What a sensor fires at.</summary>
    [Flags]
    public enum ActivationType
    {
        OnEnter = 1,
        OnExit = 2,
    }
}
