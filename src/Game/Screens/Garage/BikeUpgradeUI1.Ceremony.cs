/*
 * Plays the scene that follows a bought stage and brings the menu back, however it ends.
 * OnStageUpgraded starts Begin, which changes camera, menu state and panels behind black and
 * starts the timeline whose cues lift, paint and drop the bike. TryFinishCeremonyBehindFade then
 * opens the summary, whose callback runs Finish to hand the menu back behind a second black.
 * EndCeremony cuts this short and puts everything at rest. Begin and Finish keep their routine in
 * _ceremonyFadeRoutine, where it can be stopped and IsInCeremony can see it.
 */
using System.Collections;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Garage;

/// <content>
/// What a new stage looks like: the screen goes black, the bike rises in a burst of light, takes its new paint and drops; then its new number
/// and what came with it. Whoever leaves in the midst of it has it all the same.
/// </content>
public sealed partial class BikeUpgradeUI1
{
    private const float FadeToBlackSeconds = 0.15f;
    private const float BlackSeconds = 0.2f;
    private const float FadeFromBlackSeconds = 0.25f;
    private const float SponsorsDelay = 0.2f;
    private const float DropShakeStrength = 3f;
    private const float DropShakeSeconds = 0.4f;
    private const int AboveAll = 32767;

    private static readonly Curve CeremonyFlash = new(new CurveKey(0f, 0f), new CurveKey(0.25f, 1f), new CurveKey(0.5f, 0f));

    /// <summary>
    /// Cue times count from Play, and each name needs its Bind in PrepareCeremony. The bike starts
    /// to rise at 0.2 seconds, just before the black is gone at 0.25.
    /// </summary>
    private readonly Timeline _ceremonyDirector = new()
    {
        Cues =
        [
            new(0.2f, nameof(LiftBike)), new(0.6f, nameof(EnableParticleSystem)), new(0.7f, nameof(UpdateTextOnUpgrade)),
            new(1.1f, nameof(AnimateSlider)), new(2.3f, nameof(DropBike)),
        ],
    };

    private readonly BikeInfoPanel _stageShown = new() { TellsNews = true, IsActiveItself = false };
    private readonly StageUpgradeUI _summary = new() { IsActiveItself = false };
    private readonly Shape _black = new(Surfaces.Plain(Colour.Black, 0f)) { Place = Place.Fill() };
    private Canvas? _ceremonyFade;
    private Routine? _ceremonyFadeRoutine;
    /// <summary>
    /// Kept when the ceremony is over, so a value here doesn't mean that one is under way.
    /// _ceremonyRunning tells that.
    /// </summary>
    private BikeInfoPanel.StageUpgrade? _lastStageUpgrade;
    /// <summary>
    /// True from full black in Begin until the summary opens or the player leaves.
    /// </summary>
    private bool _ceremonyRunning;
    private bool _openSponsorTrackAfterCeremony;

    /// <summary>Nothing else can be done until it is over.</summary>
    public bool IsInCeremony => _ceremonyFadeRoutine is { IsDone: false } || _ceremonyRunning || _summary.IsActiveItself;

    public StageUpgradeUI Summary => _summary;

    /// <summary>The camera has come to the end of its path: shows the new stage, and what came with it.</summary>
    /// <param name="finishCeremony">Gives the menu back its usual look. Called once the player goes on, behind black.</param>
    /// <returns>False if there is no ceremony to end.</returns>
    public bool TryFinishCeremonyBehindFade(Action finishCeremony)
    {
        if (!_ceremonyRunning || !IsActive || _lastStageUpgrade is not { } upgrade) return false;
        // Cleared first, so that a second call returns false and doesn't open the summary again.
        _ceremonyRunning = false;
        // Begin may still be fading in, and its next step would bring back the black that is
        // cleared below.
        _ceremonyFadeRoutine?.Stop();
        SetCeremonyFadeAlpha(0f);
        _stageShown.IsActiveItself = false;
        MainMenuUI.Instance?.mainMenuCameraHandler?.SetAllCameras(MainMenuCameraState.UpgradeBike);
        _summary.Open(upgrade, () => _ceremonyFadeRoutine = _ceremonyDirector.StartRoutine(Finish(finishCeremony)));
        return true;
    }

    /// <summary>The menu has its usual look again.</summary>
    public void OnUpgradeCeremonyFinished()
    {
        EquipStageSkin();
        Garage?.LetRiderWait();
        SetCeremonyObjectsActive(true);
        ListenToBackButton();
        RefreshUpgradeUI(instantSliders: false);
        StartCentring(ItemDataManager.Instance?.GetWornSkinIdForBike(CurrentBike) ?? -1);
    }

    private void PrepareCeremony()
    {
        _stageShown.SetContext(BikeInfoPanel.Context.Customization, null, null);
        _ceremonyDirector.Bind(nameof(LiftBike), LiftBike);
        _ceremonyDirector.Bind(nameof(EnableParticleSystem), EnableParticleSystem);
        _ceremonyDirector.Bind(nameof(UpdateTextOnUpgrade), UpdateTextOnUpgrade);
        _ceremonyDirector.Bind(nameof(AnimateSlider), AnimateSlider);
        _ceremonyDirector.Bind(nameof(DropBike), DropBike);
        Components.Add(_ceremonyDirector);
    }

    private void OnStageUpgraded(BikeInfoPanel.StageUpgrade upgrade)
    {
        _lastStageUpgrade = upgrade;
        ShowPreviewText("");
        HapticManager.VibrateHard();
        RefreshPaintJobLocks();
        _openSponsorTrackAfterCeremony = upgrade.SponsorsGained > 0;
        // An earlier fade that is still running would set the same alpha as the new one.
        _ceremonyFadeRoutine?.Stop();
        _ceremonyFadeRoutine = _ceremonyDirector.StartRoutine(Begin());
    }

    private IEnumerator Begin()
    {
        yield return Fade(0f, 1f, FadeToBlackSeconds);
        yield return Wait.RealSeconds(BlackSeconds);
        // The screen is fully black from here to the last fade, which hides the camera's cut and
        // the change of panels.
        _ceremonyRunning = true;
        MainMenuUI menu = MainMenuUI.Instance!;
        menu.mainMenuCameraHandler?.CutTo(MainMenuCameraState.UpgradeBikeCeremony);
        menu.SetMainMenuState(MainMenuState.UpgradeBikeCeremony);
        SetCeremonyObjectsActive(false);
        _stageShown.IsActiveItself = true;
        // Set before SetForBike fills the panel. The cue UpdateTextOnUpgrade releases it at 0.7
        // seconds.
        _stageShown.HoldsBackNews = true;
        _stageShown.SetForBike(CurrentBike, instant: true);
        SoundController.Instance?.PlayUpgradeBikeSound();
        _ceremonyDirector.Play();
        yield return Fade(1f, 0f, FadeFromBlackSeconds);
    }

    private IEnumerator Finish(Action finishCeremony)
    {
        yield return Fade(0f, 1f, FadeToBlackSeconds);
        _summary.Close();
        // Runs at full black, so the player doesn't see the menu change back.
        finishCeremony();
        yield return Fade(1f, 0f, FadeFromBlackSeconds);
        yield return Wait.RealSeconds(SponsorsDelay);
        if (!_openSponsorTrackAfterCeremony) yield break;
        _openSponsorTrackAfterCeremony = false;
        MainMenuUI.Instance?.OpenSponsorTrack();
    }

    private void LiftBike() => Garage?.LiftCurrentBike();

    private void EnableParticleSystem()
    {
        Garage?.BurstFromStand();
        Garage?.FlashBike(CeremonyFlash);
        _stageShown.ShowStageGained();
    }

    private void UpdateTextOnUpgrade()
    {
        _stageShown.HoldsBackNews = false;
        _stageShown.SetBikeInfoTexts();
        _stageShown.AnimateStage();
    }

    /// <summary>Shows how far the stats can rise now.</summary>
    private void AnimateSlider() => _stageShown.SetSliders(Levels.Stage, instant: false, useDelay: false);

    private void DropBike()
    {
        EquipStageSkin();
        Garage?.ShowStage();
        Garage?.DropCurrentBike();
        Garage?.LetRiderCheer();
        MenuCameraPunch.Shake(DropShakeStrength, DropShakeSeconds);
        SoundController.Instance?.PlayThumpSound();
    }

    private void EquipStageSkin()
    {
        // Reached from the drop, the regular end and an early exit, so a pending paint job goes on
        // even if the drop never came. The highlight moves just when there was one to put on.
        if (_infoBox.EquipPendingStageSkin()) HighlightWornPaintJob();
    }

    private void SetCeremonyObjectsActive(bool isActive)
    {
        _infoBox.IsActiveItself = _rows.IsActiveItself = _paintJobScroll.IsActiveItself = _rail.IsActiveItself = isActive;
        // Passing true doesn't bring the preview back; it stays as it is.
        if (!isActive) _preview.IsActiveItself = false;
    }

    /// <summary>The player has left: what is bought stays, and the rest is as if it were over.</summary>
    private void EndCeremony()
    {
        // Has to come first, as the lines below clear all that IsInCeremony looks at. Dropping the
        // flag keeps the sponsor track from opening after the player has left.
        if (IsInCeremony) _openSponsorTrackAfterCeremony = false;
        _ceremonyFadeRoutine?.Stop();
        _ceremonyDirector.Stop();
        _ceremonyRunning = false;
        // Asked before both are hidden. Whoever leaves during the first fade has seen neither, and
        // the rider is left as he is.
        if (_stageShown.IsActiveItself || _summary.IsActiveItself) Garage?.LetRiderWait();
        _stageShown.IsActiveItself = false;
        _summary.Close();
        EquipStageSkin();
        SetCeremonyObjectsActive(true);
        SetCeremonyFadeAlpha(0f);
    }

    private IEnumerator Fade(float from, float to, float seconds)
    {
        // Runs on unscaled time, so a slowed or halted game clock doesn't hold it up. From 0 to 1
        // in 0.15 seconds with frames of 0.06, the alpha goes 0, 0.4, 0.8, and the line after the
        // loop sets exactly 1.
        for (float time = 0f; time < seconds; time += World!.Clock.UnscaledFrameTime)
        {
            SetCeremonyFadeAlpha(float.Lerp(from, to, time / seconds));
            yield return null;
        }

        SetCeremonyFadeAlpha(to);
    }

    /// <summary>Black over everything, which takes all touches.</summary>
    private void SetCeremonyFadeAlpha(float alpha)
    {
        // The canvas is made at the first alpha above 0. Clearing a fade that was never shown, as
        // EndCeremony may do, makes none.
        if (_ceremonyFade is null && alpha <= 0f) return;
        if (_ceremonyFade is null)
        {
            _ceremonyFade = new Canvas("StageUpgradeFade") { SortingOrder = AboveAll, Children = { _black } };
            MainMenuUI.Instance!.Object.Children.Add(_ceremonyFade);
        }

        // The shape is black by itself, so white leaves its colour alone and just the alpha
        // counts.
        _black.Colour = Colour.White.WithAlpha(alpha);
        // Inactive at 0, or the unseen canvas would go on taking touches.
        _ceremonyFade.IsActiveItself = alpha > 0f;
    }
}
