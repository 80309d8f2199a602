using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Challenges;

/// <summary>Only there in runs with a challenge that switches it on.</summary>
public abstract class ToggledThing : Component
{
    private bool _toggled;

    public void Toggle(bool value)
    {
        _toggled = value;
        Object.IsActiveItself = value;
    }

    protected override void OnEnabled()
    {
        if (!_toggled) Object.IsActiveItself = false;
    }
}
