using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Models;

/// <summary>Hands out the clips of models: "models/rider.glb#sit".</summary>
public sealed class ClipLoader : AssetLoader<AnimationClip>
{
    public override IReadOnlyList<string> Endings => [ModelLoader.Ending];

    public override bool Owns(string path) => false;

    protected override AnimationClip Read(AssetFile file)
    {
        IReadOnlyList<AnimationClip> clips = file.Store.ReadWhole<Model>(file).Clips;
        return clips.FirstOrDefault(clip => clip.Name == file.Part)
            ?? throw new KeyNotFoundException($"Its clips are called {string.Join(", ", clips.Select(static clip => clip.Name))}.");
    }

    protected override AnimationClip CreateFallback(AssetFile file) => new(file.Part);
}
