using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>Things of which one is there at a time.</summary>
public sealed class GameobjectsList
{
    public SceneObject?[] Objects = [];
}
