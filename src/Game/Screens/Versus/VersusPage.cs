/*
 * Lays out the words, plates and buttons of the screen before and after a race. Enabling the page
 * hands it to PVPUI and disabling it closes PVPUI again; in between, ShowGreeting or ShowResult
 * picks the parts, and ShowWaiting and ShowAutoContinue adjust them. Arrange places everything
 * from the page's size, HasWayBack and whether the greeting is shown, so it runs again when one of
 * these may have changed. The falling word and the confetti run as tweens under _arrivalId and
 * _showerId, which must be cancelled before new ones start.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Menus;

namespace Korvalo.Game.Screens.Versus;

/// <summary>What is written over both riders of a race, and the ways on. <see cref="PVPUI"/> says what there is to show.</summary>
internal sealed class VersusPage : UIElement
{
    /// <summary>Seconds from one shower of confetti to the next.</summary>
    private const float ShowerGap = 2.2f;

    private const float DropSeconds = 0.18f;
    private const float WordSeconds = 0.2f;
    private const float WordDelay = 0.37f;

    private static readonly TextStyle TitleStyle = TextStyles.Big with { Size = 76f, ShadowDrop = 6f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false, Alignment = TextAlignment.Centre };
    private static readonly TextStyle Shout = TextStyles.Hero with { Lean = Surfaces.Lean, Spacing = -0.05f, Outline = Palette.Ink9, Wraps = false, Alignment = TextAlignment.Centre };

    private readonly Label _title = new("", TitleStyle);
    private readonly Label _vsHolder = new("VS", Shout with { Size = 330f, LeastSize = 200f, OutlineWidth = 20f });
    private readonly Label _gameResultText = new("", Shout with { Size = 186f, OutlineWidth = 13f });
    private readonly Label _autoContinueText = new("", TextStyles.Title with { Size = 34f, Wraps = false, HasEvenFigures = true }) { Colour = Colour.White };
    private readonly Shape _autoContinue = new(Surfaces.Chip) { Layout = new RowLayout { Padding = new Insets(26f, 0f, 26f, 0f) }, IsTouchTarget = false };
    private readonly BikeSelectionSlider _bikeSelectionBox = new();
    private readonly WaitingWheel _opponentLoading = new(76f) { IsActiveItself = false };
    /// <summary>
    /// Index 0 is the player's side and 1 the opponent's; each is made at its first win.
    /// </summary>
    private readonly ParticleImage?[] _confetti = new ParticleImage?[2];
    private readonly UIElement _showers = new("confetti") { Place = Place.Fill(), IsTouchable = false };
    private readonly UIElement _words = new("words") { Place = Place.Fill(), IsTouchable = false };
    /// <summary>
    /// The whole second now written, or -1 while there is no countdown.
    /// </summary>
    private int _shownSeconds = -1;
    /// <summary>
    /// Shared by both falling words, so a result also ends the fall of "VS".
    /// </summary>
    private int? _arrivalId;
    private int? _showerId;

    public VersusPage()
        : base("versus")
    {
        Place = Place.Fill();
        // The instance is looked up at the press, not when the page is built.
        ContinueButton = new GenericButton("Play", static () => PVPUI.Instance?.OnStartGamePressed()) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain, Place = Place.BottomRight(0f, 0f) };
        _autoContinue.Children.Add(_autoContinueText);
        _words.Children.Add([_title, _vsHolder, _gameResultText]);
        // Later children lie in front: confetti falls behind the plates, while the words stand
        // over them.
        Children.Add([Room, _showers, Player, Opponent, TrophyCeremony, _opponentLoading, _words, _autoContinue, _bikeSelectionBox, ContinueButton]);
        SizeChanged += Arrange;
        Arrange();
    }

    /// <summary>The part of the screen in whose middle the riders are seen.</summary>
    public UIElement Room { get; } = new("room");

    public PvpNameHolder Player { get; } = new(PvpNameLook.Plate, isOpponent: false);

    public PvpNameHolder Opponent { get; } = new(PvpNameLook.Plate, isOpponent: true) { UsesProfanityFilter = true };

    public TrophyCeremonyUI TrophyCeremony { get; } = new();

    public GenericButton ContinueButton { get; }

    public string Title { get => _title.Text; set => _title.Text = value; }

    /// <summary>The menu's button for that stands where the bikes would begin. Said before <see cref="ShowWaiting"/>.</summary>
    public bool HasWayBack { get; set; }

    /// <summary>There are more units upwards than sideways: the opponent stands above the player.</summary>
    public bool IsUpright => Rect.Size.Y > Rect.Size.X;

    /// <summary>Before the race: who rides against whom, and with what.</summary>
    public void ShowGreeting()
    {
        ShowParts(isGreeting: true);
        StopConfetti();
        // The shake comes as the word lands, 0.3 + 0.18 = 0.48 s after the call.
        FallIn(_vsHolder, 2.2f, DropSeconds, 0.3f, static () => MenuCameraPunch.Shake(1.4f, 0.25f));
    }

    /// <summary>After the race: who has won.</summary>
    public void ShowResult(bool isWon)
    {
        ShowParts(isGreeting: false);
        _gameResultText.Text = isWon ? "VICTORY" : "DEFEAT";
        _gameResultText.Colour = isWon ? Palette.Sun : Palette.Red;
        Player.MarkTime(isWon);
        Opponent.MarkTime(!isWon);
        FallIn(_gameResultText, 1.6f, WordSeconds, WordDelay, null);
        // Has to come before Celebrate: a chain of showers still running would lose its id to the
        // new one and could no longer be stopped.
        StopConfetti();
        // Confetti falls for whoever won, so after a defeat it is on the opponent's side.
        Celebrate(isWon ? 0 : 1);
    }

    /// <summary>There is nobody yet to race against.</summary>
    public void ShowWaiting(bool isWaiting)
    {
        _opponentLoading.IsActiveItself = isWaiting;
        ContinueButton.SetType(isWaiting ? GenericButtonType.Disabled : GenericButtonType.Highlight);
        // Once the button can be pressed again, it becomes the selected one.
        if (!isWaiting) PopupController.SelectOnScreen(ContinueButton);
        // Takes up HasWayBack, which moves the bike slider; that is why it has to be set before.
        Arrange();
    }

    /// <param name="seconds">Until the page goes on by itself; fewer than none if it waits for the player.</param>
    public void ShowAutoContinue(float seconds)
    {
        // Part seconds are cut: 3.9 shows 3 and 0.4 shows 0. The test for less than zero is needed
        // because a cast alone would turn -0.5 into 0 and show a countdown.
        int left = seconds < 0f ? -1 : (int)seconds;
        // Spares setting the same text again until the whole second changes.
        if (left == _shownSeconds) return;
        _shownSeconds = left;
        _autoContinue.IsActiveItself = left >= 0;
        if (left >= 0) _autoContinueText.Text = $"Auto Continue In: {left}<size=75%>s</size>";
    }

    protected override void OnEnabled()
    {
        // Needed because ShowAutoContinue returns early on an unchanged value: on a new page with
        // -1 it would not hide the chip.
        _autoContinue.IsActiveItself = _shownSeconds >= 0;
        PVPUI.Instance?.Open(this);
    }

    protected override void OnDisabled()
    {
        // Celebrate keeps calling itself, so without this the showers would go on after the page
        // is gone.
        StopConfetti();
        World?.Tweens.Cancel(_arrivalId);
        PVPUI.Instance?.Close();
    }

    private void ShowParts(bool isGreeting)
    {
        _vsHolder.IsActiveItself = _bikeSelectionBox.IsActiveItself = isGreeting;
        _gameResultText.IsActiveItself = !isGreeting;
        ContinueButton.Text = isGreeting ? "Play" : "Continue";
        // Sideways, the slider's change of bike is set off without a press; upright it is not.
        if (isGreeting && !IsUpright) _bikeSelectionBox.OnChangeBikePressed();
        // Only after the parts are switched, since Arrange reads from _vsHolder whether this is
        // the greeting.
        Arrange();
    }

    /// <summary>A word comes from before the screen and lands with a blow.</summary>
    private void FallIn(Label word, float size, float seconds, float delay, Action? landed)
    {
        World?.Tweens.Cancel(_arrivalId);
        // Hidden at once, or the word would stand there at full strength during the delay.
        word.Alpha = 0f;
        // The word shrinks from the given size to 1 while it appears, gaining speed until it
        // lands.
        _arrivalId = World?.Tweens.Run(0f, 1f, seconds, way =>
        {
            word.Alpha = way;
            float scale = float.Lerp(size, 1f, way);
            word.Rect.LocalScale = new Vector3(scale, scale, 1f);
        }).With(Easing.EaseInQuad).After(delay).InRealTime().OnComplete(() => landed?.Invoke()).Id;
    }

    private void Celebrate(int side)
    {
        ParticleImage shower = _confetti[side] ??= AddConfetti();
        // The player's shower is to the left of the middle, or below it when upright; the
        // opponent's is opposite.
        shower.Place = IsUpright ? Place.Centre(0f, 0f, 0f, side == 0 ? -480f : 260f) : Place.Bottom(170f, 0f, 0f, side == 0 ? -440f : 440f);
        shower.Play();
        // Each shower orders the next, so they go on until StopConfetti cancels the one pending.
        _showerId = World?.Tweens.Call(ShowerGap, () => Celebrate(side)).InRealTime().Id;
    }

    private ParticleImage AddConfetti()
    {
        var confetti = new ParticleImage(World!.Assets.Load<Template>("effects/confetti.json")) { UnitsPerMetre = 150f };
        _showers.Children.Add(confetti);
        return confetti;
    }

    private void StopConfetti()
    {
        World?.Tweens.Cancel(_showerId);
        _showerId = null;
        foreach (ParticleImage? shower in _confetti) shower?.Stop(clears: true);
    }

    private void Arrange()
    {
        bool isUpright = IsUpright, isGreeting = _vsHolder.IsActiveItself;
        float middle = Rect.Size.Y * 0.5f;
        Opponent.Place = Place.AlongTop(280f, isUpright ? 130f : 44f);
        // On an upright page 1920 high, the player's plate starts at 960 - 20 = 940 in the
        // greeting and at 770 with the result, which leaves more space below it.
        Player.Place = Place.AlongTop(280f, isUpright ? middle - (isGreeting ? 20f : 190f) : 44f);
        // The insets leave the riders the space between the plates and the controls.
        Room.Place = isUpright ? Place.Fill(40f, 300f, 40f, isGreeting ? 200f : 430f) : Place.Fill(90f, isGreeting ? 215f : 290f, 90f, 240f);
        _title.Place = Place.Top(isUpright ? 30f : 60f, 700f, 84f);
        _vsHolder.Place = isUpright ? Place.Centre(400f, 330f, 300f, -40f) : Place.Centre(900f, 330f, 0f, 45f);
        _gameResultText.Place = isUpright ? Place.Bottom(190f, 1000f, 190f) : Place.BottomLeft(50f, 24f, 860f, 190f);
        _autoContinue.Place = isUpright ? Place.BottomLeft(40f, 42f, null, 72f) : Place.BottomRight(500f, 42f, null, 72f);

        // The menu puts the way back into the lower left corner.
        _bikeSelectionBox.Place = isUpright ? Place.BottomLeft(40f, 190f, 900f, 190f) : Place.BottomLeft(HasWayBack ? 330f : 52f, 8f, 1060f, 190f);
        // Keeps 37 below the top of the opponent's plate in both layouts (167 - 130 and 81 - 44),
        // where his face is missing while he is sought. Change it together with his place.
        _opponentLoading.Place = Place.TopRight(56f, isUpright ? 167f : 81f, 76f, 76f).About(Spot.Centre);
        // Sideways, 470 stands clear of the player's time tab, which ends at 30 + 404 = 434.
        TrophyCeremony.Place = isUpright ? Place.TopLeft(780f, middle - 2f, 300f, 84f) : Place.TopLeft(470f, 226f, 300f, 84f);
    }
}
