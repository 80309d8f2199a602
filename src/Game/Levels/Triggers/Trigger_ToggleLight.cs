using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Switches the light of the level on or off, as at the ends of a tunnel.</summary>
public sealed class Trigger_ToggleLight : Component, ITrigger
{
    public bool toggleTo;

    public void Triggered(Collider? other, Triggerable.ActivationType type) => LevelController.Instance?.OnLightToggled?.Invoke(toggleTo);

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
