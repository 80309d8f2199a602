using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Accounts;

/// <content>The mail address by which players find back to their account.</content>
public static partial class PlayfabManager
{
    /// <summary>Where this device keeps the address once it has been checked.</summary>
    public const string EmailKey = "EmailVerificationEmailAddress";

    /// <param name="callBack">Told the address, or an empty text.</param>
    /// <param name="failCallback">Told "noId" before a login, and "offline" if nobody answers.</param>
    public static void GetLinkedEmail(Action<string> callBack, Action<string> failCallback)
    {
        if (PlayfabLoginManager.PlayfabID.Length > 0) ExecuteCloudScript("getLinkedEmail", null, answer => callBack($"{answer}"), () => failCallback("offline"));
        else failCallback("noId");
    }

    /// <summary>
    /// An address is only linked by the code that was sent to it, so that nobody can take somebody else's: this asks whether it is. An empty one
    /// removes the link.
    /// </summary>
    public static void SetLinkedEmail(string email, Action? callBack, Action? failCallback)
    {
        if (PlayfabLoginManager.PlayfabID.Length == 0)
        {
            D.LogError("Not Logged in!");
            failCallback?.Invoke();
        }
        else if (email.Length == 0)
        {
            ExecuteCloudScript("unlinkEmail", null, _ => callBack?.Invoke(), failCallback);
        }
        else
        {
            GetLinkedEmail(linked => (string.Equals(linked, email.Trim(), StringComparison.OrdinalIgnoreCase) ? callBack : failCallback)?.Invoke(), _ => failCallback?.Invoke());
        }
    }

    /// <summary>Lets the address go that this device knows, here at once and on the service as soon as it hears of it.</summary>
    /// <param name="callBack">Called whatever the service says, and at once if there is no address.</param>
    public static void RemoveLink(Action? callBack)
    {
        if (!GameWorld.Current.Preferences.Has(EmailKey))
        {
            callBack?.Invoke();
            return;
        }

        ExecuteCloudScript("unlinkEmail", null, _ => callBack?.Invoke(), callBack);
        ForgetLink();
    }

    /// <summary>The player has shown that the address is his, and can log in by it.</summary>
    public static void RememberLink(string address)
    {
        GameWorld.Current.Preferences.Set(EmailKey, address);
        PlayerPrefsHelper.PlayerEmail = address;
        PlayerPrefsHelper.PlayerHasEmail = true;
    }

    /// <summary>This device doesn't know the address any more.</summary>
    public static void ForgetLink()
    {
        GameWorld.Current.Preferences.Delete(EmailKey);
        PlayerPrefsHelper.PlayerEmail = "";
        PlayerPrefsHelper.PlayerHasEmail = false;
    }
}
