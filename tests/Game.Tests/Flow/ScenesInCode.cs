using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Tests.Flow;

/// <summary>Scenes that a test makes itself, by their names.</summary>
internal sealed class ScenesInCode : Dictionary<string, Func<SceneObject>>, ISceneSource
{
    public bool Has(string name) => ContainsKey(name);

    public IEnumerable<float> Fill(Scene scene)
    {
        yield return 0.5f;
        scene.Add(this[scene.Name]());
    }
}
