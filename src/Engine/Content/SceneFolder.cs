using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content;

/// <summary>
/// Scenes that stand in files of a content folder: the scene "85" in "levels/85.json", "pack/101" in "levels/pack/101.json".
/// </summary>
public sealed class SceneFolder(AssetStore assets, string folder) : ISceneSource
{
    public bool Has(string name) => assets.Has(GetPath(name));

    public IEnumerable<float> Fill(Scene scene)
    {
        AssetLoading<SceneFile> loading = assets.LoadInBackground<SceneFile>(GetPath(scene.Name));

        // Stepped worlds must take the same number of frames each time.
        while (!loading.IsDone && !scene.World.Clock.IsStepped) yield return loading.Progress;
        scene.Fill(loading.Asset.Make());
    }

    /// <summary>Reads a scene that will be loaded soon, with all that it needs, on the present thread.</summary>
    public void ReadAhead(string name) => assets.ReadAhead(new AssetReference(typeof(SceneFile), GetPath(name)));

    private string GetPath(string name) => $"{folder}/{name}.json";
}
