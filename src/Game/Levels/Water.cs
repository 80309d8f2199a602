using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels;

/// <summary>A trigger full of water: wheels in it splash. It only slows them where its object is tagged as water, too.</summary>
public sealed class Water : Component, ITriggerListener
{
    void ITriggerListener.OnTriggerStayed(Collider own, Collider other) => other.Object.Get<Wheel>()?.OnWater();
}
