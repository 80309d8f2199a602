using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <content>The stages of the bike: how far it is, what a later one would bring, and the next one to buy.</content>
public sealed partial class BikeInfoPanel
{
    private int _previewStage = -1;
    private int _previewSkinId = -1;
    private int _pendingStageSkinId = -1;

    private static BikeSelectionUI? Garage => MainMenuUI.Instance?.CustomizeBikeUI;

    public void SetupStageFills(bool isUpgrade)
    {
        int stage = Levels.Stage;
        for (int i = 0; i < _stageElements.Length; i++)
        {
            _stageElements[i].SetImageAmount(i < stage ? 1f : i == stage ? StageProgress : 0f);
            _stageElements[i].IsNext = i == stage && !TellsNews;
            _stageElements[i].IsNew = false;
            if (i == stage && isUpgrade) _stageElements[i].EnableParticles();
        }
    }

    /// <summary>Lets the stage glow that can be bought now, and ends what stands out otherwise.</summary>
    public void SetUpgradeReady()
    {
        BikeUpgradeLevel levels = Levels;
        for (int i = 0; i < _stageElements.Length; i++)
        {
            _stageElements[i].SetInteractable(true);
            if (i == levels.Stage && levels.CanUpgradeStage()) _stageElements[i].SetUpgradeReady();
            else _stageElements[i].SetIdle();
        }
    }

    public void PlayCurrentStageParticles() => _stageElements.ElementAtOrDefault(Levels.Stage)?.EnableParticles();

    /// <summary>Lets the stage shine that the bike has just reached.</summary>
    public void ShowStageGained()
    {
        SetupStageFills(isUpgrade: false);
        if (_stageElements.ElementAtOrDefault(Levels.Stage - 1) is not { } gained) return;
        gained.IsNew = true;
        gained.EnableParticles();
    }

    /// <summary>Buys the next stage, or tells that the bike isn't ready for it.</summary>
    /// <param name="charge">False gives it for nothing, to developers.</param>
    public void UpgradeStage(bool charge)
    {
        if (Bikes is not { } bikes) return;
        Bike bike = DisplayedBike;
        BikeUpgradeLevel levels = Levels;
        if (!levels.CanUpgradeStage())
        {
            StageUpgradeBlocked?.Invoke();
            return;
        }

        int stage = levels.Stage;
        int[] skins = [.. bikes.GetSkinsUnlockedByNextStage(bike)];
        int sponsorsBefore = SponsorTrack.TotalSponsors;
        if (charge && !bikes.TryBuyStageUpgrade(bike)) return;
        if (!charge) bikes.OnStageUpgradeBought(bike);

        _stageElements[stage].SetAppear();
        _stageElements[stage].SetInteractable(false);
        ClearPreviewSkin();
        _pendingStageSkinId = skins.Length > 0 ? skins[^1] : -1;
        ItemDataManager.AddNotificationToSkins(skins.SkipLast(1));
        SponsorTrack.ReportSponsorsGained(sponsorsBefore);
        RefreshButtons();
        SetupPartButtons?.Invoke();
        SetupStageFills(isUpgrade: true);
        SetSliders(-1, instant: false, useDelay: false);
        int sponsors = SponsorTrack.TotalSponsors;
        StageUpgraded?.Invoke(new StageUpgrade(bike, Levels.Stage, sponsors - sponsorsBefore, sponsors, skins));
    }

    /// <summary>Puts the paint job on the bike that came with its last stage. False if there is none to put on.</summary>
    public bool EquipPendingStageSkin()
    {
        int skin = _pendingStageSkinId;
        _pendingStageSkinId = -1;
        if (skin < 0 || Garage is not { } garage) return false;
        garage.EquipSkinWithId(skin, saveSkin: true);
        return true;
    }

    /// <summary>Gives the bike its own paint back after another was looked at.</summary>
    public void ClearPreviewSkin()
    {
        if (_previewSkinId < 0) return;
        _previewSkinId = -1;
        Garage?.EquipWornSkin();
    }

    /// <summary>No stage is looked at any more. The bike keeps the paint that it has.</summary>
    public void EndPreview()
    {
        _previewSkinId = -1;
        SetUpgradeReady();
        SetSliders(-1, instant: false, useDelay: false);
        ShowStageAndSponsors();
    }

    private void OnStagePressed(int stage)
    {
        SetUpgradeReady();
        BikeUpgradeLevel levels = Levels;
        if (stage < levels.Stage || (stage == levels.Stage && levels.CanUpgradeStage()) || stage == _previewStage)
        {
            ShowStage(-1);
            return;
        }

        _stageElements[stage].SetAnimationState(TweenAnimator.Type.Click);
        ShowStage(stage);
    }

    private void ShowStage(int stage)
    {
        SetSliders(stage, instant: false, useDelay: false);
        ShowStageAndSponsors();
        ClearPreviewSkin();
        if (stage >= 0 && _context == Context.UpgradeMenu && Garage is { } garage
            && Bikes!.GetUpgradeCostsForBike(DisplayedBike).GetSkinsUnlockedByStage(stage) is [.., var skin])
        {
            _previewSkinId = skin;
            garage.EquipSkinWithId(skin, saveSkin: false);
        }

        StagePreviewed?.Invoke(stage);
    }

    private void ShowStageAndSponsors()
    {
        if (Bikes is not { } bikes) return;
        int bought = Levels.Stage - (HoldsBackNews ? 1 : 0);
        int stage = _previewStage < 0 ? bought : _previewStage + 1;
        UIColorsSO? colours = GameData.Instance?.UIColorsSO;
        _bikeStage.Text = stage <= 0 ? FACTORY_STAGE_TEXT : $"Stage {stage}";
        _bikeStage.Colour = TellsNews ? Palette.Sun : (stage > bought ? colours?.PositiveColor : colours?.DisabledColor) ?? Palette.Mist;

        int sponsors = bikes.GetSponsorsForBike(DisplayedBike);
        int ahead = _previewStage < 0 ? sponsors : bikes.GetSponsorsForBikeAtStage(DisplayedBike, stage);
        string count = ahead > sponsors ? $"<color=#{Palette.Green.ToHex()}>{ahead}</color>{IncreaseMark}" : $"{sponsors}";
        string text = $"{Helpers.GetIconString(IconNames.Sponsor)} {count}";
        _sponsorsCount.Text = _context == Context.Customization ? Entitle("Sponsors", text) : text;
    }
}
