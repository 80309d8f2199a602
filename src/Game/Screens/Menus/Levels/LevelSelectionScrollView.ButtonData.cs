using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

public sealed partial class LevelSelectionScrollView
{
    /// <summary>What one place of a list of levels shows.</summary>
    public sealed class ButtonData
    {
        public required LevelData MainLevel { get; init; }

        /// <summary>The one that follows it, if one does.</summary>
        public LevelData? BonusLevel { get; init; }

        /// <summary>The chosen one, here or elsewhere in the list.</summary>
        public LevelData? SelectedData { get; set; }

        /// <summary>Told the place in the list, and which of its levels was pressed.</summary>
        public Action<int, LevelData>? OnClickAction { get; init; }

        /// <summary>Where a list has rules of its own for that.</summary>
        public Func<LevelData, bool>? IsLockedFunc { get; init; }
    }
}
