using Korvalo.Game.Data;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <content>The rewards on the way, which the map gives one after the other.</content>
internal sealed partial class LevelSelectionUI
{
    /// <summary>From one look for a reward to the next, while something else is shown.</summary>
    private const float LookSeconds = 0.4f;

    /// <summary>The reward that is being shown.</summary>
    private LevelProgressUnlock? _waiting;

    private int? _laterId;

    /// <summary>A reward has led away from the chosen level.</summary>
    private bool _isAway;

    /// <summary>Whether the player has reached a reward that he has not been given.</summary>
    public static bool IsNewUnlockAvailable => Unlocks?.GetAndClaimUnlockedRewardIfExists() is not null;

    /// <summary>The player is here to get a reward. No level starts before that.</summary>
    public static bool IsGiving => IsNewUnlockAvailable && MainMenuUI.Instance?.GetCurrentState() == MainMenuState.Levels;

    /// <summary>Leads to the first reward that waits, and lets it call the player. It waits on if he leaves before he has opened it.</summary>
    private void LookForUnlock()
    {
        if (!IsActive || _waiting is not null || MainMenuUI.Instance?.GetCurrentState() != MainMenuState.Levels) return;
        if (PopupController.Instance?.IsAnyOpen() == true || RewardCeremonyUI.Instance is { IsOpen: true })
        {
            Later(LookSeconds, LookForUnlock);
            return;
        }

        _waiting = Unlocks?.GetAndClaimUnlockedRewardIfExists();
        if (_waiting is not { } reward)
        {
            if (_isAway) ScrollTo(Levels.GetLevelData(_chosenId));
            _isAway = false;
            return;
        }

        _isAway = true;
        int index = Array.FindIndex(_levels, level => level.OrderNumber == reward.UnlocksAfterLevel);
        if (index >= 0) ScrollToPlace(_layout.GetRewardPlace(index), isSlow: true);
        Later(ScrollSeconds + 0.05f, () =>
        {
            // Some belong to levels that aren't on the map.
            if (!_stops.Exists(stop => stop.Reward.StartUnlockAnimationIfCorrectReward(reward, OnNewUnlockAnimationFinished))) OnNewUnlockAnimationFinished();
        });
    }

    private void OnNewUnlockAnimationFinished()
    {
        if (_waiting is not { } reward) return;
        new Confirmable.Builder()
            .SetStyle(GenericPopupUI.Style.Reward)
            .SetTitleAndDescr("Chest Unlocked", $"Congratulations for passing level {reward.UnlocksAfterLevel + 1}!")
            .SetImage(GameData.Instance?.GetChest(reward.Reward.boxRarity)?.Sprite)
            .SetLeftButton(null)
            .SetRightButton(null)
            .SetMiddleButton(new Confirmable.ButtonArgs("Open"))
            .SetMiddleCallback(() => Claim(reward))
            .SetCloseCallback(() => Claim(reward))
            .BuildAndOpen();
    }

    private void Claim(LevelProgressUnlock reward)
    {
        _waiting = null;
        Unlocks!.ClaimReward(reward);
        foreach (LevelMapStop stop in _stops) stop.Reward.SetIsClaimed();
        if (IsActive) Later(LookSeconds, LookForUnlock);
    }

    private void Later(float seconds, Action action)
    {
        World!.Tweens.Cancel(_laterId);
        _laterId = World.Tweens.Call(seconds, action).InRealTime().Id;
    }
}
