using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Tests.Levels;

/// <summary>An action that only notes what its sensor tells it.</summary>
internal sealed class RecordedTrigger : Component, ITrigger
{
    public List<string> News { get; } = [];

    public void Triggered(Collider? other, Triggerable.ActivationType type) => News.Add($"{type} {other?.Object.Name}".Trim());

    public void OnCheckpoint(bool resetOnCheckpoint) => News.Add(resetOnCheckpoint ? "reset" : "cancel");
}
