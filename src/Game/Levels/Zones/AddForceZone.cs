using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Zones;

/// <summary>Pushes all that is in its trigger for as long as it stays: wind, currents, belts. Each collider of a thing is pushed.</summary>
public sealed class AddForceZone : Component, ITriggerListener
{
    /// <summary>The layers, one bit each, whose things are pushed.</summary>
    public int AffectedLayers = LayerMask.All;

    /// <summary>Metres per second squared.</summary>
    public float ForceToBeAdded = 20f;

    public Vector3 ForceDirection = -Vector3.UnitZ;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => Push(other);

    void ITriggerListener.OnTriggerStayed(Collider own, Collider other) => Push(other);

    private void Push(Collider other)
    {
        if (LayerMask.Contains(AffectedLayers, other.Object.Layer)) other.Body?.AddForce(ForceDirection * ForceToBeAdded, ForceMode.Acceleration);
    }
}
