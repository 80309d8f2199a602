/*
 * Answers for one level pack what LevelSelectionList leaves open: which rows to show, which level
 * to choose first, what to remember and what is locked. The base builds the rows, chooses a level,
 * and runs LoadSelectedLevel when that level is pressed again.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Themes;
using static Korvalo.Game.Data.Catalogue.LevelPackManager;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The levels of a pack, which open by rules of their own.</summary>
public sealed class LevelSelectionPackScrollView(LevelPack pack) : LevelSelectionList("pack")
{
    public override void LoadSelectedLevel()
    {
        // The bike check stands last because it can open a popup, which a locked level must not
        // do.
        if (SelectedData is not { } level || !CanStart(level) || !HasNeededBike(level)) return;
        SetCurrentLevelId(level.ID);
        MainMenuUI.StartLevel(level.ID);
    }

    /// <summary>
    /// A missing bonus level becomes null, so its row counts 3 possible stars instead of 6.
    /// </summary>
    private protected override LevelSelectionScrollView.ButtonData[] MakeRows() =>
    [
        .. GetNormalLevelsInPack(pack).Where(static level => !level.IsMissing).Select(level => new LevelSelectionScrollView.ButtonData
        {
            MainLevel = level,
            BonusLevel = GetBonusLevelForOrderNumber(pack, level.OrderNumber) is { IsMissing: false } bonus ? bonus : null,
            OnClickAction = OnButtonClicked,
            IsLockedFunc = IsLocked,
        }),
    ];

    /// <summary>
    /// Falls back to the first level that isn't missing. The base asks only when there are rows.
    /// </summary>
    protected override LevelData FindLastOpened() =>
        LevelPackManager.GetLevelData(pack, PlayerPrefsHelper.GetLastPackLevelOpened(pack)) is { IsMissing: false } last
            ? last
            : Array.Find(GetLevelPackData(pack), static level => !level.IsMissing)!;

    protected override void StoreLastOpened(int id) => PlayerPrefsHelper.SetLastPackLevelOpened(pack, id);

    protected override LevelData? FindNeighbour(int id, bool isNext) =>
        LevelPackManager.GetLevelData(pack, isNext
            ? LevelDataManager.Instance!.GetNextPackLevelIDFromID(pack, id, CurrentFilter)
            : LevelDataManager.Instance!.GetPreviousPackLevelIDFromID(pack, id, CurrentFilter));

    private protected override string GetHeading(LevelData level, LevelThemeSO themes) => pack.ToString();

    /// <summary>
    /// The cards get the same rule through IsLockedFunc, so both agree.
    /// </summary>
    protected override bool CanStart(LevelData level) => !IsLocked(level);

    private bool IsLocked(LevelData level) => IsLevelLocked(pack, level);
}
