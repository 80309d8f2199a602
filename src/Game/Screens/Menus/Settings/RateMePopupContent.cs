/*
 * Offers three answers and raises the event that belongs to the one pressed; RateMePopupController
 * subscribes to these events and notes the outcome. Each button goes through Answer, which logs,
 * tells the subscriber and then closes the popup.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>Asks the player to rate the game.</summary>
public sealed class RateMePopupContent : BaseCustomContent
{
    /// <summary>
    /// Less padding at the sides leaves more room for the texts of three buttons in one row.
    /// </summary>
    private static readonly ButtonSize Narrow = ButtonSize.Normal with { PaddingLeft = 20f, PaddingRight = 20f };

    public RateMePopupContent()
    {
        Layout = new ColumnLayout(34f) { FillsAcross = true };
        // The lambdas read the events only when pressed, so handlers that are added after
        // construction are reached too.
        Children.Add(
        [
            new Label("A few stars in the store help others to find it.", TextStyles.Body) { Flexible = new(0f, 1f) },
            new UIElement("buttons")
            {
                Layout = new RowLayout(24f),
                Children =
                {
                    MakeButton("Never", GenericButtonType.Negative, () => Answer("Never", NeverClicked)),
                    MakeButton("Not now", GenericButtonType.Default, () => Answer("No", NoClicked)),
                    MakeButton("Yes!", GenericButtonType.Highlight, () => Answer("Yes", YesClicked)),
                },
            },
        ]);
    }

    public event Action? YesClicked;

    public event Action? NoClicked;

    public event Action? NeverClicked;

    /// <summary>Whoever just closes it may be asked again.</summary>
    public override void OnClose()
    {
        D.Log("No");
        Callbacks.Raise(NoClicked, this);
    }

    private static GenericButton MakeButton(string text, GenericButtonType type, Action clicked) =>
        new(text, clicked) { Type = type, Size = Narrow, BestSize = new(1f, 0f), Flexible = new(1f, 0f) };

    private void Answer(string answer, Action? told)
    {
        D.Log(answer);
        // Told before closing, so handlers run while the popup is still open. The delegate is null
        // if nobody has subscribed.
        Callbacks.Raise(told, this);
        CloseFromContent();
    }
}
