/*
 * Fills one cell of a level list from a ButtonData row. LevelSelectionList makes the cells through
 * a factory, and Show sets the same four children for whatever row comes: the two buttons for
 * levels, or the label or the door for a marker row. Presses return to the list through the row's
 * OnClickAction.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework.Lists;
using ButtonData = Korvalo.Game.Screens.Menus.Levels.LevelSelectionScrollView.ButtonData;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>One place in a list of levels: a level's card, and on its corner the bonus level that follows it.</summary>
internal sealed class LevelSelectionElement : ListRow<ButtonData>
{
    /// <summary>
    /// The list derives its width from this too: four columns with gaps of 22 make 4 * (240 + 22) -
    /// 22 = 1026.
    /// </summary>
    public static readonly Vector2 CardSize = new(240f, 232f);

    private readonly LevelSelectionButton _mainButton;
    private readonly LevelSelectionButton _bonusButton;
    private readonly Label _secondRound = new("Second\nRound", TextStyles.Head with { Alignment = TextAlignment.Centre, Wraps = false }) { Place = Place.Centre(), Colour = Palette.Sun };
    private readonly PackDoor _otherLevels;

    public LevelSelectionElement(LevelPictures pictures)
        : base("level")
    {
        IsTouchTarget = false;
        _mainButton = new LevelSelectionButton(pictures, isSmall: false) { Place = Place.Fill(), Focused = OnSelected };
        _bonusButton = new LevelSelectionButton(pictures, isSmall: true) { Place = Place.TopRight(-16f, -14f, 118f, 84f), Focused = OnSelected };
        _otherLevels = new PackDoor(pictures) { Focused = OnSelected };
        Children.Add([_mainButton, _bonusButton, _secondRound, _otherLevels]);
    }

    /// <summary>The focus goes to its buttons.</summary>
    protected override bool IsSelectable => false;

    protected override void Show(ButtonData row)
    {
        _secondRound.IsActiveItself = row == ButtonData.SecondRound;
        _otherLevels.IsActiveItself = row == ButtonData.OtherLevels;
        if (_otherLevels.IsActiveItself) _otherLevels.Refresh();
        // Both marker rows carry LevelData.None, so the buttons get default data in place of an
        // earlier row's levels.
        if (row.MainLevel == LevelData.None)
        {
            _mainButton.SetData(default);
            _bonusButton.SetData(default);
            return;
        }

        // Index counts marker rows as well, since the list scrolls to that place after a press.
        _mainButton.SetData(new(row.MainLevel, row.SelectedData, row.OnClickAction, Index, row.IsLockedFunc, row.IsMainLevelPerfected));
        _bonusButton.SetData(new(row.BonusLevel, row.SelectedData, row.OnClickAction, Index, row.IsLockedFunc, row.IsBonusLevelPerfected));
    }
}
