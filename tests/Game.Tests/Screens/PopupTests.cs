/*
 * Checks how PopupController stacks, opens and closes popups, and how focus, keys, prices and
 * custom panels behave meanwhile. The constructor puts a selected button behind the popups, so
 * that tests can see where the focus goes and returns to. Most tests open popups through Open,
 * answer them through Press and let time pass for the animations. _heard collects the callbacks in
 * order, while Titles and Top show what is open and what is uppermost.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Tests.Screens;

public sealed class PopupTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _heard = [];
    private readonly PopupController _popups;
    private readonly Button _behind = new("behind");

    public PopupTests()
    {
        _game.Scene.Add(new Canvas("menu") { Children = { _behind } });
        _popups = _game.Add(new PopupController());
        // One content that works, one whose constructor throws and one that names no content at
        // all. The last two serve the test of panels that cannot open.
        _popups.customContents =
        [
            CustomContentSettings.For<Panel>(CustomContentType.Info, "Info", 0.5f, 0.8f),
            CustomContentSettings.For<BrokenPanel>(CustomContentType.Jackpot, "Broken"),
            new CustomContentSettings { Type = CustomContentType.RateMe },
        ];
        _game.World.UI.Select(_behind);
        _game.RunFrames();
    }

    /// <summary>
    /// Covered popups aren't visible, so one remains. Single throws if none or several are, for
    /// example when no frame has run since a change.
    /// </summary>
    private GenericPopupUI Top => _game.World.Scenes.GetAll<GenericPopupUI>().Single(static each => each.IsVisible);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void PopupsCoverEachOtherAndComeBack()
    {
        // Four requests make three popups: the second "first" equals the one just before it and is
        // dropped. The last one is kept, as "second" lies between.
        Open("first");
        Open("first");
        Open("second");
        Open("first");
        _game.RunSeconds(1f);
        Assert.Equal(["first", "second", "first"], Titles());

        Press("Yes");
        _game.RunSeconds(0.5f);
        Assert.Equal("second", Top.Confirmable!.Title);
        Press("Yes");
        _game.RunSeconds(0.5f);
        Press("Yes");
        _game.RunSeconds(0.5f);
        Assert.Equal(["first", "second", "first"], _heard);
        // With the last popup gone, the focus must return to the button that had it before.
        Assert.Equal((false, _behind), (_popups.IsAnyOpen(), _game.World.UI.Selected));
    }

    [Fact]
    public void KeysStillAnswerAfterAPressBesideTheButtons()
    {
        var mouse = new Mouse();
        _game.World.Input.Add(mouse);
        Open("ask");
        _game.RunSeconds(1f);
        // The point (5, 5) lies in the corner, away from the buttons. A press there must not take
        // the focus out of the popup, or keys would have nothing to act on.
        _game.World.Input.Queue(InputEvent.Changed(mouse.Position, new Vector2(5f, 5f)));
        _game.Press(mouse.LeftButton);
        Assert.True(_game.World.UI.Selected?.IsWithin(Top));
    }

    [Fact]
    public void AnAnswerCountsAtOnceAndOnlyOnce()
    {
        new Confirmable.Builder().SetTitleAndDescr("ask", "").SetRightCallback(() =>
        {
            _heard.Add("yes");
            Open("next");
        }).BuildAndOpen();
        _game.RunFrames();
        GenericPopupUI asked = Top;
        Press("Yes");
        // The popup is still closing here, so its buttons exist and can be pressed. None of them
        // may answer again.
        foreach (Button button in asked.GetAllInChildren<Button>()) button.Press();
        Assert.Equal((GenericPopupUI.State.Closing, "yes"), (asked.CurrentState, Assert.Single(_heard)));

        _game.RunSeconds(0.5f);
        Assert.Equal("next", Assert.Single(Titles()));
        Assert.Equal(GenericPopupUI.State.Opened, Top.CurrentState);
    }

    [Fact]
    public void AnAnswerClosesItsOwnPopupEvenIfAnotherOneFollows()
    {
        Open("first");
        _game.RunFrames();
        Open("second");
        // No frame has run since "second" was requested, so "Yes" still belongs to "first". The
        // answer must close that popup and not whichever is uppermost by then.
        Press("Yes");
        _game.RunSeconds(1f);
        Assert.Equal(["second"], Titles());
        Assert.Equal(["first"], _heard);
    }

    [Fact]
    public void TheFocusStaysInThePopupAndBeginsAtTheSafeAnswer()
    {
        var next = new Button("next");
        _behind.Parent!.Children.Add(next);
        new Confirmable.Builder().SetTitleAndDescr("Surrender?", "").SetDangerous().BuildAndOpen();
        _game.RunFrames();
        // The request comes while a popup is open, so the focus stays on "No", the start of a
        // dangerous question. It isn't lost, though: "next" is selected once the popup has closed.
        PopupController.SelectOnScreen(next);
        Assert.Equal("No", Assert.IsType<GenericButton>(_game.World.UI.Selected).Text);
        Press("No");
        _game.RunSeconds(1f);
        Assert.Same(next, _game.World.UI.Selected);
    }

    [Fact]
    public void ButtonsStayOnTheScreenBelowTheLongestText()
    {
        ConfirmableTemplateProvider.YesNo("Terms", string.Concat(Enumerable.Repeat("There is much to read before one may go on. ", 100)), null);
        _game.RunSeconds(1f);
        Button yes = Top.GetAllInChildren<Button>().Single(static button => button.Text == "Yes");
        // A hundred sentences don't fit, so the text has to scroll. The button must keep its place
        // near the lower edge and the title its place above.
        Assert.InRange(yes.Rect.ScreenArea.Y, 20f, 200f);
        Assert.InRange(Top.GetAllInChildren<Label>().Single(static label => label.Text == "Terms").Rect.ScreenArea.Top, 500f, 700f);

        // Keys read on before they lead elsewhere.
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        ScrollView text = Top.GetInChildren<ScrollView>()!;
        _game.World.UI.Select((Control)text.Parent!);
        // Down is held, released and held again, for 0.2 seconds each. The text must have moved on
        // from 1, but by less than half its range.
        foreach (float held in (float[])[1f, 0f, 1f])
        {
            _game.World.Input.Queue(InputEvent.Changed(keyboard[Key.DownArrow], held));
            _game.RunSeconds(0.2f);
        }

        Assert.InRange(text.NormalisedPosition.Y, 0.5f, 0.99f);
    }

    [Fact]
    public void PopupsWorkWhileTheGameStandsStill()
    {
        // The game clock stands still, so the opening must run on real time: unfinished after 0.15
        // seconds and done after 0.25.
        _game.World.Clock.Scale = 0f;
        Open("first");
        _game.RunSeconds(0.15f);
        Assert.Equal(GenericPopupUI.State.Opening, Top.CurrentState);
        _game.RunSeconds(0.1f);
        Assert.Equal(GenericPopupUI.State.Opened, Top.CurrentState);
    }

    [Fact]
    public void WithoutButtonsOnlyTheGameClosesIt()
    {
        new Confirmable.Builder().SetTitleAndDescr("Saving", "").SetLeftButton(null).SetRightButton(null).BuildAndOpen();
        Open("over it");
        _game.RunSeconds(1f);
        // Closes the popup on top at once, so that Top is the one without buttons. Only a request
        // such as the next one can close that.
        _popups.EnqueueRequestCloseTop(instantClose: true, fromCustomContent: false);
        Assert.DoesNotContain(Top.GetAllInChildren<Button>(), static button => button.IsActive);
        _popups.EnqueueRequestCloseAll(fromCustomContent: false);
        Assert.False(_popups.IsAnyOpen());
    }

    [Fact]
    public void PanelsHearOfWhatHappensToTheirPopup()
    {
        Panel panel = OpenPanel();
        Assert.Equal((true, "Friends"), (_popups.IsOpen(CustomContentType.Info), Top.GetInChildren<Label>()!.Text));
        Open("over it");
        _game.RunSeconds(1f);
        Press("No");
        _game.RunSeconds(1f);
        Top.GetAllInChildren<Button>().Single(static button => button.Icon == "Cross").Press();
        _game.RunSeconds(1f);
        // The first opening reports only "stands". Coming back from under another popup reports
        // "shown" and then "stands", and the cross reports "closed".
        Assert.Equal(["stands", "shown", "stands", "closed"], panel.Heard);

        panel = OpenPanel();
        // A panel that closes itself isn't told so: "closed" is missing from what it heard.
        panel.CloseFromContent();
        _game.RunSeconds(1f);
        Assert.Equal((false, "stands"), (_popups.IsAnyOpen(), Assert.Single(panel.Heard)));
    }

    /// <summary>
    /// Each type fails in its own way: no settings, a constructor that throws, or settings without
    /// content. The failure must be logged and the next request still open.
    /// </summary>
    [Theory]
    [InlineData(CustomContentType.Settings, "No settings of type Settings defined")]
    [InlineData(CustomContentType.Jackpot, "can't be made")]
    [InlineData(CustomContentType.RateMe, "name no content")]
    public void APanelThatCannotOpenHoldsUpNothing(CustomContentType type, string error)
    {
        _popups.EnqueueRequest(type);
        Open("next");
        Assert.Equal(["next"], Titles());
        Assert.Contains(_game.Errors, each => each.Contains(error));
    }

    /// <summary>
    /// The price is 50 tickets. With 40 nothing is taken and the callback stays silent; with 60 the
    /// answer leaves 10 and calls it. The popup closes in both cases.
    /// </summary>
    [Theory]
    [InlineData(40, 40, "")]
    [InlineData(60, 10, "bought")]
    public void ThePriceIsPaidWithTheAnswer(int tickets, int left, string heard)
    {
        LocalDataManager save = _game.Add(new LocalDataManager());
        save.SetCurrency(tickets, Currency.Tickets);
        new Confirmable.Builder().SetPrice(50, Currency.Tickets).SetRightCallback(() => _heard.Add("bought")).BuildAndOpen();
        Press("Yes");
        _game.RunSeconds(1f);
        Assert.Equal((left, heard, false), (save.GetCurrencyAmount(Currency.Tickets), string.Concat(_heard), _popups.IsAnyOpen()));
    }

    [Fact]
    public void NoticesAreToldOneAfterAnother()
    {
        PlayerNotices.Add("<b>One</b>");
        PlayerNotices.Add("Two");
        _popups.TellNotices();
        // A second call while a notice is open must not open another. "Two" follows by itself once
        // the first is answered.
        _popups.TellNotices();
        _game.RunSeconds(1f);
        Assert.DoesNotContain("<b>", Assert.Single(Descriptions()));
        Press("Ok");
        _game.RunSeconds(1f);
        Assert.Equal(["Two"], Descriptions());
    }

    [Fact]
    public void AKeyPressesTheUppermostOnly()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        var popups = new PopupController();
        _popups.Object.DestroyNow();
        _game.Add(new InputManager()).SwitchInputMap(InputManager.InputMapType.UI);
        _game.Add(popups);
        _game.Scene.Add(new Canvas("back")
        {
            Children = { new GenericButton("Back", () => Open("Leave?")) { InputType = InputManager.InputType.decline, Place = Place.Centre() } },
        });
        _game.RunFrames(2);

        // Both the button behind and the popup listen to Escape. Odd presses open the popup and
        // even ones close it; a press that reached both would break the alternation. The fifth
        // leaves it open for the step below.
        for (int presses = 1; presses <= 5; presses++)
        {
            _game.Press(keyboard[Key.Escape], secondsAfter: 0.5f);
            Assert.Equal(presses % 2 == 1, popups.IsAnyOpen());
        }

        // A screen has changed behind the popup and selects what it would start with.
        _behind.Clicked = () => _heard.Add("behind");
        _game.World.UI.Select(_behind);
        _game.Press(keyboard[Key.Enter], secondsAfter: 0.5f);
        // Stays empty only if Enter reaches neither the button behind nor the "Yes" of the open
        // popup, which would add its title.
        Assert.Empty(_heard);
    }

    /// <summary>
    /// The title is also what "Yes" adds to _heard, so a test can tell which popup was answered.
    /// </summary>
    private void Open(string title) =>
        new Confirmable.Builder().SetTitleAndDescr(title, "").SetRightCallback(() => _heard.Add(title)).BuildAndOpen();

    /// <summary>
    /// The controller hands over the panel it made through the callback. After the second that
    /// passes here, the panel stands and has already heard of it.
    /// </summary>
    private Panel OpenPanel()
    {
        Panel? panel = null;
        _popups.EnqueueRequest(CustomContentType.Info, "Friends", content => panel = (Panel)content);
        _game.RunSeconds(1f);
        return panel!;
    }

    /// <summary>
    /// Finds the button among those that can be used now, so covered and closing popups don't
    /// count. Two matches would throw. No frame runs, so what follows sees the immediate effect.
    /// </summary>
    private void Press(string button) => _game.World.Scenes.GetAll<GenericButton>().Single(each => each.IsInteractableInTree && each.Text == button).Press();

    private IEnumerable<string> Titles() => Shown().Select(static each => each.Confirmable!.Title);

    private IEnumerable<string> Descriptions() => Shown().Select(static each => each.Confirmable!.Description);

    /// <summary>
    /// Covered popups are inactive but still waiting, so they are included. A closing one counts
    /// too, until its state is Closed.
    /// </summary>
    private IEnumerable<GenericPopupUI> Shown() =>
        _game.World.Scenes.GetAll<GenericPopupUI>(includeInactive: true).Where(static each => each.CurrentState != GenericPopupUI.State.Closed);

    private sealed class Panel : BaseCustomContent
    {
        public List<string> Heard { get; } = [];

        public override void OnShow() => Heard.Add("shown");

        public override void OnShowAnimationComplete() => Heard.Add("stands");

        public override void OnClose() => Heard.Add("closed");
    }

    private sealed class BrokenPanel : BaseCustomContent
    {
        public BrokenPanel() => throw new InvalidOperationException("This panel is broken.");
    }
}
