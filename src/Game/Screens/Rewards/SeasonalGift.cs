using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>What the game gives everybody who comes by at lunar new year, once.</summary>
internal static class SeasonalGift
{
    /// <summary>Beginners have other things to look at.</summary>
    private const int LeastLevelsCompleted = 6;

    private static readonly (int Id, ItemEquipmentSlot Slot)[] Gifts =
        [(30, ItemEquipmentSlot.Head), (26, ItemEquipmentSlot.Torso), (15, ItemEquipmentSlot.Legs)];

    private static bool IsGiven => ItemDataManager.Instance?.DoesPlayerOwnTheItem(Gifts[0].Id, Gifts[0].Slot) != false;

    /// <summary>False if it isn't the time, or the player has it.</summary>
    public static bool TryToGive()
    {
        if (GlobalSettings.CurrentSeasonalEvent() != GlobalSettings.SeasonalEvent.LNY || IsGiven) return false;
        if (LevelDataManager.Instance is not { } levels || levels.GetAmountOfLevelsCompleted() < LeastLevelsCompleted) return false;
        Give();
        return true;
    }

    /// <summary>For developers: gives it at any time, or says that this is done.</summary>
    public static void GiveNow()
    {
        if (IsGiven) ConfirmableTemplateProvider.SingleButton("Free Offer", "Free offer already claimed!", "Ok");
        else Give();
    }

    private static void Give() => PopupController.Instance?.EnqueueRequest(CustomContentType.LimitedTimeOfferLNY, null, static content =>
        (content as FreeOfferContent)?.SetData([.. Gifts.Select(static gift => ItemDataManager.Instance!.ItemDataAllSO.GetItemDataWithIdInSlot(gift.Slot, gift.Id))]));
}
