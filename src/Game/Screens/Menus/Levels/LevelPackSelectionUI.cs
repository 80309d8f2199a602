/*
 * Shows the entrance to the Brasshaven levels with the stars won there, or the reason why it is
 * closed. OnEnabled works everything out anew each time the screen appears, so progress made
 * elsewhere shows on return. The ground, the words and the button all follow from the same isOpen,
 * and the button leads on through the main menu's state.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The door to the levels of Brasshaven.</summary>
internal sealed class LevelPackSelectionUI : UIElement
{
    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 10f, Shadow = Palette.Ink9.WithAlpha(0.75f), Wraps = false };
    private static readonly TextStyle Words = TextStyles.Title with { ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.75f), Wraps = false };

    private readonly PackGround _ground = new();
    private readonly Label _words = new("", Words) { Place = Place.TopLeft(76f, 336f) };
    private readonly GenericButton _brasshavenButton = new("Levels", OnBrasshavenClicked)
    {
        Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f),
    };

    public LevelPackSelectionUI()
        : base("packs")
    {
        Place = Place.Fill();
        Children.Add([_ground, new Label("Brasshaven", Shout) { Place = Place.TopLeft(66f, 176f) }, _words, _brasshavenButton]);
    }

    /// <summary>
    /// Does nothing while there is no main menu.
    /// </summary>
    public static void OnBrasshavenClicked() => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.BrasshavenLevels);

    protected override void OnEnabled()
    {
        // Missing levels count neither towards opening the door nor towards the stars.
        LevelData[] levels = Array.FindAll(LevelPackManager.GetLevelPackData(LevelPackManager.LevelPack.Brasshaven), static level => !level.IsMissing);
        bool isUnlocked = GameModeUnlock.IsGameModeOpen(GameType.Brasshaven);
        bool isOpen = isUnlocked && levels.Length > 0;
        _ground.IsDark = !isOpen;
        // Each level has three stars, so 10 levels with 17 stars won read "17/30". When closed, an
        // unlocked mode must lack levels; a locked one asks for the track first, whether or not it
        // has levels.
        _words.Text = isOpen ? $"<color=#FFC933><sprite name=Star></color> {levels.Sum(static level => level.GetStars())}/{3 * levels.Length}"
            : isUnlocked ? "Its levels are still being built"
            : $"<sprite name=Lock> Complete track {GameModeUnlock.BrasshavenUnlockLevel + 2} to unlock";
        _brasshavenButton.SetType(isOpen ? GenericButtonType.Highlight : GenericButtonType.Disabled);
        // A closed door does not draw the focus to its button.
        if (isOpen) PopupController.SelectOnScreen(_brasshavenButton);
    }
}
