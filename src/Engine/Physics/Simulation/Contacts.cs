using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Reads and changes the contacts that the simulation works with.</summary>
internal static class Contacts
{
    public const int MostPoints = 4;

    /// <summary>The library lets nothing bounce that touches more slowly, in metres per second, and neither do we.</summary>
    private const float SlowestBounce = 1f;

    public static ref ContactData.Contact Get(ref ContactData data, int index)
    {
        switch (index)
        {
            case 0: return ref data.Contact0;
            case 1: return ref data.Contact1;
            case 2: return ref data.Contact2;
            default: return ref data.Contact3;
        }
    }

    public static bool Has(in ContactData data, int index) => (data.UsageMask & (1u << index)) != 0;

    /// <summary>The point as seen from the first or the second body of the pair.</summary>
    public static ContactPoint Read(ref ContactData data, int index, bool fromFirst)
    {
        ref ContactData.Contact contact = ref Get(ref data, index);
        Vector3 onFirst = data.Body1.Data.Position + contact.RelativePosition1;
        Vector3 onSecond = data.Body2.Data.Position + contact.RelativePosition2;

        // The library's normal leads from the first body into the second.
        Vector3 normal = contact.Normal;
        float separation = Vector3.Dot(onSecond - onFirst, normal);
        return new ContactPoint(fromFirst ? onFirst : onSecond, fromFirst ? -normal : normal, separation);
    }

    /// <summary>Points that have just been found already hold the bounce of the old value.</summary>
    public static void SetBounciness(ref ContactData data, float bounciness)
    {
        data.Restitution = bounciness;
        for (int i = 0; i < MostPoints; i++)
        {
            ref ContactData.Contact contact = ref Get(ref data, i);
            if (!Has(data, i) || (contact.Flag & ContactData.Contact.Flags.NewContact) == 0) continue;
            float approach = JVector.Dot(GetRelativeVelocity(ref data, contact), contact.Normal);
            contact.Bias = approach < -SlowestBounce ? -bounciness * approach : 0f;
        }
    }

    private static JVector GetRelativeVelocity(ref ContactData data, in ContactData.Contact contact)
    {
        ref RigidBodyData first = ref data.Body1.Data;
        ref RigidBodyData second = ref data.Body2.Data;
        return second.Velocity + second.AngularVelocity % contact.RelativePosition2
            - (first.Velocity + first.AngularVelocity % contact.RelativePosition1);
    }
}
