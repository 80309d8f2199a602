/*
 * Opens the wardrobe of the main menu and works it step by step as a player would: cards are
 * pressed, an item is put on, body parts and gender are switched, and popups are opened and
 * closed. The steps build on each other, because a card is chosen by its position among the cards
 * that the menu holds at that moment. Filling the inventory comes first, so that the later presses
 * choose from the larger stock.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The game's wardrobe, at first of a new player and then of one who has much to wear.</summary>
public sealed class DressingExhibit : Exhibit
{
    public override string Description => "The wardrobe: what a player owns, on the rider, all flags, and a prize.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        CustomizePlayerUI wardrobe = menu.CustomizePlayerUI!;
        menu.OpenWardrobe();
        Step("rich", () => Fill(wardrobe));
        Step("choice", static () => Press(2));
        Step("worn", wardrobe.OnEquipPressed);
        Step("torsos", () => wardrobe.Toggle(ItemEquipmentSlot.Torso));
        Step("torso", static () => Press(1));
        Step("legs", () => wardrobe.Toggle(ItemEquipmentSlot.Legs));
        Step("woman", wardrobe.OnSwapGenderPressed);
        // Without a popup controller the request is dropped silently, and the step shows nothing
        // new.
        Step("flags", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.ChangeFlag));
        Step("no flags", static () => PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false));
        Step("prize", static () => ShowPrize(RewardData.Type.Character, 29));
        Step("no prize", static () => PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: false));
        // The position of an id becomes its slot: 29 goes to slot 0 and 20 to slot 1.
        Step("outfit", static () => ShowPrize(RewardData.Type.Character, 29, 20));
    }

    private static void Fill(CustomizePlayerUI wardrobe)
    {
        ItemDataManager items = ItemDataManager.Instance!;
        // Takes the ids that leave 1 when divided by 3, such as 1, 4 and 7.
        foreach (SingleItemData item in items.ItemDataAllSO.GetAllItemDatas().Where(static item => item.ItemId % 3 == 1))
            items.OnItemAddedToInventory(item.ItemId, item.EquipmentSlot);

        // The items went in through the data manager and not through the wardrobe, so its view has
        // to be refreshed once they are all there.
        wardrobe.RefreshInventory();
    }

    /// <summary>
    /// Counts from 0 over the item previews below the main menu, so 2 is the third. The range is
    /// not checked: at least card + 1 previews must exist.
    /// </summary>
    private static void Press(int card) =>
        MainMenuUI.Instance!.Object.GetAllInChildren<SingleItemPreviewUI>()[card].Press();

    /// <param name="ids">Of a head, and maybe of a torso.</param>
    private static void ShowPrize(RewardData.Type type, params int[] ids) =>
        PopupController.Instance?.EnqueueRequest(CustomContentType.WorldImage, null, content => ((WorldImageContent)content).SetData(
            [.. ids.Select((id, slot) => new RewardData { storeItemType = type, id = id, equipSlot = (ItemEquipmentSlot)slot })]));
}
