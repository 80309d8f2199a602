/*
 * Takes an offer from the tap to the goods. Ask turns away offers that have ended and players who
 * can't pay, then opens a confirmation whose right button runs Sell. Sell buys, brings the player
 * back to a refreshed shop and shows the bikes, bike items and characters among the goods. Both
 * share TellThatItIsOver for an offer that has ended.
 */
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Shop;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Sells offers: asks whether the player means it, and shows what there is to be glad of afterwards.</summary>
internal static class OfferSale
{
    /// <summary>Asks first. Whoever left the shop open for too long is told that the offer is over.</summary>
    public static void Ask(IapItemSO offer)
    {
        if (!offer.IsOnSale)
        {
            TellThatItIsOver(offer);
            return;
        }

        offer.GetPrice(out Currency currency, out int price);
        if (!LocalDataManager.CanAffordOpenPopUp(currency, price, flashNoResource: true)) return;
        // Needs at least one ceremony sprite in the offer, since the first becomes the picture.
        new Confirmable.Builder()
            .SetTitleAndDescr("Purchase offer", $"<size=150%><b>{offer.Name}</b></size>\n{offer.GetShopContentsText()}")
            .SetImage(offer.RewardCeremonySprites[0])
            .SetRightButton(new Confirmable.ButtonArgs(price, currency))
            .SetRightCallback(() => Sell(offer))
            .SetLeftButton(new Confirmable.ButtonArgs("Back", style: GenericButtonType.Default))
            .BuildAndOpen();
    }

    private static void Sell(IapItemSO offer)
    {
        IReadOnlyList<RewardData> got = offer.Buy();
        // The offer may end while the question is open, so an empty result is treated like an
        // offer that is over.
        if (got.Count == 0)
        {
            TellThatItIsOver(offer);
            return;
        }

        ReturnToShop();
        // Other kinds of reward are left out here; if nothing remains, no further screen opens.
        RewardData[] things = [.. got.Where(static item => item.storeItemType is RewardData.Type.Bike or RewardData.Type.BikeItem or RewardData.Type.Character)];
        if (things.Length > 0) WorldImageContent.Open(things);
    }

    private static void TellThatItIsOver(IapItemSO offer)
    {
        ReturnToShop();
        ConfirmableTemplateProvider.SingleButton(offer.Name, "This offer is over.", "Ok");
    }

    /// <summary>Its shelf is filled anew.</summary>
    private static void ReturnToShop()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        // If the shop is already the current state, it is set up again in place; otherwise the
        // menu changes to it.
        if (menu.GetCurrentState() == MainMenuState.Shop) ShopController.Instance?.Init();
        else menu.SetMainMenuState(MainMenuState.Shop);
    }
}
