using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>Switches things that may or may not be there, so that no two pieces of scenery look the same.</summary>
public sealed class RandomizeContents : Component
{
    /// <summary>Each is there or not.</summary>
    public SceneObject?[] ObjectsToRandomize = [];

    /// <summary>Of each list, one thing is there.</summary>
    public GameobjectsList[] SelectOneList = [];

    public bool RandomizeOnStart;

    /// <summary>1 to 100: how likely each thing is there.</summary>
    public int ActivatePersentage = 50;

    public void SelectOne()
    {
        foreach (GameobjectsList list in SelectOneList)
        {
            if (list.Objects.Length == 0) continue;
            foreach (SceneObject? thing in list.Objects) Switch(thing, isOn: false);
            Switch(list.Objects[RandomSource.Shared.Whole(0, list.Objects.Length)], isOn: true);
        }
    }

    public void Randomize()
    {
        foreach (SceneObject? thing in ObjectsToRandomize) Switch(thing, RandomSource.Shared.Whole(0, 100) <= ActivatePersentage);
    }

    protected override void OnStart()
    {
        if (!RandomizeOnStart) return;
        SelectOne();
        Randomize();
    }

    private static void Switch(SceneObject? thing, bool isOn)
    {
        if (thing.IsAlive()) thing.IsActiveItself = isOn;
    }
}
