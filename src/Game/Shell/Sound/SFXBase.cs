using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Shell.Sound;

/// <summary>Ties a sound to something that happens to its object.</summary>
public abstract class SFXBase : Component
{
    /// <summary>0 to 1.</summary>
    public float volume = 1f;

    /// <summary>Takes a pitch from the range instead of the fixed one.</summary>
    public bool useRandomPitch;

    /// <summary>2 is an octave higher.</summary>
    public float pitch = 1f;

    /// <summary>The lowest and the highest pitch.</summary>
    public Vector2 randomPitch;

    /// <summary>Seconds after a sound in which no other plays.</summary>
    public float coolDown;

    public DelayHandler delayHandler = new();

    /// <summary>In seconds of game time.</summary>
    [NotStored]
    public double lastPlayTime = double.NegativeInfinity;

    public float GetPitch() => useRandomPitch ? randomPitch.GetNextRandom() : pitch;

    protected override void OnDestroyed() => delayHandler.Dispose();
}
