/*
 * Shows three cards over a dark screen and takes the selection until it is closed. OnEnabled lays
 * out the cards, fades them in one by one and starts LetClose, which allows closing after a wait.
 * A click then leads through Close to Destroy, and OnDisabled cleans up, gives the selection back
 * and calls the closed callback. Whoever wants that call must set it before the overlay goes.
 */
using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Tutorials;

/// <summary>Tells in three pictures what upgrades are good for. A press anywhere goes on, once there was time to look.</summary>
public sealed class TutorialOverlayUI : Control
{
    private const float ignorePressesFor = 2.5f;
    private const float CardWidth = 420f;
    private const float CardHeight = 470f;
    private const float CardGap = 40f;
    /// <summary>
    /// Cards start at 0, 0.35 and 0.7 seconds; with a fade of 0.3 the last is there after one
    /// second, well before presses count.
    /// </summary>
    private const float LandGap = 0.35f;

    /// <summary>On phones held upright the cards stand above each other, and must be read all the same.</summary>
    private const float MostGrowth = 2.4f;

    /// <summary>
    /// Arrange reckons its width and height for three cards, so another entry here needs a change
    /// there.
    /// </summary>
    private static readonly (string Icon, string Title, string Text)[] Reasons =
    [
        ("Speed", "Faster", "Each part makes your bike quicker, higher or nimbler."),
        ("Star", "More stars", "With a better bike you beat times that were too fast."),
        ("Sponsor", "More pay", "Each new stage brings sponsors. They raise what you earn."),
    ];

    private readonly Label tapToContinue = new("Press anywhere to go on", TextStyles.Body with { Wraps = false }) { Place = Place.Bottom(70f), Colour = Palette.Cream, Alpha = 0f };
    private readonly UIElement _cards = new("reasons");
    private bool canClose;
    private Routine? openRoutine;
    private UIElement? _selectedBefore;
    private Action? closed;

    public TutorialOverlayUI()
        : base("explainer")
    {
        Place = Place.Fill();
        foreach ((string icon, string title, string text) in Reasons) _cards.Children.Add(MakeCard(icon, title, text));
        Children.Add([new Shape(TutorialSpotlight.Darkness) { Place = Place.Fill(), IsTouchTarget = false }, new PageRoom(MostGrowth) { Children = { _cards, tapToContinue } }]);
        SizeChanged += Arrange;
    }

    public void SetClosedCallback(Action? action) => closed = action;

    /// <summary>
    /// Does nothing until LetClose has set canClose. Code that calls Destroy directly doesn't wait
    /// for that.
    /// </summary>
    public void Close()
    {
        if (canClose) Destroy();
    }

    protected override void OnClicked() => Close();

    protected override void OnEnabled()
    {
        canClose = false;
        Arrange();
        openRoutine = CoroutineRunner.Run(LetClose());
        // Must be read before the next line selects the overlay, or the old selection would be
        // lost.
        _selectedBefore = World!.UI.Selected;
        World.UI.Select(this);
        for (int i = 0; i < _cards.Children.Count; i++) Land((UIElement)_cards.Children[i], LandGap * i);
    }

    /// <summary>However it ends, whoever waits for that goes on.</summary>
    protected override void OnDisabled()
    {
        // Stops the wait if the overlay goes early, so that it can't allow closing later.
        CoroutineRunner.Stop(openRoutine);
        if (_selectedBefore is { IsActive: true }) PopupController.SelectOnScreen(_selectedBefore);
        Action? tell = closed;
        // Cleared before the call, so one callback isn't raised twice, and one set during the call
        // is kept.
        closed = null;
        Callbacks.Raise(tell);
    }

    private static UIElement MakeCard(string icon, string title, string text) => new Shape(Surfaces.Panel)
    {
        IsTouchTarget = false,
        Children =
        {
            new IconImage(icon, 170f) { Place = Place.Top(46f, 170f, 170f), Colour = Palette.Sun },
            new Label(title, TextStyles.Head with { Alignment = TextAlignment.Centre, Wraps = false }) { Place = Place.Top(240f) },
            new Label(text, TextStyles.Body with { Alignment = TextAlignment.Centre }) { Place = Place.Top(320f, CardWidth - 70f), Colour = Palette.Mist },
        },
    };

    private IEnumerator LetClose()
    {
        // Real seconds, like the fades.
        yield return Wait.RealSeconds(ignorePressesFor);
        canClose = true;
        World?.Tweens.Run(0f, 1f, 0.3f, alpha => tapToContinue.Alpha = alpha).InRealTime();
    }

    private void Land(UIElement card, float delay)
    {
        // Hidden at once, since the fade starts only after the delay.
        card.Alpha = 0f;
        World!.Tweens.Run(0f, 1f, 0.3f, alpha => card.Alpha = alpha).After(delay).InRealTime();
    }

    private void Arrange()
    {
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        // Side by side the cards take 3 × 420 + 2 × 40 = 1340 by 470; upright they take 420 by 3 ×
        // 470 + 2 × 40 = 1490.
        float width = isUpright ? CardWidth : 3f * CardWidth + 2f * CardGap, height = isUpright ? 3f * CardHeight + 2f * CardGap : CardHeight;
        _cards.Place = Place.Centre(width, height, 0f, 30f);
        for (int i = 0; i < _cards.Children.Count; i++)
        {
            ((UIElement)_cards.Children[i]).Place = isUpright
                ? Place.TopLeft(0f, i * (CardHeight + CardGap), CardWidth, CardHeight)
                : Place.TopLeft(i * (CardWidth + CardGap), 0f, CardWidth, CardHeight);
        }
    }
}
