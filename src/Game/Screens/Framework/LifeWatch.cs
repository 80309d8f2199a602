using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework;

/// <summary>Tells the class of an element when the element is switched on and off, by itself or with all around it.</summary>
internal sealed class LifeWatch(Action enabled, Action disabled) : Component
{
    protected override void OnEnabled() => enabled();

    protected override void OnDisabled() => disabled();
}
