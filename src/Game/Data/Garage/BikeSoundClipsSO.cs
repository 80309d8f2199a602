using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Garage;

/// <summary>The sounds of an engine.</summary>
public sealed class BikeSoundClipsSO : DataAsset
{
    /// <summary>One of them is heard, from any point on.</summary>
    public List<SoundClip> GasClips = [];

    /// <summary>Revolutions a minute at which they were recorded: the middle of a gear.</summary>
    public float GasRevs = 5000f;

    /// <summary>What the engine sounds like under gas at other revs, from low to high.</summary>
    public List<EngineLayer> GasLayers = [];

    public SoundClip? IdleClip;
    public float IdleClipVolume = 1f;

    /// <summary>Revolutions a minute.</summary>
    public float IdleRevs = 1500f;

    /// <summary>What it sounds like without gas when the wheels push it, from low to high.</summary>
    public List<EngineLayer> IdleLayers = [];

    public SoundClip? ReleaseGasClip;
    public float ReleaseGasClipVolume = 1f;

    /// <summary>Full gas with nothing to push; none for engines that fall quiet in the air.</summary>
    public SoundClip? LimiterClip;

    /// <summary>Revolutions a minute.</summary>
    public float LimiterRevs = 7750f;
}
