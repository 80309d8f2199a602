/*
 * Builds the screens of the account page, one for each AccountUIState, with small helpers for
 * rows, fields and texts. The constructor calls MakeScreens once and puts the hidden screens on
 * the slab; SetAccountUIState later switches one on and calls SelectFirst, so that keys have a
 * place to start. Labels, inputs and send buttons that change while the page runs are kept in
 * fields for the page's other methods, while fixed texts are made in place. Presses lead to
 * handlers of the page and of DeleteAccount.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Accounts;

/// <content>What it looks like.</content>
public sealed partial class EmailVerificationUI
{
    /// <summary>
    /// With this edge and width a screen spans 92 to 992, which has to stay within the slab's width
    /// of 1150.
    /// </summary>
    private const float Edge = 92f;
    private const float Width = 900f;

    private static readonly TextStyle Head = TextStyles.Big with { LeastSize = 50f, MostLines = 1 };
    private static readonly TextStyle Words = TextStyles.Title with { Size = 36f, Weight = 600, LineHeight = 1.3f };
    private static readonly TextStyle Code = TextStyles.Big with { Size = 76f, Alignment = TextAlignment.Centre, Spacing = 0.1f, ReadsMarks = false, Wraps = false };

    private readonly Label _waitingText = new("Connecting", Head);
    /// <summary>
    /// ReadsMarks is off for the labels that show an address or an ID. This one gets whatever was
    /// typed, even before the address is checked.
    /// </summary>
    private readonly Label _sentToText = new("", Words with { ReadsMarks = false }) { Colour = Palette.Mist };
    private readonly Label _savedAddress = new("", TextStyles.Head with { Size = 54f, LeastSize = 26f, MostLines = 1, ReadsMarks = false });
    private readonly Label _playerId = new("", Words with { ReadsMarks = false }) { Colour = Palette.Mist };
    private readonly Label _emailError = new("", Words) { Colour = Palette.Red };
    private readonly Label _codeError = new("", Words) { Colour = Palette.Red };
    private readonly TextField _emailInput = new("email") { Limit = 200, Hint = "name@example.org" };
    /// <summary>
    /// No limit is set here, because a pasted code has to arrive whole before
    /// OnCodeInputChangedLeftField splits it between the two fields.
    /// </summary>
    private readonly TextField _codeLeft = new("code, first half") { Style = Code };
    private readonly TextField _codeRight = new("code, second half") { Style = Code };
    private readonly GenericButton _sendEmail = new("Send");
    private readonly GenericButton _sendCode = new("Send");

    private static UIElement Screen(params UIElement[] parts) => Fill(
        new UIElement("screen") { Place = Place.TopLeft(Edge, 150f, Width, 760f), Layout = new ColumnLayout(28f) { FillsAcross = true }, IsActiveItself = false },
        parts);

    private static UIElement Row(params UIElement[] parts) => Fill(new UIElement("row") { Layout = new RowLayout(22f) }, parts);

    private static UIElement Fill(UIElement place, UIElement[] parts)
    {
        place.Children.Add(parts);
        return place;
    }

    /// <summary>
    /// The field fills a wrapper, whose BestSize asks for the room. The address keeps width 0 and
    /// relies on the column's FillsAcross. In the code row, two fields of 330 and two gaps of 22
    /// take 704 of the 900, which leaves 196 for the dash.
    /// </summary>
    private static UIElement Field(TextField field, float height = 100f, float width = 0f)
    {
        field.Place = Place.Fill();
        return new UIElement("field") { BestSize = new(width, height), Children = { field } };
    }

    private static Label Say(string text) => new(text, Words) { Colour = Palette.Mist };

    /// <summary>
    /// Needs _deleteAccount to exist already, as its handlers and its HoldButton are taken here.
    /// Each state must have an entry: without one, SetAccountUIState would hide all screens, and
    /// the lookup in SelectFirst would throw.
    /// </summary>
    private Dictionary<AccountUIState, UIElement> MakeScreens()
    {
        _sendEmail.OnClick = OnSendEmailButtonPressed;
        _sendCode.OnClick = OnSendCodeButtonPressed;
        LeadOn(_emailInput, _sendEmail);
        LeadOn(_codeRight, _sendCode);
        _emailInput.Changed = _ => OnEmailInputChanged();
        _codeLeft.Changed = OnCodeInputChangedLeftField;
        _codeRight.Changed = _ => OnCodeInputChangedEitherField();
        // Two entries lean on DeleteAccount. The text that names 5 seconds must agree with
        // HoldSeconds, and "Try again" after a failure leads to the second confirmation, so the
        // button has to be held anew.
        return new Dictionary<AccountUIState, UIElement>
        {
            [AccountUIState.WaitingForPlayfabCheck] = Screen(_waitingText),
            [AccountUIState.Offline] = Screen(
                new Label("No connection", Head),
                Say("Your game is safe on this device."),
                Row(new GenericButton("Try again", ResetEmailVerificationUI) { Type = GenericButtonType.Highlight })),
            [AccountUIState.NotLoggedIn] = Screen(
                new Label("Keep your stars", Head),
                Say("With an e-mail address, your game comes along to any device."),
                Row(new GenericButton("Register", OnRegisterButtonPressed) { Type = GenericButtonType.Highlight }, new GenericButton("Log in", OpenLogInAreYouSurePanel))),
            [AccountUIState.WaitingEmail] = Screen(new Label("Your e-mail", Head), Field(_emailInput), _emailError, Row(_sendEmail)),
            [AccountUIState.WaitingCode] = Screen(
                new Label("Check your mail", Head),
                _sentToText,
                Row(Field(_codeLeft, 130f, 330f), new Label("-", Code), Field(_codeRight, 130f, 330f)),
                _codeError,
                Row(_sendCode)),
            [AccountUIState.LoggedIn] = Screen(
                new Label("Account", Head),
                _savedAddress,
                _playerId,
                Row(new GenericButton("Switch account", OpenSwitchAccountAreYouSurePanel), new GenericButton("Log out", OpenLogOutAreYouSureDialog)),
                Row(new GenericButton("Delete account", _deleteAccount.OnInitialDeleteAccountButtonClick) { Type = GenericButtonType.Negative })),
            [AccountUIState.DeleteAccountConfirmation1] = Screen(
                new Label("Delete Account?", Head),
                Say("Are you sure you want to delete your progress? Your stars, bikes and friends will be gone, on every device."),
                Row(
                    new GenericButton("Keep it", _deleteAccount.OnAnyCancelDeletionButtonClick) { Type = GenericButtonType.Highlight },
                    new GenericButton("Delete", _deleteAccount.OnFirstDeleteConfirmationButtonClick) { Type = GenericButtonType.Negative })),
            [AccountUIState.DeleteAccountConfirmation2] = Screen(
                new Label("Delete Account?", Head),
                Say("Deleted data can't be returned, are you sure you want to continue? Hold for 5 seconds, or let go to keep everything."),
                Row(_deleteAccount.HoldButton),
                Row(new GenericButton("Keep it", _deleteAccount.OnAnyCancelDeletionButtonClick))),
            [AccountUIState.AccountDeletionInProgress] = Screen(new Label("Deleting...", Head)),
            [AccountUIState.AccountDeletionFailed] = Screen(
                new Label("Not deleted", Head),
                Say("Something went wrong. Your progress is still there."),
                Row(new GenericButton("Try again", _deleteAccount.OnFirstDeleteConfirmationButtonClick) { Type = GenericButtonType.Highlight })),
        };
    }

    /// <summary>Enter ends the text, and once more sends it.</summary>
    internal static void LeadOn(TextField field, GenericButton button) => field.EditEnded += _ =>
    {
        // If the selection has already gone elsewhere when editing ends, it stays there. A button
        // that can't be used isn't selected either.
        if (field.IsSelected && button.IsInteractable) field.World!.UI.Select(button);
    };

    /// <summary>Keys begin at the first thing that can be pressed or written in.</summary>
    private void SelectFirst()
    {
        // SetAccountUIState may run while the page isn't active. Nothing is selected then, and
        // OnShowAnimationComplete calls this again once the page is shown.
        if (!IsActive) return;
        TextField? field = _accountUIState switch
        {
            AccountUIState.WaitingEmail => _emailInput,
            AccountUIState.WaitingCode => _codeLeft,
            _ => null,
        };
        // The order of buttons in a screen matters here: the first confirmation begins with "Keep
        // it", so Enter alone doesn't lead on to deletion. Screens without a button, such as the
        // one for a running deletion, fall back to Back.
        if (field is not null) field.BeginEdit();
        else World!.UI.Select(_screens[_accountUIState].GetInChildren<GenericButton>() ?? _back);
    }
}
