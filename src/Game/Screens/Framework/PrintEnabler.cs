using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework;

/// <summary>For developers who wonder what shows or hides an object: tells the log of both, whether the log is switched on or not.</summary>
public sealed class PrintEnabler : Component
{
    protected override void OnEnabled() => D.LogError("got enabled", Object);

    protected override void OnDisabled() => D.LogError("got disabled", Object);
}
