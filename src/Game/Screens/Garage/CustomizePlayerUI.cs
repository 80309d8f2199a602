using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>Where the player dresses the rider.</summary>
public partial class CustomizePlayerUI : Component
{
    /// <summary>Puts something on the rider, and keeps it on.</summary>
    public void EquipItem(int id, ItemEquipmentSlot slot)
    {
    }
}
