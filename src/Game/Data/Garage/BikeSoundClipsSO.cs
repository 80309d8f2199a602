using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Garage;

/// <summary>The sounds of an engine.</summary>
public sealed class BikeSoundClipsSO : DataAsset
{
    /// <summary>One of them is heard, from any point on.</summary>
    public List<SoundClip> GasClips = [];

    public SoundClip? IdleClip;
    public float IdleClipVolume = 1f;
    public SoundClip? ReleaseGasClip;
    public float ReleaseGasClipVolume = 1f;

    /// <summary>Full gas with nothing to push; none for engines that fall quiet in the air.</summary>
    public SoundClip? LimiterClip;
}
