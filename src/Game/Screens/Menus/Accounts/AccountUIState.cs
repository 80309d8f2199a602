namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>What the account page asks or tells.</summary>
public enum AccountUIState
{
    NotLoggedIn,
    WaitingEmail,
    WaitingCode,
    LoggedIn,
    DeleteAccountConfirmation1,
    DeleteAccountConfirmation2,
    AccountDeletionInProgress,
    AccountDeletionFailed,
    Offline,
    WaitingForPlayfabCheck,
}
