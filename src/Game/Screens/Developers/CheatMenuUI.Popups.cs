using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <content>Popups that players see seldom.</content>
public sealed partial class CheatMenuUI
{
    private const int Popups = 4;

    /// <summary>The gifts of the season, in the order of what they are worn on.</summary>
    private static readonly (int Id, ItemEquipmentSlot Slot)[] SeasonalGift =
        [(30, ItemEquipmentSlot.Head), (26, ItemEquipmentSlot.Torso), (15, ItemEquipmentSlot.Legs)];

    private static int popUpIndex = -1;

    private static void OpenNextPopup()
    {
        popUpIndex = (popUpIndex + 1) % Popups;
        switch (popUpIndex)
        {
            case 0: OpenFreeTicket(); break;
            case 1: RateMePopupController.OpenRateMePopUp(); break;
            case 2: OpenSeasonalGift(); break;
        }
    }

    private static void OpenFreeTicket() => new Confirmable.Builder()
        .SetTitleAndDescr("Daily free ticket", "You got a free ticket!")
        .SetRightButton(new Confirmable.ButtonArgs("Start tournament", style: GenericButtonType.Highlight))
        .SetRightCallback(static () => MainMenuUI.Instance?.SetMainMenuToTournamentState())
        .SetLeftButton(new Confirmable.ButtonArgs("Close"))
        .BuildAndOpen();

    private static void OpenSeasonalGift()
    {
        if (ItemDataManager.Instance is not { } items) return;
        (int head, ItemEquipmentSlot slot) = SeasonalGift[0];
        if (items.DoesPlayerOwnTheItem(head, slot))
        {
            ConfirmableTemplateProvider.SingleButton("Free Offer", "Free offer already claimed!", "Ok");
            return;
        }

        PopupController.Instance?.EnqueueRequest(CustomContentType.LimitedTimeOfferLNY, null, content =>
            (content as FreeOfferContent)?.SetData([.. SeasonalGift.Select(gift => items.ItemDataAllSO.GetItemDataWithIdInSlot(gift.Slot, gift.Id))]));
    }
}
