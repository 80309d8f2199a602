using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The door to the levels of Brasshaven.</summary>
internal sealed class LevelPackSelectionUI : UIElement
{
    private readonly PageHeading _heading = new("Brasshaven", isName: true);
    private readonly GenericButton _brasshavenButton = new("Levels", OnBrasshavenClicked)
    {
        Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f),
    };

    public LevelPackSelectionUI()
        : base("packs")
    {
        Place = Place.Fill();
        Children.Add([_heading, _brasshavenButton]);
    }

    public static void OnBrasshavenClicked() => MainMenuUI.Instance?.SetMainMenuState(MainMenuState.BrasshavenLevels);

    protected override void OnEnabled()
    {
        LevelData[] levels = Array.FindAll(LevelPackManager.GetLevelPackData(LevelPackManager.LevelPack.Brasshaven), static level => !level.IsMissing);
        bool isOpen = GameModeUnlock.IsGameModeOpen(GameType.Brasshaven);

        // Behind it is the sky.
        _heading.Note = $"<color=#{Palette.Ink8.ToHex()}>" + (isOpen
            ? $"<sprite name=Star> {levels.Sum(static level => level.GetStars())}/{3 * levels.Length}"
            : $"<sprite name=Lock> Complete track {GameModeUnlock.BrasshavenUnlockLevel + 2} to unlock");
        _brasshavenButton.SetType(isOpen && levels.Length > 0 ? GenericButtonType.Highlight : GenericButtonType.Disabled);
    }
}
