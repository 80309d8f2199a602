namespace Korvalo.Engine.Audio;

/// <summary>What can be set on a mixer group by name.</summary>
public enum MixerValue
{
    /// <summary>In decibels: 0 leaves all as it is, -80 is silent.</summary>
    Volume,

    /// <summary>A factor.</summary>
    Pitch,

    /// <summary>In hertz: what lies above is dampened.</summary>
    LowPass,
}
