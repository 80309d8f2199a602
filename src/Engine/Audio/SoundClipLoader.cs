using Korvalo.Engine.Content;

namespace Korvalo.Engine.Audio;

/// <summary>Reads effects with everything else. Music is only found here and loads when it is asked to.</summary>
public sealed class SoundClipLoader : AssetLoader<SoundClip>
{
    private const int SmallestMusicFile = 500_000;

    public override IReadOnlyList<string> Endings { get; } = [".wav", ".ogg"];

    protected override SoundClip Read(AssetFile file)
    {
        var clip = new SoundClip(file.FullPath);
        if (new FileInfo(file.FullPath).Length < SmallestMusicFile) clip.Load();
        return clip;
    }

    protected override SoundClip CreateFallback(AssetFile file) => new(file.Name, [], 1, SoundRecording.Rate);
}
