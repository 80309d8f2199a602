/*
 * Tells whether entering or leaving the zone starts the sound.
 */
namespace Korvalo.Game.Levels.Triggers;

public sealed partial class DEPRECATED_SimpleSFX
{
    /// <summary>What sets it off.</summary>
    public enum Type
    {
        TriggerEnter = 0,
        TriggerExit = 1,
    }
}
