/*
 * Builds the developers' menu: a grid of small buttons, with the date field and notes on adverts
 * above it. The constructor fills the grid through Add, for plain actions, and AddSwitch, for
 * buttons that also show a current value. Either way a press runs the action and then Refresh,
 * which asks the readers in _statuses for their values and rewrites the texts. Many actions reach
 * for an Instance that may be missing, for example outside a level, and then do nothing.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Boards;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>What developers and testers switch, try out and look up.</summary>
public sealed partial class CheatMenuUI : BaseCustomContent
{
    private const string TestLevel = "TestLevel";

    /// <summary>Above it all levels are open by a cheat, and the next press locks them.</summary>
    private const int OpenByCheat = 900;

    private readonly ScrollView _view = new() { Place = Place.Fill(0f, 112f) };
    /// <summary>
    /// Filled by AddSwitch and read by Refresh. Plain buttons aren't in it, so their text stays as
    /// it was made.
    /// </summary>
    private readonly List<(GenericButton Button, string Name, Func<string> Read)> _statuses = [];
    private readonly Label adLoadData = new("", TextStyles.Note with { Wraps = false }) { Place = Place.TopLeft(980f, -8f) };
    private readonly Label inGameAdLoadData = new("", TextStyles.Note with { Wraps = false }) { Place = Place.TopLeft(980f, 24f) };

    public CheatMenuUI()
        : base("cheats")
    {
        _view.Content.Layout = new GridLayout { CellSize = new Vector2(536f, 76f), Spacing = new Vector2(16f, 10f) };
        // Joined here and not where the field is declared, since a field initializer can't refer
        // to an instance method.
        dateInput.EditEnded = SimulateDate;
        Children.Add([dateInput, simulateDateText, adLoadData, inGameAdLoadData, _view]);

        // Without a HUD this reads "off", because null == true is false. The HUD switch below
        // reads "on" then, because null != false is true.
        AddSwitch("FPS", static () => OnOff(Hud?.CHEAT_FPSCounterEnabled == true), ToggleFps);
        AddSwitch("Low-end device", static () => TOOL_LowEndSimulator.Description, static () => TOOL_LowEndSimulator.CyclePreset());
        // Hands over the opposite of what is visible now. Where there is no HUD, the argument
        // isn't worked out either, so the inner Hud needs no check.
        AddSwitch("HUD", static () => OnOff(Hud?.IsUIVisible != false), static () => Hud?.CHEAT_HideElements(!Hud.IsUIVisible));
        AddSwitch("Context cheats", static () => OnOff(ContextBasedCheatMenu.Instance is { IsEnabled: true }), ToggleContextCheats);
        AddSwitch("Second round", static () => $"{PlayerPrefsHelper.HasSecondRoundAccess}", ToggleSecondRound);
        AddSwitch("Season", static () => $"{GlobalSettings.CurrentSeasonalEvent()}", ForceNextSeason);
        AddSwitch("Adverts", static () => $"rewarded: {AdManager.CHEAT_AdsAvailable}", static () => AdManager.CHEAT_AdsAvailable = !AdManager.CHEAT_AdsAvailable);
        AddSwitch("Errors on screen", static () => OnOff(OnScreenErrorDisplayRunner.IsEnabled), OnScreenErrorDisplayRunner.Toggle);
        AddSwitch("Logging", static () => OnOff(D.LoggingEnabled), static () => D.LoggingEnabled = !D.LoggingEnabled);

        Add("Rare chest", () => OpenChest(BoxRarity.Rare));
        Add("Epic chest", () => OpenChest(BoxRarity.Epic));
        Add("Legendary chest", () => OpenChest(BoxRarity.Legendary));
        Add("Next popup", OpenNextPopup);
        Add("Unlock levels", OnUnlockLevelsPressed);
        Add("Lock levels", OnLockLevelsPressed);
        Add("Next event", ForceNextEventGamemode);
        Add("Test level", StartTestLevel);
        Add("Rewarded advert", static () => AdManager.TryToShowRewarded(AdManager.AdType.event_continue, null, null));
        Add("Interstitial advert", AdManager.ForceShowInterstitial);
        Add("Achievements", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.AchievementCheat));
        Add("Errors", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.ErrorLogs));
        Add("Vibration", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.HapticTest));
        Add("Sounds", static () => PopupController.Instance?.EnqueueRequest(CustomContentType.SfxBrowser));
        Add("Save choice: compare", CompareSaves);
        Add("Picture of the scene", TakePicture);
    }

    /// <summary>
    /// Looked up at each use and not kept, as there may be none while the menu is open. Callers
    /// must reckon with null.
    /// </summary>
    private static InGameUI_On? Hud => InGameUIController.Instance?.GetUI<InGameUI_On>();

    public void OnUnlockLevelsPressed()
    {
        if (LevelDataManager.Instance is not { } levels) return;
        // With the highest level at 40 a press unlocks all; once the number is above 900 the same
        // button resets them. At exactly 900 it still unlocks.
        if (levels.GetHighestOpenOrderNumber() > OpenByCheat) levels.ResetHighestUnlockedLevels();
        else levels.UnlockAllLevels();
    }

    public void OnLockLevelsPressed() => LevelDataManager.Instance?.ResetHighestUnlockedLevels();

    /// <summary>
    /// Asks for days to be added, unlike SimulateDate, which has already set the clock and passes
    /// false.
    /// </summary>
    public void ForceNextEventGamemode() => EventDataManager.Instance?.CheatNewEvent(addDays: true);

    public void OnClosePressed() => CloseFromContent();

    /// <summary>
    /// Values may have changed while the menu was closed, so they are read again whenever it is
    /// switched on.
    /// </summary>
    protected override void OnEnabled() => Refresh();

    private static string OnOff(bool isOn) => isOn ? "on" : "off";

    private static void ToggleFps()
    {
        // The preference changes even where no HUD exists; the counter itself is told only if
        // there is one.
        PlayerPrefsHelper.ShowFPS = !PlayerPrefsHelper.ShowFPS;
        Hud?.CHEAT_ToggleFpsCounter();
    }

    private static void ToggleContextCheats()
    {
        ContextBasedCheatMenu.Instance?.ToggleEnabled();
        // Must follow the switch, so that the screens open under the new setting.
        ReenterScreens();
    }

    private static void ToggleSecondRound()
    {
        LevelDataManager.Instance?.CHEAT_ToggleSecondRoundAccess();
        ReenterScreens();
    }

    /// <summary>Screens hand over their cheats when they open.</summary>
    private static void ReenterScreens()
    {
        if (MainMenuUI.Instance is not { } menu) return;
        MainMenuState state = menu.GetCurrentState();
        // No menu screen is open, so there is none to enter again, and the detour below would open
        // one.
        if (state == MainMenuState.Null) return;
        // Two detours, so that whichever screen is open is really left. From CustomizeBike the
        // first step changes nothing, but the second goes to CustomizeCharacter and the last one
        // back.
        menu.SetMainMenuState(MainMenuState.CustomizeBike);
        menu.SetMainMenuState(MainMenuState.CustomizeCharacter);
        menu.SetMainMenuState(state);
    }

    private void OpenChest(BoxRarity rarity)
    {
        // Popups are closed first, this menu among them, so that they don't lie over the ceremony.
        CloseAllFromContent();
        BoxCeremonyManager.Instance?.StartCeremony(rarity);
    }

    private void StartTestLevel()
    {
        // The strip can only be toggled, so it is asked first: if it were on already, toggling
        // would switch it off.
        if (ContextBasedCheatMenu.Instance is { IsEnabled: false } strip) strip.ToggleEnabled();
        // Menu and popups are put away before the HUD and the level controller are told of a
        // start. The scene is loaded last, when both are prepared for it.
        MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Null);
        CloseAllFromContent();
        InGameUIController.Instance?.OnStartLevel();
        LevelController.Instance?.CHEAT_BeginTestLevel();
        ILevels.Current?.LoadScene(TestLevel);
    }

    private static void CompareSaves()
    {
        // SaveSync makes the message, and the function given to it shows it in a popup with one
        // button.
        if (SaveSync.Instance is { } saves) saves.CHEAT_OpenSaveChoice(static message => ConfirmableTemplateProvider.SingleButton("Save choice", message, "OK"));
        else D.Log("CheatMenuUI: SaveSync is not running (IS_ENABLED is false).");
    }

    private static void TakePicture()
    {
        if (CameraProvider.CurrentCamera?.Object is not { } camera) return;
        // The component stays on the camera and is used again; adding one without looking would
        // pile them up with each press.
        EditorScreenShots shots = camera.Get<EditorScreenShots>() ?? camera.Add<EditorScreenShots>();
        NotificationCenterUI.Instance?.AddNonQueueNotification(shots.TakeScreenShot());
    }

    private void AddSwitch(string name, Func<string> read, Action change)
    {
        // The button bears just its name until Refresh adds the value, as in "FPS: on".
        GenericButton button = Add(name, change);
        _statuses.Add((button, name, read));
    }

    private GenericButton Add(string name, Action act)
    {
        var button = new GenericButton(name, () =>
        {
            // The action goes first, so that Refresh reads what it has changed. Plain buttons
            // refresh too, since they can change what a switch shows: "Next event" may bring
            // another season.
            act();
            Refresh();
        }) { Size = ButtonSize.Small };
        _view.Content.Children.Add(button);
        return button;
    }

    private void Refresh()
    {
        foreach ((GenericButton button, string name, Func<string> read) in _statuses) button.Text = $"{name}: {read()}";
        // The True or False at the end tells whether there is a GadsmePool. Without one the line
        // below it is emptied.
        adLoadData.Text = $"Ads loaded - Interstitial: {AdManager.Debug_InterstitialLoaded} Rewarded: {AdManager.Debug_RewardedLoaded} {GadsmePool.Instance is not null}";
        inGameAdLoadData.Text = GadsmePool.Instance?.CHEAT_GetFillCounts() ?? "";
    }
}
