using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>Is there for whoever makes the level, and not for who rides in it.</summary>
public sealed class DisableAtStart : Component
{
    protected override void OnStart() => Object.IsActiveItself = false;
}
