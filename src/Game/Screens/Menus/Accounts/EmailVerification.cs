using System.Net.Mail;
using System.Text.Json;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>Links the account to a mail address by a code that is sent there, and finds accounts by theirs. The page shows how that goes.</summary>
internal sealed class EmailVerification(EmailVerificationUI emailVerificationUI)
{
    private const string Refused = "F";
    private const string NotLinked = "NOTVERIFIED";

    /// <summary>How often the page asks again whether the account knows its address.</summary>
    private const int MostRetries = 4;

    /// <summary>The address that the next code is for.</summary>
    private string _latestEmail = "";

    /// <summary>It is an address and nothing else, and holds no sign that would make it part of a path.</summary>
    public static bool IsEmailAllowed(string email)
    {
        string trimmed = email.Trim();
        return trimmed.IndexOfAny(['$', '#', '[', ']', '/']) < 0
            && !trimmed.EndsWith('.')
            && MailAddress.TryCreate(email, out MailAddress? parsed)
            && parsed.Address == trimmed;
    }

    /// <param name="onComplete">Told whether the address is linked to any account, and the address.</param>
    public static void GetIsVerified(Action<bool, string> onComplete, string email, Action onFailed)
    {
        if (email.Length == 0) onComplete(false, email);
        else Ask("getIsVerified", new() { ["email"] = email }, answer => onComplete(answer != NotLinked, email), onFailed);
    }

    /// <summary>Sends a code that links a new address to the present account.</summary>
    public void EmailEnteredButtonPressedRegister(string email) => FindOut(email, isLinked =>
    {
        if (isLinked)
        {
            emailVerificationUI.OnEmailAddressAlreadyRegistered();
            return;
        }

        emailVerificationUI.SetAccountUIState(AccountUIState.WaitingCode);
        Ask("setCustomId", new() { ["email"] = email }, TellFailure, emailVerificationUI.OnCodeSendFailed);
    });

    /// <summary>Sends a code that leads to the account which the address is linked to.</summary>
    public void EmailEnteredButtonPressedLogin(string email) => FindOut(email, isLinked =>
    {
        if (!isLinked)
        {
            emailVerificationUI.OnEmailAddressLoginFailed();
            return;
        }

        // What the account holds takes the place of the progress here, and it may be the same account. A login shares progress, too.
        if (PlayfabLoginManager.IsLoggedIn) PlayfabManager.ShareProgress();
        else PlayfabLoginManager.Login(forceLogin: false);
        emailVerificationUI.SetAccountUIState(AccountUIState.WaitingCode);
        Ask("sendCodeToEmail", new() { ["email"] = email }, TellFailure, emailVerificationUI.OnCodeSendFailed);
    });

    public void CodeEntered(string code)
    {
        emailVerificationUI.IsSendButtonSpamBlockOn = true;
        if (emailVerificationUI.Mode == VerificationMode.LOGIN) VerifyEmailLogin(_latestEmail, code);
        else VerifyEmail(_latestEmail, code);
    }

    private static void Ask(string function, Dictionary<string, string> arguments, Action<string> onAnswer, Action onFailed)
    {
        JsonElement sent = JsonSerializer.SerializeToElement(arguments);
        OnlineLink.Ask(online => online.CallAsync(function, sent), answer => onAnswer($"{answer}"), exception =>
        {
            D.LogWarning($"{nameof(EmailVerification)}: {function} failed: {exception.Message}");
            onFailed();
        });
    }

    private static void CheckLinkedAddress(string email, int count) =>
        PlayfabManager.SetLinkedEmail(email, callBack: null, failCallback: count <= MostRetries ? () => CheckLinkedAddress(email, count + 1) : null);

    /// <summary>Who has left the page meanwhile, or sent another address, doesn't want to know any more.</summary>
    private void FindOut(string email, Action<bool> onKnown)
    {
        string asked = _latestEmail = email.Trim();
        if (!IsEmailAllowed(email))
        {
            emailVerificationUI.OnInvalidEmailEntered();
            return;
        }

        emailVerificationUI.IsSendButtonSpamBlockOn = true;
        GetIsVerified((isLinked, _) => IfAwaited(() => onKnown(isLinked)), asked, () => IfAwaited(emailVerificationUI.OnEmailRequestFailed));

        void IfAwaited(Action action)
        {
            if (emailVerificationUI is { IsDestroyed: false, IsSendButtonSpamBlockOn: true } && _latestEmail == asked) action();
        }
    }

    private void TellFailure(string answer)
    {
        if (answer == Refused) emailVerificationUI.OnCodeSendFailed();
    }

    private void VerifyEmail(string email, string code) => Ask("verifyEmail", new() { ["email"] = email, ["codeGiven"] = code }, answer =>
    {
        if (answer != "SUCCESS")
        {
            emailVerificationUI.OnInvalidCodeEntered();
            return;
        }

        Remember(email);
        PlayfabManager.SaveDataToPlayfab();
        CheckLinkedAddress(email, 0);
    }, emailVerificationUI.OnCodeRequestFailed);

    private void VerifyEmailLogin(string email, string code) => Ask("getCustomId", new() { ["email"] = email, ["code"] = code }, login =>
    {
        if (login == Refused)
        {
            emailVerificationUI.OnInvalidCodeEntered();
            return;
        }

        LocalDataManager.Instance!.PlayfabCustomID = login;

        // Before that the page would show the ID of the account that he leaves.
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: true, () => Remember(email), emailVerificationUI.OnCodeRequestFailed, emailVerificationUI.OnCodeRequestFailed);
    }, emailVerificationUI.OnCodeRequestFailed);

    private void Remember(string email)
    {
        PlayfabManager.RememberLink(email);
        PlayerPrefsHelper.PlayerHasUnlinkedEmailManually = false;
        emailVerificationUI.SetAccountUIState(AccountUIState.LoggedIn);
    }
}
