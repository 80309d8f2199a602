using Korvalo.Game.Data;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The menu: all its screens, and which of them is open.</summary>
public partial class MainMenuUI : Singleton<MainMenuUI>
{
    public BikeSelectionUI? CustomizeBikeUI;

    /// <summary>Lets the counter of a currency flash of which there is not enough.</summary>
    public void NotEnoughResourceFlash(Currency resource)
    {
    }
}
