using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Lets the wheels of the player's bike raise the dust of another theme, up to the next bike.</summary>
public sealed class Trigger_OverrideWheelDust : Component, ITrigger
{
    public Theme overrideTheme;

    public void Triggered(Collider? other, Triggerable.ActivationType type) =>
        LevelController.Instance?.PlayerBike.OrNull()?.SetBikeDustEffect(overrideTheme);

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
