namespace Korvalo.Game.Shell.Sound;

/// <summary>The sounds that things in a level make.</summary>
public enum SoundType
{
    Explosion = 0,
    GlassBreak = 1,
    PlankBreak = 2,
    BoxBreak = 3,
    UrnBreak = 4,
    Fireworks = 5,
    ChainLinkFence = 6,
}
