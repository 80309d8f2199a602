/*
 * Builds a whole message once, in its constructor: a dimmed layer and over it a centred panel with
 * title, description and a row of buttons. Make turns each set of button arguments into a button
 * whose press goes through the close action first and then to the message's own callback. Nothing
 * is changed after that, so another message needs another window.
 */
using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>One question or message, over a world that is dimmed.</summary>
internal sealed class MessageWindow : UIElement
{
    private const float Inside = 64f;
    private const float Width = 940f;

    private readonly Action _close;

    /// <param name="close">Takes the window away. What a button does comes after that, for it may open another one.</param>
    public MessageWindow(Confirmable message, Action close)
        : base("message")
    {
        _close = close;
        Place = Place.Fill();
        Button? left = Make(message.LeftBArgs, ButtonLook.Normal, message.LeftBCallback);
        Button? middle = Make(message.MiddleBArgs, ButtonLook.Main, message.MiddleBCallback);
        Button? right = Make(message.RightBArgs, ButtonLook.Main, message.RightBCallback);
        // The rightmost button there is wins: with left and middle alone it is the middle one, and
        // with none at all Main stays null.
        Main = right ?? middle ?? left;
        Children.Add(
        [
            new Shape(Surfaces.Dim) { Place = Place.Fill(-LayoutBox.Reach, 0f, -LayoutBox.Reach) },
            new Shape(Surfaces.Panel)
            {
                Place = Place.Centre(Width),
                Layout = new ColumnLayout(24f) { Padding = new Insets(Inside, Inside - 8f, Inside, Inside - 8f), FillsAcross = true },
                Children =
                {
                    new Label(message.Title, TextStyles.Head),
                    new Label(message.Description, TextStyles.Body) { Colour = Engine.Maths.Colour.FromHex("#D7E4E6") },
                    new UIElement("buttons") { Layout = new RowLayout(24f), Children = { left, middle, right } },
                },
            },
        ]);
    }

    /// <summary>What the player most likely wants.</summary>
    public Control? Main { get; }

    private Button? Make(Confirmable.ButtonArgs? args, ButtonLook look, Action? callback)
    {
        // Without arguments no button exists, and the callback that belongs to it can't be
        // reached.
        if (args is null) return null;
        return new Button(args.Text, Press) { Look = look, Flexible = new Vector2(args.Width, 0f) };

        void Press()
        {
            _close();
            callback?.Invoke();
        }
    }
}
