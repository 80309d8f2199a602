using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Physics;

/// <summary>A collider of a simple shape that can lie beside the origin of its object.</summary>
public abstract class PrimitiveCollider : Collider
{
    private protected PrimitiveCollider()
    {
    }

    /// <summary>Where its middle lies within the object.</summary>
    [Stored]
    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            QueueAgain();
        }
    }

    internal override (Vector3 Centre, Quaternion Turn) GetPlaceInObject() => (Centre, Quaternion.Identity);
}
