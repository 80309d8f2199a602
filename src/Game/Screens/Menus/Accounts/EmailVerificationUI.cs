using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <summary>
/// The page of the player's account. It shows one thing at a time: where the account stands, an address or a code to enter, or the way to its
/// deletion.
/// </summary>
public sealed partial class EmailVerificationUI : BaseCustomContent
{
    private const float SlabWidth = 1150f;
    private const float PLAYFAB_CHECK_TIMEOUT = 20f;

    /// <summary>Dots that are added in a second while something is sent.</summary>
    private const float LoadingSpeed = 5f;

    /// <summary>Letters in each half of a code.</summary>
    private const int HalfCode = 3;

    private readonly SlabPage _page = new(SlabWidth, viewShare: 0.4f);

    /// <summary>On phones held upright, where the page hides him otherwise.</summary>
    private readonly WorldSpacePreview _rider = new() { Place = Place.Fill(0f, 60f, 0f, WorldSpacePreview.FootOnSlab), IsActiveItself = false };

    private readonly Dictionary<AccountUIState, UIElement> _screens;
    private readonly EmailVerification _emailVerification;
    private readonly DeleteAccount _deleteAccount;
    private readonly GenericButton _back;
    private AccountUIState _accountUIState;
    private double _waitingForPlayfabCheckStartTime;
    private float _loadingCounter;

    /// <summary>The number of the present look at the account. Answers to earlier ones come too late.</summary>
    private int _playfabCheckGeneration;

    public EmailVerificationUI()
        : base("account")
    {
        Place = Place.Fill();
        _emailVerification = new EmailVerification(this);
        _deleteAccount = new DeleteAccount(this);
        _screens = MakeScreens();
        foreach (UIElement screen in _screens.Values) _page.Slab.Children.Add(screen);
        _page.View.Children.Add(_rider);
        _page.SizeChanged += ShowRider;
        _back = new GenericButton("Back", OnBackButtonPressed) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f, 300f), InputType = InputManager.InputType.decline };
        Children.Add([_page, _back]);
        Components.Add(new ToggleKeyboardKeys());
        Components.Add(new Frames(this));
        Components.Add(_deleteAccount);
    }

    internal VerificationMode Mode { get; private set; }

    /// <summary>A request is on its way: nothing else is sent until it is answered.</summary>
    internal bool IsSendButtonSpamBlockOn { get; set; }

    private static string SavedAddress => GameWorld.Current.Preferences.GetText(PlayfabManager.EmailKey);

    /// <summary>The player is at an address or its code.</summary>
    private bool IsEntering => _accountUIState is AccountUIState.WaitingEmail or AccountUIState.WaitingCode;

    private double Now => World!.Clock.UnscaledTime;

    public override void OnShowAnimationComplete() => SelectFirst();

    public override void OnClosed() => LookAtRider(isOpen: false);

    /// <summary>Shows one screen and hides all others.</summary>
    public void SetAccountUIState(AccountUIState state)
    {
        if (state == AccountUIState.WaitingForPlayfabCheck && _accountUIState != state) _waitingForPlayfabCheckStartTime = Now;
        _accountUIState = state;
        _emailError.Text = _codeError.Text = "";
        foreach ((AccountUIState shown, UIElement screen) in _screens) screen.IsActiveItself = shown == state;
        if (state == AccountUIState.WaitingCode) ClearCode();
        if (state == AccountUIState.LoggedIn) (_savedAddress.Text, _playerId.Text) = (SavedAddress, PlayfabLoginManager.PlayfabID);
        IsSendButtonSpamBlockOn = false;
        RefreshSendButtons();
        SelectFirst();
    }

    /// <summary>Finds out where the account stands, and shows it.</summary>
    public void ResetEmailVerificationUI()
    {
        int generation = ++_playfabCheckGeneration;
        SetAccountUIState(AccountUIState.WaitingForPlayfabCheck);
        if (PlayerPrefsHelper.PlayerHasUnlinkedEmailManually)
        {
            SetAccountUIState(AccountUIState.NotLoggedIn);
        }
        else if (SavedAddress.Length > 0)
        {
            Check(SavedAddress);
        }
        else if (PlayfabLoginManager.PlayfabID.Length == 0)
        {
            WaitUntilLoggedInToPlayfab(generation);
            return;
        }
        else
        {
            PlayfabManager.GetLinkedEmail(
                address => IfCurrent(() =>
                {
                    if (address.Length > 0) Check(address);
                    else Conclude(isVerified: false, "");
                }),
                reason => IfCurrent(() => SetAccountUIState(reason == "offline" ? AccountUIState.Offline : AccountUIState.NotLoggedIn)));
        }

        Mode = VerificationMode.NONE;

        void Check(string address) => EmailVerification.GetIsVerified(
            (isVerified, email) => IfCurrent(() => Conclude(isVerified, email)),
            address,
            () => IfCurrent(() => SetAccountUIState(AccountUIState.Offline)));

        void IfCurrent(Action action)
        {
            if (generation == _playfabCheckGeneration && !IsDestroyed) action();
        }
    }

    public void OnBackButtonPressed()
    {
        switch (_accountUIState)
        {
            case AccountUIState.WaitingEmail:
                SetAccountUIState(SavedAddress.Length > 0 ? AccountUIState.LoggedIn : AccountUIState.NotLoggedIn);
                break;
            case AccountUIState.WaitingCode:
                SetAccountUIState(AccountUIState.WaitingEmail);
                break;
            case AccountUIState.DeleteAccountConfirmation1 or AccountUIState.DeleteAccountConfirmation2 or AccountUIState.AccountDeletionFailed:
                ResetEmailVerificationUI();
                break;
            case AccountUIState.AccountDeletionInProgress:
                // What has begun there can't be stopped, and ends with the game.
                break;
            default:
                CloseEmailVerificationCanvas();
                break;
        }
    }

    public void CloseEmailVerificationCanvas() => CloseFromContent();

    protected override void OnEnabled()
    {
        LookAtRider(isOpen: true);
        ShowRider();
        PlayerPrefsHelper.PlayerHasAccessedAccountSettings = true;
        _waitingForPlayfabCheckStartTime = Now;

        // A question that lay over the page may have led to an address, and others may come while one is entered.
        if (!IsEntering) ResetEmailVerificationUI();
    }

    /// <summary>The page is about him: he is seen beside it.</summary>
    internal static void LookAtRider(bool isOpen)
    {
        if (MainMenuUI.Instance is { } menu) menu.mainMenuCameraHandler?.SetCameraAccordingToState(isOpen ? MainMenuState.Levels : menu.GetCurrentState(), MainMenuCameraState.Null);
    }

    private void ShowRider()
    {
        _rider.IsActiveItself = _page.IsUpright;
        if (_rider.IsActive) _rider.SetAccordingToPlayerProfile(LocalProfileProvider.GetSimple());
    }

    /// <summary>The service knows the address, or it doesn't.</summary>
    private void Conclude(bool isVerified, string address)
    {
        if (isVerified) PlayfabManager.RememberLink(address);
        else PlayfabManager.ForgetLink();
        SetAccountUIState(isVerified ? AccountUIState.LoggedIn : AccountUIState.NotLoggedIn);
    }

    private void WaitUntilLoggedInToPlayfab(int generation)
    {
        CoroutineRunner.Run(Wait());

        IEnumerator Wait()
        {
            yield return null;
            if (PlayfabLoginManager.HasPendingCloudRestore)
            {
                PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
                while (PlayfabLoginManager.IsLoggingIn) yield return null;
            }

            if (PlayfabLoginManager.PlayfabID.Length == 0 && !PlayfabLoginManager.HasPendingCloudRestore)
            {
                if (!PlayfabLoginManager.IsLoggingIn) PlayfabLoginManager.Login(forceLogin: false);
                while (PlayfabLoginManager.IsLoggingIn) yield return null;
            }

            if (generation != _playfabCheckGeneration || IsDestroyed) yield break;
            if (PlayfabLoginManager.PlayfabID.Length > 0) ResetEmailVerificationUI();
            else SetAccountUIState(AccountUIState.Offline);
        }
    }

    private void OnFrame()
    {
        if (_accountUIState == AccountUIState.WaitingForPlayfabCheck)
        {
            double waited = Now - _waitingForPlayfabCheckStartTime;
            _waitingText.Text = "Connecting" + new string('.', (int)(waited * 2d) % 4);
            if (waited > PLAYFAB_CHECK_TIMEOUT)
            {
                _playfabCheckGeneration++;
                SetAccountUIState(AccountUIState.Offline);
            }
        }

        _loadingCounter = IsSendButtonSpamBlockOn ? (_loadingCounter + World!.Clock.UnscaledFrameTime * LoadingSpeed) % 4f : 0f;
        string sending = IsSendButtonSpamBlockOn ? "Sending" + new string('.', (int)_loadingCounter) : "Send";
        if (_sendEmail.Text == sending) return;
        _sendEmail.Text = _sendCode.Text = sending;
        RefreshSendButtons();
    }

    /// <summary>Elements hear of no frames, but their components do.</summary>
    private sealed class Frames(EmailVerificationUI page) : Component
    {
        protected override void OnFrame() => page.OnFrame();
    }
}
