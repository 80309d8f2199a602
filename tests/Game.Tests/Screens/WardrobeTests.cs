/*
 * Plays through the wardrobe, the picture handler and the flag popup in a running game, pressing
 * the controls and reading back what the menus and managers hold. RunningGame is built before each
 * test and disposed after it, and the static properties read the current instances through it.
 * Open fills the inventory and shows the wardrobe. Shown and Worn then keep apart what the
 * character displays and what the item data counts as equipped.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class WardrobeTests : IDisposable
{
    private readonly RunningGame _running = new();

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static CustomizePlayerUI Wardrobe => Menu.CustomizePlayerUI!;

    private static ItemDataManager Items => ItemDataManager.Instance!;

    /// <summary>
    /// Searched again on each use, because scrolling changes the cards: nine at first, one after
    /// two rows down.
    /// </summary>
    private static List<SingleItemPreviewUI> Cards => Menu.Object.GetAllInChildren<SingleItemPreviewUI>();

    public void Dispose() => _running.Dispose();

    [Fact]
    public void WhatIsOnlyTriedOnIsGoneWithTheScreenAndWhatIsEquippedStays()
    {
        // Ten owned items fill nine cards. Two rows further down the tenth stands alone, and it is
        // item 0.
        Open(owned: 10);
        Assert.Equal(9, Cards.Count);
        Wardrobe.OnNextRowPressed();
        Wardrobe.OnNextRowPressed();
        Assert.Equal(0, Assert.Single(Cards).Item!.ItemId);
        Wardrobe.OnPreviousRowPressed();

        SingleItemPreviewUI first = Cards[0];
        int tried = first.Item!.ItemId;
        first.Press();
        // Pressing a card changes the character only. The worn item stays 0 until the continue
        // button is pressed.
        Assert.Equal((tried, 0, true), (Shown(), Worn(), Menu.ContinueButton.IsInteractable));
        // Going to another slot takes off what was merely tried on, so the head shows item 0
        // again.
        Wardrobe.Toggle(ItemEquipmentSlot.Torso);
        Assert.Equal(0, Shown());

        Wardrobe.Toggle(ItemEquipmentSlot.Head);
        Cards[0].Press();
        Menu.ContinueButton.Press();
        Assert.Equal((tried, false, "Equipped"), (Worn(), Menu.ContinueButton.IsInteractable, Menu.ContinueButton.Text));
        // The second card is tried on but not confirmed, so leaving must save the first item and
        // not this one.
        Cards[1].Press();
        Menu.OnBackButtonClicked();
        Assert.Equal((tried, MainMenuState.CustomizeBike), (LocalDataManager.Instance!.PlayerWornItems[0], Menu.GetCurrentState()));
        Menu.OpenGarage();
        Menu.OpenWardrobe();
        Assert.Equal(tried, Shown());
        Menu.OnBackButtonClicked();
        Assert.Equal((MainMenuState.Garage, "Ride"), (Menu.GetCurrentState(), Menu.ContinueButton.Text));
    }

    [Fact]
    public void APictureIsTakenOnceForAllWhoAsk()
    {
        SingleItemData item = Items.GetItemDataWithIdForSlot(3, ItemEquipmentSlot.Head);
        var pictures = new List<Texture>();
        RunTimeSpriteHandler.Instance!.AddScreenshotRequest(item, pictures.Add);
        RunTimeSpriteHandler.Instance.AddScreenshotRequest(item, pictures.Add);
        _running.Game.RunUntil(() => pictures.Count == 2);
        // The picture exists by now, so this request is answered inside the call: the count is 3
        // without another frame.
        RunTimeSpriteHandler.Instance.AddScreenshotRequest(item, pictures.Add);
        Assert.Equal(3, pictures.Count);
        Assert.Single(pictures.Distinct());
    }

    [Fact]
    public void APressedFlagIsThePlayersAtOnceAndClosingKeepsIt()
    {
        ChangeFlagContentUI? picker = null;
        PopupController.Instance!.EnqueueRequest(CustomContentType.ChangeFlag, null, content => picker = (ChangeFlagContentUI)content);
        _running.Game.RunSeconds(1f);
        string before = PlayfabManager.CountryCode;
        // Closing without a choice must leave the country code as it was.
        picker!.CloseFromContent();
        _running.Game.RunSeconds(1f);
        Assert.Equal((before, false), (PlayfabManager.CountryCode, PopupController.Instance.IsAnyOpen()));

        Texture? heard = null;
        // The callback both keeps the content and subscribes to it, so the listener is in place
        // before a flag can be pressed.
        PopupController.Instance.EnqueueRequest(CustomContentType.ChangeFlag, null, content => (picker = (ChangeFlagContentUI)content).FlagChanged += flag => heard = flag);
        _running.Game.RunSeconds(1f);
        picker.GetAllInChildren<ChangeFlagElementUI>()[4].OnClick();
        // The flag's texture is named after its country code, which ties the announced flag to the
        // stored code.
        Assert.Equal((heard, heard!.Name), (GameData.Instance!.GetFlagSprite(PlayfabManager.CountryCode), PlayfabManager.CountryCode));
    }

    private static int Shown() => Wardrobe.CharacterVisuals!.WornItems[0];

    private static int Worn() => Items.GetItemIdOfCurrentlyWornItemInSlot(ItemEquipmentSlot.Head);

    private void Open(int owned)
    {
        // Starts at 1 because item 0 counts as owned without being added: owned 10 adds the ids 1
        // to 9.
        for (int id = 1; id < owned; id++) Items.OnItemAddedToInventory(id, ItemEquipmentSlot.Head);
        Menu.OpenWardrobe();
        _running.Game.RunFrames(3);
    }
}
