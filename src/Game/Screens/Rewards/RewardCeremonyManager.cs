using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Shows the player what is new. Whatever it shows is the player's already, and one press anywhere closes it.</summary>
public sealed class RewardCeremonyManager : Singleton<RewardCeremonyManager>, IRewardScreens
{
    /// <summary>What was won while a chest was being opened, or during a ride.</summary>
    private readonly Queue<Action> _later = [];

    private bool _isClosingCeremony;

    /// <summary>A reward, and the seconds in which its ground appears.</summary>
    public event Action<RewardData, float>? OpenItemCeremony;

    /// <summary>Something to wear, and whether there are chances for a better one.</summary>
    public event Action<SingleItemData, bool>? OpenItemCeremonyItemData;

    public event Action<BikeDataSO>? OpenBikeCeremony;

    /// <summary>The id of a paint job.</summary>
    public event Action<int>? OpenBikeItemCeremony;

    /// <summary>How many sponsors have come.</summary>
    public event Action<int>? OpenSponsorCeremony;

    /// <summary>The player has seen it.</summary>
    public event Action? CeremonyClose;

    Transform? IRewardScreens.GainsParent => MainMenuUI.Instance?.Transform;

    /// <summary>Something is on show or about to be closed.</summary>
    internal bool IsBusy => _isClosingCeremony || RewardCeremonyUI.Instance is { IsOpen: true };

    private static bool MustWait => BoxCeremonyManager.Instance is { IsCeremonyOngoing: true } || MainMenuUI.Instance?.GetCurrentState() == MainMenuState.Null;

    public void OpenRewardScreen(RewardData reward)
    {
        switch (reward.storeItemType)
        {
            case RewardData.Type.Bike:
                OpenBikeRewardScreen(BikeDataManager.Instance!.GetBikeDataForBike(reward.bike));
                break;
            case RewardData.Type.BikeItem:
                OpenBikeItemRewardScreen(reward.id);
                break;
            case RewardData.Type.Character or RewardData.Type.RandomItem:
                Open(() => Callbacks.Raise(OpenItemCeremony, reward, 0f, this));
                break;
        }
    }

    public void OpenRewardScreenItemData(SingleItemData item) => Open(() => Callbacks.Raise(OpenItemCeremonyItemData, item, false, this));

    public void OpenBikeRewardScreen(BikeDataSO bike) => Open(() => Callbacks.Raise(OpenBikeCeremony, bike, this));

    public void OpenBikeItemRewardScreen(int id) => Open(() => Callbacks.Raise(OpenBikeItemCeremony, id, this));

    public void OpenSponsorRewardScreen(int gained) => Open(() => Callbacks.Raise(OpenSponsorCeremony, gained, this));

    /// <summary>The player has pressed. A chest may have a use for that; otherwise the screen closes.</summary>
    public void OnCeremonyClicked()
    {
        SoundController.Instance?.StopAllAudioSources();
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        if (BoxCeremonyManager.Instance?.OnCeremonyClicked() != false) CloseCeremony();
    }

    /// <summary>Leads the player back to where the ceremony began.</summary>
    public void CloseCeremony() => Close(static () => MainMenuUI.Instance?.OpenPreviouslyOpenedMainMenuState());

    /// <summary>The player is on the way to another screen already.</summary>
    public void ForceCloseCeremony() => Close(static () => { });

    bool IRewardScreens.StartBoxCeremony(BoxRarity rarity)
    {
        if (BoxCeremonyManager.Instance is not { } chests || !LocalDataManager.IsReady) return false;
        chests.StartCeremony(rarity);
        return true;
    }

    void IRewardScreens.Equip(RewardData reward)
    {
        switch (reward.storeItemType)
        {
            case RewardData.Type.Bike:
                BikeDataManager.Instance?.SetCurrentBike(reward.bike);
                break;
            case RewardData.Type.BikeItem when ItemDataManager.Instance is { } items:
                Bike painted = items.GetBikeItemDataWithIdForSlot(reward.id, ItemEquipmentSlotBike.Skin, Bike.Null).Bike;
                items.SetWornBikeItemToSlot(reward.id, painted);
                items.SaveWornBikeItems();
                BikeDataManager.Instance?.SetCurrentBike(painted);
                break;
            case RewardData.Type.Character when ItemDataManager.Instance is { } items:
                items.SetWornItemToSlot(reward.id, reward.equipSlot);
                items.SaveWornItems();
                MainMenuUI.Instance?.CustomizePlayerUI?.SetAllItemsToCurrentlyWorn();
                break;
        }
    }

    void IRewardScreens.OpenBrasshaven() => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.BrasshavenLevels);

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        IRewardScreens.Current = this;
        RewardCeremonyUI.Instance?.RewardCeremonyInitialized();
    }

    protected override void OnDestroyed()
    {
        if (IRewardScreens.Current == this) IRewardScreens.Current = null;
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        if (_later.Count > 0 && !IsBusy && !MustWait && PopupController.Instance?.IsAnyOpen() != true) _later.Dequeue()();
    }

    private void Open(Action raise)
    {
        if (MustWait) _later.Enqueue(raise);
        else raise();
    }

    /// <summary>Whoever hears of it may want to close it, too.</summary>
    private void Close(Action leave)
    {
        if (_isClosingCeremony) return;
        _isClosingCeremony = true;
        try
        {
            leave();
            Callbacks.Raise(CeremonyClose, this);
        }
        finally
        {
            _isClosingCeremony = false;
        }
    }
}
