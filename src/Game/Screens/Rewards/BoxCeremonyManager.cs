using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>
/// Lets the player open chests, one at a time. Each press is a chance for a better one; after the last chance the next press opens it.
/// The save holds a chest until it is paid, so that nobody loses one, or gets one twice, by leaving the game.
/// </summary>
public sealed class BoxCeremonyManager : Singleton<BoxCeremonyManager>
{
    /// <summary>Of a hundred tries, how many make a chest better.</summary>
    public float defaultChanceOfUpgrade = 10f;

    public int defaultUpgradeChances = 4;

    /// <summary>Seconds after which a press counts again, once a chest opens.</summary>
    private const float OpeningSeconds = 1.5f;

    /// <summary>The same after a press that hurries it: so much of the prize everybody sees.</summary>
    private const float HurriedSeconds = 0.3f;

    /// <summary>Seconds in which money flies to its counter. The next chest waits for it.</summary>
    private const float GainSeconds = 2f;

    /// <summary>Seconds until the row of chances is told of a try.</summary>
    private const float ChancesDelay = 2f;

    private bool _isBoxOpened;
    private bool _isBoxOpening;
    private bool _upgradeSuccess;
    private bool _shouldPlayUpgradeSound;
    private bool _canClick = true;
    private bool _isHurried;
    private int? _updateChancesTween;
    private int? _canClickTween;

    /// <summary>There may be chests in the save that nobody has looked at yet.</summary>
    private bool _mayHaveWaiting = true;

    private double _nextTime;
    private BoxData? _currentChestData;

    public event Action<BoxData>? CeremonyStart;

    public event Action<BoxData>? UpgradeBoxFailed;

    public event Action<BoxData>? UpgradeBoxSuccess;

    public event Action<BoxData>? OnUIChancesUpdated;

    public event Action<BoxData>? OpenBox;

    public bool IsCeremonyOngoing => _currentChestData is not null;

    /// <summary>Shows the chest, and calls back when it lands and opens.</summary>
    internal ChestStage? Stage { get; set; }

    private static List<BoxData> Waiting => LocalDataManager.Instance?.WaitingChests ?? [];

    /// <summary>For icons elsewhere.</summary>
    public static Texture? GetBoxSpritePerRarity(BoxRarity rarity) => (GameData.Instance?.GetChest(rarity) ?? GameData.Instance?.GetChest(default))?.Sprite;

    /// <summary>Gives the player a chest to open: now, or as soon as there is time for it.</summary>
    public void StartCeremony(BoxRarity rarity)
    {
        int chances = rarity == BoxRarity.Legendary ? 0 : defaultUpgradeChances;
        Keep([.. Waiting, new BoxData { Rarity = rarity, ChancesLeft = chances, ChancesTotal = chances }]);
        _mayHaveWaiting = true;
        if (PopupController.Instance?.IsAnyOpen() != true) BeginNext();
    }

    /// <summary>The player has pressed. True if that closes the screen: there is no chest, or it is done.</summary>
    public bool OnCeremonyClicked()
    {
        if (_currentChestData is not { } chest) return true;
        SetCurrentBoxRarity();
        if (chest.ChancesLeft > 0)
        {
            HapticManager.TickHard();
            SoundController.Instance?.PlayWhooshSound();
            chest.ChancesLeft--;
            chest.ChancesLeftUI--;
            OnUpgrade(forceUpgrade: false);
            Stage?.Click(_upgradeSuccess);
            return false;
        }

        if (!_isBoxOpened && !_isBoxOpening)
        {
            Open(chest);
            return false;
        }

        if (!_canClick)
        {
            Hurry();
            return false;
        }

        if (_isBoxOpened) CloseCeremony();
        return true;
    }

    /// <summary>One chance for a better chest.</summary>
    public void OnUpgrade(bool forceUpgrade)
    {
        if (_currentChestData is not { } chest) return;
        _upgradeSuccess = forceUpgrade || RandomSource.Shared.Between(0f, 100f) <= defaultChanceOfUpgrade;
        if (_upgradeSuccess)
        {
            chest.UpgradeRarity();
            _shouldPlayUpgradeSound = true;
        }

        Keep(Waiting);
        Callbacks.Raise(_upgradeSuccess ? UpgradeBoxSuccess : UpgradeBoxFailed, chest, this);
        World.Tweens.Cancel(_updateChancesTween);
        _updateChancesTween = World.Tweens.Call(ChancesDelay, () => Callbacks.Raise(OnUIChancesUpdated, chest, this)).InRealTime().Id;
    }

    /// <summary>Shows how good the chest is by now.</summary>
    public void SetCurrentBoxRarity()
    {
        if (_currentChestData is not { } chest) return;
        Stage?.ShowRarity(chest.Rarity, isBetter: _upgradeSuccess);
        if (!_upgradeSuccess) return;
        PlayUpgradeSound();
        HapticManager.VibrateHard();
        chest.ChancesLeftUI = chest.ChancesLeft;
        _upgradeSuccess = false;
    }

    public void PlayUpgradeSound()
    {
        if (_shouldPlayUpgradeSound) SoundController.Instance?.PlayUpgradeSound();
        _shouldPlayUpgradeSound = false;
        PlayHitGroundSound();
    }

    public void PlayHitGroundSound() => SoundController.Instance?.PlayThumpSound(volume: 0.8f);

    public void PlayHaptic() => HapticManager.TickHard();

    /// <summary>The lid is up.</summary>
    public void OnOpenBox()
    {
        if (_isBoxOpened) return;
        _isBoxOpened = true;
        if (_currentChestData is not { } chest) return;
        Callbacks.Raise(OpenBox, chest, this);
        SoundController.Instance?.PlayRecieveRewardSound();
    }

    /// <summary>Pays what is in the chest, whether the player has seen it or not.</summary>
    public void CloseCeremony()
    {
        RewardCeremonyManager.Instance?.CeremonyClose -= CloseCeremony;
        World.Tweens.Cancel(_updateChancesTween);
        World.Tweens.Cancel(_canClickTween);
        Stage?.Leave();
        if (_currentChestData is not { } chest) return;

        // What is in it may be another chest.
        _currentChestData = null;
        _mayHaveWaiting = true;
        Pay(chest, isSeen: _isBoxOpened);
    }

    /// <summary>The next chest begins here if it couldn't when it was given: during a ride, beside another one, or before the game was left.</summary>
    protected override void OnFrame()
    {
        if (_mayHaveWaiting && PopupController.Instance?.IsAnyOpen() != true && LoadingScreenUI.Instance is not { IsOn: true }) BeginNext();
    }

    private static void Keep(List<BoxData> chests) => LocalDataManager.Instance?.WaitingChests = chests;

    /// <summary>In the frame in which it leaves the save the prize comes into it.</summary>
    /// <param name="isSeen">The player has looked at the prize already. Money flies to its counter all the same.</param>
    private void Pay(BoxData chest, bool isSeen)
    {
        List<BoxData> waiting = Waiting;
        if (!waiting.Remove(chest)) return;
        Keep(waiting);
        RewardData? prize = chest.rewardGot ?? Roll(chest.Rarity);
        bool isMoney = prize?.storeItemType == RewardData.Type.Currency;
        bool isShown = !isSeen || isMoney;
        if (isMoney) _nextTime = World.Clock.UnscaledTime + GainSeconds;
        prize?.GiveReward(equip: false, isShown, giveReplacementReward: true, prize.GetSponsorMultiplier());
    }

    private static RewardData? Roll(BoxRarity rarity) => GameData.Instance?.GetChest(rarity)?.GetReward().GetDataCopyIfNecessary();

    private void BeginNext()
    {
        if (IsCeremonyOngoing || World.Clock.UnscaledTime < _nextTime || RewardCeremonyManager.Instance is not { IsBusy: false } || MainMenuUI.Instance is not { } menu) return;
        if (menu.GetCurrentState() is MainMenuState.Null or MainMenuState.BoxCeremony or MainMenuState.UpgradeBikeCeremony) return;
        BoxData? next = Waiting.FirstOrDefault();
        _mayHaveWaiting = next is not null;
        if (next is null) return;

        // The game was left while the player looked at the prize.
        if (next.rewardGot is not null) Pay(next, isSeen: false);
        else Begin(next, menu);
    }

    private void Begin(BoxData chest, MainMenuUI menu)
    {
        RewardCeremonyManager.Instance!.CeremonyClose += CloseCeremony;
        _isBoxOpened = _isBoxOpening = _upgradeSuccess = _shouldPlayUpgradeSound = false;
        _canClick = true;
        _isHurried = false;
        chest.ChancesLeftUI = chest.ChancesLeft;
        _currentChestData = chest;
        menu.SetMainMenuState(MainMenuState.BoxCeremony);
        Callbacks.Raise(CeremonyStart, chest, this);
        Stage?.Appear(chest.Rarity);
        if (chest.Rarity == BoxRarity.Legendary) Callbacks.Raise(OnUIChancesUpdated, chest, this);
    }

    private void Open(BoxData chest)
    {
        _isBoxOpening = true;
        _canClick = false;
        SoundController.Instance?.PlayExplosionSound();
        chest.rewardGot = Roll(chest.Rarity);
        Keep(Waiting);
        _canClickTween = World.Tweens.Call(OpeningSeconds, () => _canClick = true).InRealTime().Id;
        Stage?.Open();
    }

    /// <summary>Once: a second hurried press would only make the player wait for longer.</summary>
    private void Hurry()
    {
        if (_isHurried) return;
        _isHurried = true;
        Stage?.Finish();
        World.Tweens.Cancel(_canClickTween);
        _canClickTween = World.Tweens.Call(HurriedSeconds, () => _canClick = true).InRealTime().Id;
    }
}
