/*
 * Handles what the player presses and enters on the account page: registering, logging in,
 * switching, logging out, and sending an address or a code. Choices that need an address go
 * through AskForAddress, which notes the mode and shows the address screen. The send handlers then
 * pass the text to EmailVerification, which moves the page on or reports what went wrong through
 * the internal methods here. Mode decides which request an address and its code lead to, and while
 * IsSendButtonSpamBlockOn is set both send handlers do nothing.
 */
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <content>What can be pressed and entered, and what went wrong.</content>
public sealed partial class EmailVerificationUI
{
    public void OnRegisterButtonPressed() => AskForAddress(VerificationMode.REGISTER);

    public void OnLoginButtonPressed() => AskForAddress(VerificationMode.LOGIN);

    /// <summary>No address leads back to the progress of this device. Who has any is asked before another one takes its place.</summary>
    public void OpenLogInAreYouSurePanel()
    {
        if (SaveSummary.FromSnapshot(SaveSummary.SnapshotOfLocal(), SaveSource.Device, null).Progress.IsFresh) OnLoginButtonPressed();
        else ConfirmableTemplateProvider.YesNo("Log in?", "This device goes on with the progress of that account, and what you have achieved here is gone.", OnLoginButtonPressed);
    }

    public void OnSwitchAccountButtonPressed() => AskForAddress(VerificationMode.LOGIN);

    public void OpenSwitchAccountAreYouSurePanel() =>
        ConfirmableTemplateProvider.YesNo("Switch account?", "This device goes on with the progress of the other account.", OnSwitchAccountButtonPressed);

    public void OpenLogOutAreYouSureDialog() =>
        ConfirmableTemplateProvider.YesNo("Log out?", "Your progress stays on this device, but your address won't lead to it any more.", OnLogOutButtonPressed);

    /// <summary>The address leads nowhere from now on.</summary>
    public void OnLogOutButtonPressed()
    {
        // Taken before the request, since a newer look at the account or the timeout raises the
        // number. A failure that comes after that must not put Offline over what the page shows by
        // then.
        int generation = _playfabCheckGeneration;
        Mode = VerificationMode.NONE;
        PlayfabManager.SetLinkedEmail(
            "",
            () =>
            {
                // Must come before the reset below, which reads this flag and then shows
                // NotLoggedIn without asking the service.
                PlayerPrefsHelper.PlayerHasUnlinkedEmailManually = true;
                PlayfabManager.ForgetLink();

                // The page may have looked at the account since, and found the address.
                if (!IsEntering && !IsDestroyed) ResetEmailVerificationUI();
            },
            () =>
            {
                if (generation == _playfabCheckGeneration && !IsDestroyed) SetAccountUIState(AccountUIState.Offline);
            });
    }

    public void OnSendEmailButtonPressed()
    {
        if (IsSendButtonSpamBlockOn) return;
        string email = _emailInput.Text;
        _sentToText.Text = $"Verification code was sent to {email}";
        if (email.Length == 0) OnInvalidEmailEntered();
        else if (Mode == VerificationMode.LOGIN) _emailVerification.EmailEnteredButtonPressedLogin(email);
        else _emailVerification.EmailEnteredButtonPressedRegister(email);
    }

    public void OnSendCodeButtonPressed()
    {
        if (IsSendButtonSpamBlockOn) return;
        // The halves go out joined by a dash, so ABC and 123 are sent as ABC-123.
        if (IsCodeWhole) _emailVerification.CodeEntered($"{_codeLeft.Text}-{_codeRight.Text}");
        else OnInvalidCodeEntered();
    }

    public void OnEmailInputChanged() => RefreshSendButtons();

    /// <summary>The second half follows by itself, also of a code that was pasted.</summary>
    public void OnCodeInputChangedLeftField(string text)
    {
        // A pasted "ab1-2cd" becomes AB12CD: the left field keeps AB1 and the right one gets 2CD.
        // Exactly three letters leave the right field's text alone and only begin its editing, and
        // fewer change neither field here.
        string letters = Clean(text);
        if (letters.Length >= HalfCode)
        {
            // Min keeps the range inside a short paste: five letters give 3..5, and a seventh
            // letter is dropped.
            if (letters.Length > HalfCode) _codeRight.SetSilently(letters[HalfCode..Math.Min(letters.Length, 2 * HalfCode)]);
            _codeLeft.SetSilently(letters[..HalfCode]);
            _codeRight.BeginEdit();
        }

        OnCodeInputChangedEitherField();
    }

    public void OnCodeInputChangedEitherField()
    {
        string letters = Clean(_codeRight.Text);
        if (letters.Length > HalfCode) letters = letters[..HalfCode];
        if (letters != _codeRight.Text) _codeRight.SetSilently(letters);
        RefreshSendButtons();
    }

    internal void OnInvalidEmailEntered() => ShowEmailError("Invalid email address!");

    internal void OnEmailRequestFailed() => ShowEmailError("Connection error, please try again!");

    internal void OnEmailAddressLoginFailed() => ShowEmailError("Email address not linked!");

    internal void OnEmailAddressAlreadyRegistered() => ShowEmailError("Email address already linked!");

    internal void OnCodeRequestFailed() => ShowCodeError("Connection error, please try again!");

    internal void OnInvalidCodeEntered() => ShowCodeError("Invalid code!");

    internal void OnCodeSendFailed() => ShowCodeError("Error sending code!");

    private bool IsCodeWhole => _codeLeft.Text.Length == HalfCode && _codeRight.Text.Length == HalfCode;

    private static string Clean(string code) => string.Concat(code.Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();

    /// <summary>
    /// A reset of the page puts the mode back to NONE, but going back from the code to the address
    /// keeps it, so another address takes the same path.
    /// </summary>
    private void AskForAddress(VerificationMode mode)
    {
        Mode = mode;
        SetAccountUIState(AccountUIState.WaitingEmail);
    }

    /// <summary>
    /// Releasing the block lets the player send again. The buttons aren't refreshed here: OnFrame
    /// does that when it turns "Sending" back into "Send".
    /// </summary>
    private void ShowEmailError(string text)
    {
        _emailError.Text = text;
        IsSendButtonSpamBlockOn = false;
    }

    private void ShowCodeError(string text)
    {
        _codeError.Text = text;
        IsSendButtonSpamBlockOn = false;
    }

    private void ClearCode()
    {
        _codeLeft.SetSilently("");
        _codeRight.SetSilently("");
    }

    private void RefreshSendButtons()
    {
        // Each button is given its own present text again, because OnFrame decides the label and
        // only the style is chosen here.
        _sendEmail.SetText(!IsSendButtonSpamBlockOn && EmailVerification.IsEmailAllowed(_emailInput.Text) ? GenericButtonType.Highlight : GenericButtonType.Disabled, _sendEmail.Text);
        _sendCode.SetText(!IsSendButtonSpamBlockOn && IsCodeWhole ? GenericButtonType.Highlight : GenericButtonType.Disabled, _sendCode.Text);
    }
}
