using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>For tools that make levels.</summary>
public static class TriggerHelpers
{
    /// <summary>Gives an object what a sensor needs: a collider that things can enter, and a sensor if it has none.</summary>
    public static void CreateDefaultTrigger(SceneObject go)
    {
        if (go.Get<Collider>() is null) go.Components.Add(new BoxCollider { IsTrigger = true });
        if (go.Get<TriggerableGameStart>() is null && go.Get<TriggerableStay>() is null) go.GetOrAdd<Triggerable>();
    }
}
