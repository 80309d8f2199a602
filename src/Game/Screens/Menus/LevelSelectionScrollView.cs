using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The list of levels in the menu.</summary>
public partial class LevelSelectionScrollView : Component
{
    /// <summary>For developers: shows the levels of the second round, or hides them.</summary>
    public void CHEAT_ToggleSecondRoundLevels()
    {
    }
}
