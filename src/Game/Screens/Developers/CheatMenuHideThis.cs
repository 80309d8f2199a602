using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Developers;

/// <summary>What developers can hide, so that nothing lies over a picture of the game.</summary>
public sealed class CheatMenuHideThis : Component
{
    public List<SceneObject> hideTheseGO = [];

    public void Hide(bool visible)
    {
        foreach (SceneObject thing in hideTheseGO) thing.IsActiveItself = visible;
    }
}
