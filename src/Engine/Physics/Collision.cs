using System.Numerics;

namespace Korvalo.Engine.Physics;

/// <summary>What happened between two solid colliders in a physics step, seen from one of them.</summary>
public readonly ref struct Collision
{
    internal Collision(Collider own, Collider other, ReadOnlySpan<ContactPoint> contacts, Vector3 impulse)
    {
        Own = own;
        Other = other;
        Contacts = contacts;
        Impulse = impulse;
    }

    public Collider Own { get; }

    public Collider Other { get; }

    /// <summary>Where they touch. None when the collision has just ended.</summary>
    public ReadOnlySpan<ContactPoint> Contacts { get; }

    /// <summary>How hard this side was pushed during the step, in newton-seconds.</summary>
    public Vector3 Impulse { get; }
}
