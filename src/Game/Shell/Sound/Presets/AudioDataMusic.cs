using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>A piece of music, and what it is for.</summary>
public sealed class AudioDataMusic : DataAsset
{
    public enum Type
    {
        Menu = 0,
        Game = 1,
    }

    public Type MusicType;

    public SoundClip? Clip;

    public float Volume = 1f;
}
