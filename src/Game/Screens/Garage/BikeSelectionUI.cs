using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Garage;

/// <summary>The garage, where the player chooses a bike.</summary>
public partial class BikeSelectionUI : Component
{
    /// <summary>Lets the player ride the bike on show.</summary>
    public void EquipCurrentBike(bool backToUI)
    {
    }

    /// <summary>Shows that the bike on show is the player's now.</summary>
    public void OnBikePurchased() => EquipCurrentBike(backToUI: false);

    /// <summary>Shows the button for a test drive where there can be one.</summary>
    public void SetTestDriveButton()
    {
    }
}
