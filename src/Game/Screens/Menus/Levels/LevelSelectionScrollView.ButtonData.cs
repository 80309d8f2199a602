using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

public sealed partial class LevelSelectionScrollView
{
    /// <summary>What one place of a list of levels shows.</summary>
    public sealed class ButtonData
    {
        /// <summary>Where the second round begins, before its first level.</summary>
        public static ButtonData SecondRound { get; } = new() { MainLevel = LevelData.None };

        /// <summary>The way to the levels beside the main list.</summary>
        public static ButtonData OtherLevels { get; } = new() { MainLevel = LevelData.None };

        public required LevelData MainLevel { get; init; }

        /// <summary>The one that follows it, if one does.</summary>
        public LevelData? BonusLevel { get; init; }

        /// <summary>Everything there is to do in the main level is done. Looked up before, because that takes memory.</summary>
        public bool IsMainLevelPerfected { get; private set; }

        public bool IsBonusLevelPerfected { get; private set; }

        /// <summary>The chosen one, here or elsewhere in the list.</summary>
        public LevelData? SelectedData { get; set; }

        /// <summary>Told the place in the list, and which of its levels was pressed.</summary>
        public Action<int, LevelData>? OnClickAction { get; init; }

        /// <summary>Where a list has rules of its own for that.</summary>
        public Func<LevelData, bool>? IsLockedFunc { get; init; }

        /// <summary>Looks how far the player is.</summary>
        public void Update() =>
            (IsMainLevelPerfected, IsBonusLevelPerfected) = (MainLevel.IsLevelPerfected(), BonusLevel?.IsLevelPerfected() == true);
    }
}
