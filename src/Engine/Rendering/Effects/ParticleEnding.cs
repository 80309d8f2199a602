namespace Korvalo.Engine.Rendering.Effects;

/// <summary>What becomes of an effect's object when the last particle is gone.</summary>
public enum ParticleEnding
{
    /// <summary>Nothing: it can be played again.</summary>
    Stay,

    /// <summary>It is switched off, to wait for its next use.</summary>
    SwitchOff,

    Destroy,
}
