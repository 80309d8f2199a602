using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <content>Things to look at closely before they are won or bought.</content>
public partial class MainMenuUI
{
    /// <summary>Shows an offer of the shop.</summary>
    public void SetToPreviewShopPack(IapItemSO offer)
    {
        FindScreen<ShopPackPreviewUI>().SetOffer(offer);
        SetMainMenuState(MainMenuState.PreviewShopPack);
    }

    /// <summary>Shows a prize over the whole screen. The way back leads to where the player is now.</summary>
    public void SetToWorldSpacePreview(IReadOnlyList<RewardData> prize)
    {
        PrizePage page = FindScreen<PrizePage>();
        if (_state != MainMenuState.WorldSpacePreview) page.CameFrom = _state;
        SetMainMenuState(MainMenuState.WorldSpacePreview);
        page.Show(prize);
    }

    private T FindScreen<T>()
        where T : UIElement => _screens.Select(static entry => entry.Screen).OfType<T>().First();
}
