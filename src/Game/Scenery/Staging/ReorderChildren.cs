/*
 * On start, gives the listed objects the greatest sibling index, one after another in list order,
 * and skips those null or destroyed.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>Puts things behind all others of their parents.</summary>
public sealed class ReorderChildren : Component
{
    public SceneObject?[] ReorderTheseToLastInOrder = [];

    protected override void OnStart()
    {
        foreach (SceneObject? thing in ReorderTheseToLastInOrder)
        {
            if (thing.IsAlive()) thing.SiblingIndex = int.MaxValue;
        }
    }
}
