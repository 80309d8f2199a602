using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Makes a bike stand still to be looked at.</summary>
public partial class MenuBikeParts : Component
{
    public void MakeIntoGarageBike(Bike bike)
    {
    }
}
