/*
 * Builds the settings panel once, in the constructor, as a column of rows, and sets its controls
 * anew in OnEnabled, so that values changed elsewhere show when the panel comes back. Handlers act
 * on each change at once, with no step to confirm. The small buttons ask PopupController for
 * another panel, except Controls, which closes everything and starts a level. Which rows and
 * buttons show depends on the device, the server and the state of the main menu.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>What players can set. Each change works at once and is kept.</summary>
public sealed class SettingsWindowUI : BaseCustomContent
{
    /// <summary>More taps than this on the version open the tools of developers, in builds that have them.</summary>
    private const int TapsForDevelopers = 6;

    private static readonly TextStyle Words = TextStyles.Title with { Size = 36f, Weight = 700, Wraps = false };

    /// <summary>
    /// The order counts: Low is 0 and High is 1, and both OnEnabled and OnGraphicsChanged rely on
    /// it.
    /// </summary>
    private readonly Choice _graphics = new("Low", "High");
    private readonly GenericSlider _musicSlider = new("Music") { Flexible = Vector2.UnitY, Slider = { IsWhole = true } };
    private readonly GenericSlider _sfxSlider = new("Sound") { Flexible = Vector2.UnitY, Slider = { IsWhole = true } };
    private readonly GenericButton _accountButton = Opener("Account", CustomContentType.AccountSettings);
    private readonly GenericButton _redeemCodeButton = Opener("Redeem code", CustomContentType.RedeemCode);
    private readonly GenericButton _infoButton = Opener("Info", CustomContentType.Info);
    /// <summary>
    /// Made in the constructor, since a field initializer can't refer to the instance method
    /// EditControls.
    /// </summary>
    private readonly GenericButton _editModeButton;
    private readonly UIElement _hapticRow = MakeSwitch("Vibration", "Vibration", new SettingSwitch("Vibration", static () => HapticManager.IsHapticsEnabled, OnHapticsChanged));
    private readonly GenericButton _copyButton = Opener("", CustomContentType.ProgressCopy);
    private readonly UIElement _copyRow;
    private readonly UIElement _buttons;
    private int _openCheatMenuCount;

    public SettingsWindowUI()
    {
        var version = new Label($"Korvalo {GameVersion.Text}", TextStyles.Note) { Colour = Palette.Mist, IsTouchTarget = true };
        version.Events.Clicked = _ => CountTap();
        _graphics.Changed = OnGraphicsChanged;
        _graphics.Place = Place.Right(0f);
        _copyButton.Place = Place.Right(0f);
        _copyRow = MakeRow("Copy", "Copy of your progress", _copyButton);
        _editModeButton = new GenericButton("Controls", EditControls) { Size = ButtonSize.Small };
        _buttons = new UIElement("buttons") { Layout = new RowLayout(20f), Children = { _accountButton, _redeemCodeButton, _editModeButton, _infoButton } };
        Layout = new ColumnLayout(8f) { FillsAcross = true };
        Children.Add(
        [
            _musicSlider,
            _sfxSlider,
            MakeSwitch("Ghost", "Ghosts", new ToggleButtonUI(ToggleButtonType.Ghost)),
            MakeSwitch("Bell", "Notifications", new ToggleButtonUI(ToggleButtonType.Notification)),
            _hapticRow,
            MakeRow("Quality", "Graphics", _graphics),
            _copyRow,
            _buttons,
            version,
        ]);
    }

    public void CloseSettingsWindow() => CloseFromContent();

    /// <summary>Keys begin at the first setting.</summary>
    public override void OnShowAnimationComplete()
    {
        if (World!.UI.Selected is null) World.UI.Select(_musicSlider.Slider);
    }

    protected override void OnEnabled()
    {
        // Taps from an earlier visit don't count towards the developers' tools.
        _openCheatMenuCount = 0;
        _musicSlider.SetSlider(new("Music", 0f, 100f, VolumeSliderHelper.GetMusicValue(), VolumeSliderHelper.OnMusicChanged));
        _sfxSlider.SetSlider(new("Effects", 0f, 100f, VolumeSliderHelper.GetSFXValue(), VolumeSliderHelper.OnSFXChanged));
        _hapticRow.IsActiveItself = HapticManager.IsHapticsSupported;
        _graphics.SetSilently(PlayerPrefsHelper.UseShadows ? 1 : 0);
        _copyButton.Text = SaveSync.Folder.Length > 0 ? "Change" : "Set up";
        // The row is left out on Android and iOS, whatever the button in it says.
        _copyRow.IsActiveItself = !OperatingSystem.IsAndroid() && !OperatingSystem.IsIOS();
        // A stored e-mail key decides the look: with it the button is Free, without it Negative.
        _accountButton.Type = GameWorld.Current.Preferences.Has(PlayfabManager.EmailKey) ? GenericButtonType.Free : GenericButtonType.Negative;
        // Replaces what Opener chose when the panel was built; from here on only the server
        // decides about these two.
        _accountButton.IsActiveItself = _redeemCodeButton.IsActiveItself = OnlineLink.HasServer;
        _infoButton.IsActiveItself = InfoContentUI.HasAny;
        // Moving the controls makes sense only with a touchscreen, and it is offered only while a
        // main menu exists whose state isn't Null.
        _editModeButton.IsActiveItself = World!.Input.Touchscreen is not null && MainMenuUI.Instance is { } menu && menu.GetCurrentState() != MainMenuState.Null;
        // Reads the flags set just above, so it must come after them. With no server, nothing for
        // Info and no way to edit controls, all four buttons are off and the row goes too.
        _buttons.IsActiveItself = _buttons.Children.Any(static button => button.IsActiveItself);
    }

    private static UIElement MakeSwitch(string icon, string text, SettingSwitch setting)
    {
        setting.Place = Place.Right(0f, 132f, 64f);
        return MakeRow(icon, text, setting);
    }

    /// <summary>
    /// The words start at 82, which leaves 26 between them and the icon, 56 wide. The control
    /// brings its own place, so callers set that first.
    /// </summary>
    private static UIElement MakeRow(string icon, string text, UIElement control) => new(text)
    {
        BestSize = new Vector2(0f, 84f),
        Flexible = new Vector2(0f, 1f),
        Children =
        {
            new IconImage(icon, 56f) { Place = Place.Left(0f, 56f, 56f), Colour = Palette.Sun },
            new Label(text, Words) { Place = Place.Left(82f) },
            control,
        },
    };

    /// <summary>A button that leads to another panel, for as long as there is one.</summary>
    private static GenericButton Opener(string text, CustomContentType type) => new(text, () => PopupController.Instance?.EnqueueRequest(type))
    {
        Size = ButtonSize.Small,
        Type = GenericButtonType.Default,
        IsActiveItself = PopupController.Instance?.Has(type) == true,
    };

    /// <summary>Over a level the player sees how the controls on the screen will lie.</summary>
    private void EditControls()
    {
        // Needs a first level with an ID of zero or more and a LevelController; without either the
        // press does nothing and the panel stays open.
        if (LevelDataManager.FirstLevelID is not (>= 0 and var level) || LevelController.Instance is not { } run) return;
        CloseAllFromContent();
        MainMenuUI.StartLevel(level, () => run.IsEditUIModeOn = true);
    }

    private static void OnGraphicsChanged(int choice)
    {
        // The call below isn't given the choice, so the preference is stored before it.
        PlayerPrefsHelper.UseShadows = choice == 1;
        PictureQuality.SetShadowDistanceQualitySettings(isMenu: true);
    }

    private static void OnHapticsChanged(bool isOn)
    {
        HapticManager.IsHapticsEnabled = isOn;
        // Comes after the flag is set, so that the player feels at once what was switched on;
        // switching off gives no tick.
        if (isOn) HapticManager.TickMedium();
    }

    private void CountTap()
    {
        // Counts before it compares: taps one to six return here, the seventh goes on and sets the
        // count back, so another seven are needed for the next time.
        if (++_openCheatMenuCount <= TapsForDevelopers) return;
        _openCheatMenuCount = 0;
        // Where no such panel is registered, the seventh tap only starts the count again.
        if (PopupController.Instance is { } popups && popups.Has(CustomContentType.CheatMenu)) popups.EnqueueRequest(CustomContentType.CheatMenu);
    }
}
