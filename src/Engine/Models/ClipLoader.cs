/*
 * Finds an animation clip for a path. Read takes a model's list of clips and picks the one whose
 * name equals the path's part, or else reads a data file and casts what it holds; no match or
 * another type throws.
 */
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Models;

/// <summary>Hands out the clips of models, "models/rider.glb#sit", and those that are data files.</summary>
public sealed class ClipLoader : AssetLoader<AnimationClip>
{
    public override IReadOnlyList<string> Endings => [ModelLoader.Ending, ".json"];

    public override bool Owns(string path) => false;

    protected override AnimationClip Read(AssetFile file)
    {
        // The ending is compared without regard to case, so "rider.GLB" counts as a model too.
        if (!file.Path.EndsWith(ModelLoader.Ending, StringComparison.OrdinalIgnoreCase))
            return file.Store.ReadWhole<DataAsset>(file) as AnimationClip ?? throw new InvalidDataException("It holds no clip.");

        IReadOnlyList<AnimationClip> clips = file.Store.ReadWhole<Model>(file).Clips;
        return clips.FirstOrDefault(clip => clip.Name == file.Part)
            ?? throw new KeyNotFoundException($"Its clips are called {string.Join(", ", clips.Select(static clip => clip.Name))}.");
    }

    protected override AnimationClip CreateFallback(AssetFile file) => new(file.Part);

    protected override void Finish(AnimationClip asset, AssetFile file)
    {
        if (asset.AssetPath.Length > 0) file.Store.Load<DataAsset>(file.Path);
    }
}
