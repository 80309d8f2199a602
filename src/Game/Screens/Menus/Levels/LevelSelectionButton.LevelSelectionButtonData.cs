using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

internal sealed partial class LevelSelectionButton
{
    /// <param name="LevelData">None for an empty place.</param>
    /// <param name="Index">The place in the list.</param>
    /// <param name="IsLockedOverride">Asked in place of the level itself.</param>
    public readonly record struct LevelSelectionButtonData(
        LevelData? LevelData,
        LevelData? SelectedLevelData,
        Action<int, LevelData>? OnClick,
        int Index,
        Func<LevelData, bool>? IsLockedOverride,
        bool IsPerfected)
    {
        public bool IsButtonActive => LevelData is not null;

        public bool GetIsLocked() => LevelData is not null && (IsLockedOverride?.Invoke(LevelData) ?? LevelData.IsLocked());

        public void Clicked()
        {
            if (LevelData is not null) OnClick?.Invoke(Index, LevelData);
        }
    }
}
