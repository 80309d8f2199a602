using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The levels of the main list, each with its bonus level.</summary>
public sealed partial class LevelSelectionScrollView : LevelSelectionList
{
    /// <param name="openMap">Leads to the same levels on a map; none if there is no map.</param>
    public LevelSelectionScrollView(Action? openMap = null)
        : base("levels")
    {
        if (openMap is not null) AddToHeading(new GenericButton("", openMap) { Icon = "Levels", Size = ButtonSize.SmallSquare });
    }

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    /// <summary>For developers: shows the levels of the second round, or hides them.</summary>
    public void CHEAT_ToggleSecondRoundLevels() => Initialize();

    public override void LoadSelectedLevel()
    {
        if (SelectedData is not { } level || !CanStart(level) || !HasNeededBike(level)) return;
        MainMenuUI.StartLevel(level.ID);
        bool isChallenge = LevelChallengeController.SelectedChallengeIndex >= 0;
        AdManager.TryToShowInterstitial(isChallenge ? GameType.Challenges : GameType.SinglePlayer, isRestart: false);
    }

    /// <summary>Tells the player once that there are challenges now, and leads to the first of them if asked to.</summary>
    /// <returns>Whether this was the time.</returns>
    public bool TryToShowChallengesUnlocked()
    {
        if (PlayerPrefsHelper.HasSeenChallengesUnlockedPopUp || ChallengeProgress.HasCompletedAnyChallenge()) return false;
        if (!GameModeUnlock.IsGameModeOpen(GameType.Challenges) || PopupController.Instance is null) return false;
        string highlight = (GameData.Instance?.UIColors ?? new UIColorsSO()).HighlightColor.ToHex();
        new Confirmable.Builder()
            .SetTitleAndDescr("Challenges", $"Congratulations, you have unlocked <uppercase><color=#{highlight}>Challenges</color></uppercase>!\n\n"
                + "<uppercase><color=#FFD700>Challenges</color></uppercase> are extra content for each level with more rewards.\n\n"
                + "You can keep playing normally, or try out the first challenge right now.")
            .SetLeftButton(new Confirmable.ButtonArgs("Close"))
            .SetRightButton(new Confirmable.ButtonArgs("Take me there!"))
            .SetRightCallback(() =>
            {
                PlayerPrefsHelper.LastLevelOpened = Levels.GetFirstLevelID();
                SetSelectedOnEnable();
                PickChallenge(0);
            })
            .BuildAndOpen();
        return PlayerPrefsHelper.HasSeenChallengesUnlockedPopUp = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!LevelScreens.IsForFriend) TryToShowChallengesUnlocked();
    }

    private protected override ButtonData[] MakeRows()
    {
        List<ButtonData> rows = [.. MakeLevels()];
        int second = rows.FindIndex(static row => Levels.IsSecondRoundLevel(row.MainLevel.ID));
        if (second >= 0) rows.Insert(second, ButtonData.SecondRound);
        if (!LevelPackManager.HasLevels(LevelPackManager.LevelPack.Brasshaven)) return [.. rows];

        // Its door stands where it opens: at the end of the journey nobody would find it for a hundred levels.
        int door = rows.FindIndex(static row => row == ButtonData.SecondRound || row.MainLevel.OrderNumber > GameModeUnlock.BrasshavenUnlockLevel + 1);
        rows.Insert(door < 0 ? rows.Count : door, ButtonData.OtherLevels);
        return [.. rows];
    }

    private ButtonData[] MakeLevels() =>
    [
        .. Levels.NormalLevels.Where(static level => !level.IsMissing).Select(level => new ButtonData
        {
            MainLevel = level,
            BonusLevel = Levels.BonusLevels[level.OrderNumber] is { IsMissing: false } bonus ? bonus : null,
            OnClickAction = OnButtonClicked,
            IsLockedFunc = LevelScreens.IsLocked,
        }),
    ];

    protected override LevelData FindLastOpened()
    {
        int last = PlayerPrefsHelper.LastLevelOpened;
        if (!Levels.IsMainLevel(last) || Levels.GetLevelData(last).IsMissing) PlayerPrefsHelper.LastLevelOpened = Levels.GetFirstLevelID();
        LevelData level = Levels.GetLevelData(PlayerPrefsHelper.LastLevelOpened);
        return LevelScreens.IsForFriend && LevelScreens.IsLocked(level) ? LevelScreens.FindLastForFriend() ?? level : level;
    }

    /// <summary>Where a friend is to race doesn't tell where the player himself goes on.</summary>
    protected override void StoreLastOpened(int id)
    {
        if (!LevelScreens.IsForFriend) PlayerPrefsHelper.LastLevelOpened = id;
    }

    protected override LevelData? FindNeighbour(int id, bool isNext) => Levels.FindNeighbour(id, isNext, CurrentFilter);
}
