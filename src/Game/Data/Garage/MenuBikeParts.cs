using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Data.Garage;

/// <summary>Makes a bike stand still to be looked at.</summary>
public sealed class MenuBikeParts : Component
{
    /// <summary>Leaves nothing of a bike but its looks, with the wheels on the ground at its origin. It must not have woken yet.</summary>
    public void MakeIntoGarageBike(Bike bike)
    {
        if (Object.FindBelow("looks") is not { } looks) throw new InvalidDataException($"The bike {bike} has no looks.");
        looks.Parent = Object;
        looks.Transform.LocalPosition = Vector3.Zero;
        Object.FindChild("body")?.DestroyNow();
        foreach (Component part in looks.GetAllInChildren<Component>(includeInactive: true))
        {
            if (part is not MeshDrawable) part.DestroyNow();
        }
    }
}
