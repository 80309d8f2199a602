using System.Text.Json;
using Korvalo.Backend;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>Deletes the player's account and all that this device knows of him. Nothing here is touched before the service has let the account go.</summary>
internal sealed class DeleteAccount : Component
{
    private const float HoldSeconds = 5f;

    /// <summary>What the bar falls by in a second once it is let go.</summary>
    private const float FallSpeed = 5f;

    private const float SecondsBeforeQuitting = 3f;

    private readonly EmailVerificationUI _emailVerificationUI;
    private readonly ProgressBar _progress = new("progress") { Place = Place.AlongBottom(10f, 10f, 20f, 20f), IsActiveItself = false };
    private float _held;
    private bool _isDeleting;

    public DeleteAccount(EmailVerificationUI emailVerificationUI)
    {
        _emailVerificationUI = emailVerificationUI;
        HoldButton = new GenericButton("Hold to delete") { Type = GenericButtonType.Negative, Children = { _progress } };
    }

    /// <summary>Begins the deletion when it has been held for long enough.</summary>
    public GenericButton HoldButton { get; }

    private bool IsHeld => HoldButton.IsActive
        && (HoldButton.IsPressed || (HoldButton.IsSelected && (World.Input.Keyboard?.Find(Key.Enter) is { IsHeld: true } || World.Input.Devices.OfType<Gamepad>().Any(static pad => pad.ButtonSouth.IsHeld))));

    public void OnInitialDeleteAccountButtonClick() => _emailVerificationUI.SetAccountUIState(AccountUIState.DeleteAccountConfirmation1);

    public void OnFirstDeleteConfirmationButtonClick() => _emailVerificationUI.SetAccountUIState(AccountUIState.DeleteAccountConfirmation2);

    public void OnAnyCancelDeletionButtonClick() => _emailVerificationUI.CloseEmailVerificationCanvas();

    /// <summary>First the account loses this login, then its address, then whatever others see of the player, and at last this device forgets him.</summary>
    public void OnDeleteCompletelyAgreedAndFinished()
    {
        if (_isDeleting) return;
        _isDeleting = true;
        _emailVerificationUI.SetAccountUIState(AccountUIState.AccountDeletionInProgress);
        if (!PlayfabLoginManager.ShouldLogin) RemoveTraces(onFailure: Wipe);
        else if (PlayfabLoginManager.IsLoggedIn) RemoveLogin();
        else PlayfabLoginManager.TryToLoginWithCustomId(RemoveLogin, DeleteAccountFailed, () => RemoveTraces(onFailure: Wipe));
    }

    protected override void OnFrame()
    {
        if (_isDeleting) return;
        float seconds = World.Clock.UnscaledFrameTime;
        _held = IsHeld ? _held + seconds : MathF.Max(_held - HoldSeconds * FallSpeed * seconds, 0f);
        _progress.IsActiveItself = _held > 0f;
        _progress.Value = MathF.Min(_held / HoldSeconds, 1f);
        if (_held < HoldSeconds) return;
        _held = 0f;
        OnDeleteCompletelyAgreedAndFinished();
    }

    private void RemoveLogin()
    {
        JsonElement nothing = JsonSerializer.SerializeToElement(new object());
        OnlineLink.Ask(online => online.CallAsync("unlinkLogin", nothing), _ => RemoveTraces(DeleteAccountFailed), exception =>
        {
            // An earlier try has removed the account, and only the answer got lost.
            if (exception is RefusedException { Reason: Refusal.NoAccount or Refusal.NoSession })
            {
                RemoveTraces(onFailure: Wipe);
                return;
            }

            D.LogError($"The account was not deleted: {exception.Message}");
            DeleteAccountFailed();
        });
    }

    /// <param name="onFailure">Where there is an account, others may still see the player. Then he can try again; without one nothing is left to remove.</param>
    private static void RemoveTraces(Action onFailure) => PlayfabManager.RemoveLink(() => FriendListManager.DeleteAccount(Wipe, onFailure));

    private void DeleteAccountFailed()
    {
        _isDeleting = false;
        if (!_emailVerificationUI.IsDestroyed) _emailVerificationUI.SetAccountUIState(AccountUIState.AccountDeletionFailed);
    }

    private static void Wipe()
    {
        SaveSync.DeleteCopy();
        LevelDataManager.Instance?.ResetHighestUnlockedLevels();
        LocalDataManager.Instance?.ClearData(reallyDelete: true);
        PopupController.Instance?.EnqueueRequestCloseAll(fromCustomContent: true);
        PlayfabLoginManager.Logout();
        PlayfabLoginManager.ForgetPlayfabID();
        PlayerPrefsHelper.IsFirstStart = false;
        PlayfabManager.RecreateGameDataAfterDataChange(openMenu: true, keepSelection: false);
        PlayerPrefsHelper.IsFirstStart = true;
        ItemDataManager.Instance?.ResetAllWornBikeItems();
        new Confirmable.Builder()
            .SetTitleAndDescr("Closing Game", "The game will close in 3 seconds.")
            .SetLeftButton(null)
            .SetRightButton(null)
            .BuildAndOpen();
        CoroutineRunner.WaitSeconds(GameWorld.Current.Application.Quit, SecondsBeforeQuitting);
    }
}
