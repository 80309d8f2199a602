using Jitter2.Dynamics;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>Two colliders that are about to push each other, at up to four points.</summary>
public readonly ref struct ContactPair
{
    private const int MostPoints = 4;

    private readonly ref ContactData _data;
    private readonly bool _isFirst;

    internal ContactPair(Collider own, Collider other, ref ContactData data, bool isFirst)
    {
        Own = own;
        Other = other;
        _data = ref data;
        _isFirst = isFirst;
    }

    /// <summary>The collider of the body whose hook is called.</summary>
    public Collider Own { get; }

    public Collider Other { get; }

    /// <summary>Places for points; those that hold none are passed over by <see cref="Has"/>.</summary>
    public int Count => MostPoints;

    /// <summary>0 slides, 1 grips.</summary>
    public float Friction
    {
        get => _data.Friction;
        set => _data.Friction = value;
    }

    /// <summary>0 lands dead, 1 bounces back at full speed.</summary>
    public float Bounciness
    {
        get => _data.Restitution;
        set => Contacts.SetBounciness(ref _data, value);
    }

    /// <summary>The point as seen from the own collider.</summary>
    public ContactPoint this[int index] => Contacts.Read(ref _data, index, _isFirst);

    public bool Has(int index) => (_data.UsageMask & (1u << index)) != 0;

    /// <summary>Lets this point push nothing in the coming step.</summary>
    public void Drop(int index) => _data.UsageMask &= ~(1u << index);
}
