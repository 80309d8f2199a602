using Korvalo.Engine.Content;

namespace Korvalo.Engine.Audio;

/// <summary>Only finds sounds. They load when they are first played, or when somebody asks them to beforehand.</summary>
public sealed class SoundClipLoader : AssetLoader<SoundClip>
{
    public override IReadOnlyList<string> Endings { get; } = [".wav", ".ogg"];

    protected override SoundClip Read(AssetFile file) => new(file.FullPath);

    protected override SoundClip CreateFallback(AssetFile file) => new(file.Name, [], 1, SoundRecording.Rate);

    protected override void Check(SoundClip asset) => asset.Load();
}
