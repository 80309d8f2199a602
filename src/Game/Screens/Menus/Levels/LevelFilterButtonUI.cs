/*
 * A small square button that carries its filter, so that LevelFiltersUI can report the filter on a
 * click and highlight whichever button was chosen.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>One of the filters that a player can choose from.</summary>
internal sealed class LevelFilterButtonUI : GenericButton
{
    public LevelFilterButtonUI(LevelSelectFilter filter, string icon)
    {
        (Filter, Icon, Size) = (filter, icon, ButtonSize.SmallSquare);
    }

    public LevelSelectFilter Filter { get; }

    public void SetHighlight(bool isChosen) => SetType(isChosen ? GenericButtonType.Highlight : GenericButtonType.Default);
}
