using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>Reminds players who have come far that a mail address leads back to their progress, whatever happens to their device.</summary>
public static class EmailVerificationReminder
{
    /// <summary>After so many levels there is something to lose, and then much more.</summary>
    private static readonly int[] Levels = [10, 30];

    private static int Due => LevelDataManager.Instance is { } levels ? Levels.Count(count => levels.GetAmountOfLevelsCompleted() >= count) : 0;

    public static bool TryOpen()
    {
        if (!OnlineLink.HasServer || !IsTimeToRemind()) return false;
        PlayerPrefsHelper.EmailReminders = Due;
        Open(static () => PopupController.Instance?.EnqueueRequest(CustomContentType.AccountSettings), cancel: null);
        return true;
    }

    public static void Open(Action? login, Action? cancel) => new Confirmable.Builder()
        .SetTitleAndDescr("Keep your progress", "Link an e-mail address to your account. If this device is lost, it brings you back to where you are now.")
        .SetRightButton(new Confirmable.ButtonArgs("Link e-mail", style: GenericButtonType.Highlight))
        .SetRightCallback(login)
        .SetLeftButton(new Confirmable.ButtonArgs("Later", style: GenericButtonType.Neutral))
        .SetLeftCallback(cancel)
        .SetCloseCallback(cancel)
        .BuildAndOpen();

    /// <summary>Who has let an address go doesn't want one.</summary>
    internal static bool IsTimeToRemind() => !GameWorld.Current.Preferences.Has(PlayfabManager.EmailKey)
        && !PlayerPrefsHelper.PlayerHasUnlinkedEmailManually
        && Due > PlayerPrefsHelper.EmailReminders;
}
