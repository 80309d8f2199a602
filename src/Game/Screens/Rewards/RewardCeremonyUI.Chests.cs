using System.Numerics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Rewards;

/// <content>What is written around a chest while it is being opened.</content>
public sealed partial class RewardCeremonyUI
{
    private const float BoxFadeSeconds = 0.4f;
    private const float ChancesSeconds = 0.3f;

    /// <summary>Seconds until the name follows a chest that has become better.</summary>
    private const float NameDelay = 1.75f;

    /// <summary>Seconds after which the lid is out of the way of the prize's name.</summary>
    private const float NameWait = 0.4f;

    private const float NameFadeSeconds = 0.15f;

    private BoxRarity _previousRarity;
    private int? _delayedUpdateText;
    private int? _chancesTween;

    private int? _nameAppears;

    /// <summary>A reward is on show.</summary>
    private bool _isBoxOpen;

    private bool _isBoxCeremony;

    public void BoxCeremonyInitialized()
    {
        if (_boxListenersAdded || BoxCeremonyManager.Instance is not { } boxes) return;
        _boxListenersAdded = true;
        boxes.Stage = _chest;
        boxes.CeremonyStart += StartBoxCeremony;
        boxes.UpgradeBoxSuccess += OnUpgrade;
        boxes.UpgradeBoxFailed += OnUpgrade;
        boxes.OnUIChancesUpdated += UpdateChances;
        boxes.OpenBox += OpenBox;
    }

    private void LeaveBoxes()
    {
        if (BoxCeremonyManager.Instance is not { } boxes) return;
        boxes.Stage = null;
        boxes.CeremonyStart -= StartBoxCeremony;
        boxes.UpgradeBoxSuccess -= OnUpgrade;
        boxes.UpgradeBoxFailed -= OnUpgrade;
        boxes.OnUIChancesUpdated -= UpdateChances;
        boxes.OpenBox -= OpenBox;
    }

    private void StartBoxCeremony(BoxData data)
    {
        Show();
        _chestUpgradeChances.SetLivesMaterial(data.ChancesLeftUI, data.ChancesTotal);
        _boxPrize.IsActiveItself = _itemTypeText.IsActiveItself = false;
        _isBoxOpen = false;
        _isBoxCeremony = true;
        _previousRarity = data.Rarity;
        _rewardParticles?.Stop(clears: true);
        Arrange();
        ShowName(data.Rarity);
        SetChancesSize(1f);
        ShowTapToContinueWithDelay();
    }

    private void OnUpgrade(BoxData data)
    {
        _chestUpgradeChances.SetLivesMaterial(data.ChancesLeftUI, data.ChancesTotal);
        World.Tweens.Cancel(_delayedUpdateText);
        if (data.Rarity == _previousRarity) ShowName(data.Rarity);
        else _delayedUpdateText = World.Tweens.Call(NameDelay, () => ShowName(data.Rarity)).InRealTime().Id;
        _previousRarity = data.Rarity;
        ShowTapToContinueWithDelay();
    }

    private void UpdateChances(BoxData data)
    {
        _chestUpgradeChances.SetLivesMaterial(data.ChancesLeftUI, data.ChancesTotal);
        if (data.ChancesLeft <= 0 || data.Rarity == BoxRarity.Legendary) TakeChancesAway();
    }

    /// <summary>Nothing happens to them if they are gone.</summary>
    private void TakeChancesAway()
    {
        World.Tweens.Cancel(_chancesTween);
        _chancesTween = World.Tweens.Run(_chestUpgradeChances.Rect.LocalScale.X, 0f, ChancesSeconds, SetChancesSize).InRealTime().Id;
    }

    /// <summary>The chest makes room for its prize, and only then for the name of that. Who is in a hurry sees it at once.</summary>
    private void OpenBox(BoxData data)
    {
        TakeChancesAway();
        SoundController.Instance?.PlayChestPiece();
        OpenCeremonyWithReward(data.rewardGot!, BoxFadeSeconds);
        if (!_chest.IsMoving) return;
        _setNameAlpha(0f);
        _nameAppears = World.Tweens.Run(0f, 1f, NameFadeSeconds, _setNameAlpha).After(NameWait).InRealTime().Id;
    }

    private void ShowName(BoxRarity rarity)
    {
        if (!_isBoxOpen) _topText.Text = $"{rarity} Box";
    }

    private void SetChancesSize(float size) => _chestUpgradeChances.Rect.LocalScale = new Vector3(size, size, 1f);
}
