/*
 * Opens the shop from the main menu and drives it as a player would, by pressing cards and calling
 * the controllers. The steps look up cards and controllers when they run, not when they are
 * registered, so they depend on the state that earlier steps have left behind.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The shop, in the hands of a player who can pay for some of it.</summary>
public sealed class ShopExhibit : Exhibit
{
    public override string Description => "The shop: clothes that the rider tries on, and gems that become coins or parts.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        menu.OpenShopUI();
        // The index needs at least three such cards below the menu at that moment, or it throws.
        Step("wear", () => Cards<ShopItemUI_SingleItem>(menu)[2].Press());
        Step("buy", static () => ShopController.Instance!.PreviewController!.OnBuy());
        Step("close", static () => PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false));
        // Adds one step for each category in the catalogue, named after its type in lower case, so
        // new categories get theirs without a change here.
        foreach (CategoryItemMap category in ShopController.Instance!.Catalogue.allItems)
            Step(category.Type.ToString().ToLowerInvariant(), () => ShopController.Instance!.JumpToCategory(category.Type));
        // Takes the last seasonal offer; a catalogue without that category or without offers in it
        // makes the step throw.
        Step("offer", () => menu.SetToPreviewShopPack(ShopController.Instance!.Catalogue.GetCategory(ShopCategoryType.Seasonal)!.Offers[^1]));
        Step("prize", () => menu.SetToWorldSpacePreview(ShopController.Instance!.Catalogue.GetCategory(ShopCategoryType.Seasonal)!.Offers[^1].storeItems));
        Step("return", menu.OpenShopUI);
        Step("convert", () => Cards<ShopItemUI_CurrencyExchange>(menu)[1].Press());
        Step("poor", static () => LocalDataManager.Instance!.SetCurrency(3, Currency.Gems));
    }

    private static List<T> Cards<T>(MainMenuUI menu)
        where T : ShopItemUI => menu.Object.GetAllInChildren<T>();
}
