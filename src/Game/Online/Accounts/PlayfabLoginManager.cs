using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.Accounts;

/// <summary>The player's account.</summary>
public static class PlayfabLoginManager
{
    /// <summary>So many levels have to be open before a player gets an account without asking for one.</summary>
    private const int LevelsBeforeLogin = 8;

    /// <summary>Between two tries to reach those who don't answer.</summary>
    private const float PauseSeconds = 30f;

    private static bool isFetchingCloudData;
    private static bool isComingBack;

    static PlayfabLoginManager() => GameWorld.Entered += static () =>
        (IsLoggedIn, IsLoggingIn, isFetchingCloudData, isComingBack, PlayfabID) = (false, false, false, false, "");

    public static bool IsLoggedIn { get; private set; }

    public static bool IsLoggingIn { get; private set; }

    /// <summary>The player's id there; empty until a login has succeeded.</summary>
    public static string PlayfabID { get; private set; } = "";

    /// <summary>Who plays here, even if nobody has answered since the game began; empty without an account.</summary>
    internal static string LastPlayer => PlayfabID.Length > 0 ? PlayfabID : LocalDataManager.Instance?.PlayfabId ?? "";

    public static bool ShouldLogin =>
        PlayerPrefsHelper.PlayerHasAccessedAccountSettings || (!IsLoggedIn && !IsLoggingIn && (MeetsLoginRequirements || HasPendingCloudRestore));

    public static bool MeetsLoginRequirements => LevelDataManager.Instance?.GetHighestOpenLevelNumber() > LevelsBeforeLogin;

    /// <summary>The progress of this account has to be fetched before this device may send its own.</summary>
    public static bool HasPendingCloudRestore => LocalDataManager.Instance?.UsePlayfabData == true;

    /// <summary>The secret that the account is opened with. It stands in no log.</summary>
    public static string GetCusomID() => LocalDataManager.Instance?.PlayfabCustomID ?? "";

    /// <summary>
    /// Logs in, and makes an account if there is none and it is time for one. Without need, or while a login is on its way, nothing happens and
    /// nobody is called back.
    /// </summary>
    public static void Login(bool forceLogin, Action? successCallBack = null, Action? failureCallBack = null)
    {
        if (!forceLogin && (LevelController.Instance is { DEBUG_TESTAUSTILA: true } || !ShouldLogin)) return;
        if (IsLoggingIn)
        {
            D.LogError("Login() called, but already logging in!!!");
            return;
        }

        // A beginner may only look whether there is progress to fetch.
        bool isTimeForAccount = forceLogin || PlayerPrefsHelper.PlayerHasAccessedAccountSettings || MeetsLoginRequirements;
        if (!HasPendingCloudRestore) Open(successCallBack, failureCallBack);
        else if (isFetchingCloudData) successCallBack?.Invoke();
        else CheckIfAccountExist(isEmailLogin: false, successCallBack, failureCallBack, isTimeForAccount ? () => Open(successCallBack, failureCallBack) : failureCallBack);
    }

    /// <summary>Looks whether this device's player has an account already, without making one, and fetches the progress that it holds.</summary>
    /// <param name="failureCallBack">Nobody answers: it is tried again later.</param>
    public static void CheckIfAccountExist(
        bool isEmailLogin,
        Action? successCallBack = null,
        Action? failureCallBack = null,
        Action? noAccountCallBack = null)
    {
        LocalDataManager.Instance?.UsePlayfabData = true;
        Ask(
            create: false,
            () =>
            {
                isFetchingCloudData = true;
                string login = GetCusomID();
                if (isEmailLogin || SaveSync.Instance is not { } sync) PlayfabManager.GetDataFromPlayfab(isEmailLogin, CompleteDeferredCloudRestore);
                else PlayfabManager.FetchPlayfabSave((isFetched, progress) => sync.OfferPlayfabSave(isFetched, progress, login));
                successCallBack?.Invoke();
            },
            failureCallBack,
            () =>
            {
                LocalDataManager.Instance?.UsePlayfabData = false;
                noAccountCallBack?.Invoke();
            });
    }

    /// <summary>The progress of the account has been fetched and dealt with, or not.</summary>
    public static void CompleteDeferredCloudRestore(bool succeeded)
    {
        isFetchingCloudData = false;
        if (!succeeded)
        {
            D.LogError("[PlayfabLoginManager] Cloud save download failed, retrying on the next launch.");
            return;
        }

        LocalDataManager.Instance?.UsePlayfabData = false;

        // In the next frame the rider wears what the progress says.
        CoroutineRunner.WaitOneFrame(ShareProfile);
    }

    /// <summary>This device forgets whose account it was.</summary>
    public static void ForgetPlayfabID()
    {
        PlayfabID = "";
        PlayfabManager.ForgetLink();
        if (LocalDataManager.Instance is not { } save) return;
        save.PlayfabId = "";
        save.PlayfabCustomID = "";
    }

    /// <summary>Logs in, but makes no account.</summary>
    public static void TryToLoginWithCustomId(Action success, Action failure, Action noAccount) => Ask(create: false, success, failure, noAccount);

    public static void Logout()
    {
        IsLoggedIn = false;
        OnlineLink.Online?.LogOut();
    }

    /// <summary>Nobody answers. It is tried again while the game runs, so that what waits gets sent and friends are heard.</summary>
    internal static void ComeBackLater()
    {
        if (isComingBack) return;
        isComingBack = true;

        // All players lose a server at the same moment. They needn't come back at the same moment.
        CoroutineRunner.WaitSeconds(
            static () =>
            {
                isComingBack = false;
                if (IsLoggedIn) OnlineLink.SendWaiting(PlayfabID);
                else if (!IsLoggingIn && !HasPendingCloudRestore && LastPlayer.Length > 0) Open(success: null, failure: null);
            },
            PauseSeconds * (0.5f + Random.Shared.NextSingle()));
    }

    private static void Open(Action? success, Action? failure) => Ask(
        create: true,
        () =>
        {
            PlayfabManager.ShareProgress();
            success?.Invoke();
        },
        failure,
        failure);

    private static void Ask(bool create, Action success, Action? failure, Action? noAccount)
    {
        string login = GetCusomID();
        IsLoggingIn = true;
        OnlineLink.Ask(online => online.LogInAsync(login, create), Enter, exception =>
        {
            IsLoggingIn = IsLoggedIn = false;
            if (exception is RefusedException { Reason: Refusal.NoAccount }) noAccount?.Invoke();
            else failure?.Invoke();
            if (exception is NoAnswerException) ComeBackLater();
        });

        void Enter(string player)
        {
            (IsLoggingIn, IsLoggedIn, PlayfabID) = (false, true, player);
            LocalDataManager.Instance?.PlayfabId = player;
            OnlineLink.SendWaiting(player);
            FriendListManager.ListenAgain();
            FriendListManager.InitializeFriendList(forceInitialize: true);

            // Friends would else see a beginner until the progress is there.
            if (!HasPendingCloudRestore) ShareProfile();
            success();
        }
    }

    /// <summary>Lets friends see who the player is. A device that knows no country yet takes over the one that he has shown on others.</summary>
    private static void ShareProfile()
    {
        if (!IsLoggedIn || LocalDataManager.Instance is not { CountryCode: null or "" } save)
        {
            FriendListManager.AddProfile();
            return;
        }

        string player = PlayfabID;
        PlayfabManager.GetCountryCode(player, country =>
        {
            // Without an answer the next login asks again: nothing may be put over what friends see now. Another account has been asked about since.
            if (country is null || player != PlayfabID) return;

            // The player may have chosen another one meanwhile.
            if (country.Length > 0 && save.CountryCode is null or "") save.CountryCode = country;
            FriendListManager.AddProfile();
        });
    }
}
