namespace Korvalo.Engine.Physics;

/// <summary>
/// For components that want to know who is inside whom. Each pair of colliders of which one is a trigger is told to the objects of
/// both and to the objects of their bodies, after the physics step.
/// </summary>
public interface ITriggerListener
{
    /// <param name="own">The collider on this side, of this object or of a child that belongs to its body.</param>
    /// <param name="other">The collider on the other side.</param>
    void OnTriggerEntered(Collider own, Collider other)
    {
    }

    /// <summary>Each further step in which the pair still overlaps.</summary>
    void OnTriggerStayed(Collider own, Collider other)
    {
    }

    /// <summary>Not called when one of the two was destroyed or switched off.</summary>
    void OnTriggerLeft(Collider own, Collider other)
    {
    }
}
