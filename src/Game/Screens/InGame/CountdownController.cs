/*
 * Shows the last seconds of a countdown as large figures with a beep for each, and then a fading
 * "GO!". The level controller owns the time: its events start and end the display, while OnFrame
 * reads the seconds left and changes the figure when a new whole second begins. After a countdown
 * that has run out, _goLeft takes over and OnFrame fades the last word until StopCountdown clears
 * everything.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Counts the last seconds before a start.</summary>
public sealed class CountdownController : Component
{
    /// <summary>How long the way is shown to be free.</summary>
    private const float GoSeconds = 0.8f;

    /// <summary>Above the middle of the screen, over the heads of the riders.</summary>
    private const float Height = 130f;

    private readonly Shape _background = new(Surfaces.Plain(Palette.Chip, 150f)) { Place = Place.Centre(280f, 280f, up: Height), IsActiveItself = false };
    private readonly Label _text = new("", TextStyles.Hero with { Size = 200f, Wraps = false, ShadowDrop = 10f, Shadow = Palette.Ink9.WithAlpha(0.55f) })
    {
        Place = Place.Centre(up: Height),
    };
    private LevelController? _run;
    private float _goLeft;
    private bool _isCountdownOn;
    private int _currentCountdownNumber;

    public void StartCountdown()
    {
        _isCountdownOn = true;
        _goLeft = 0f;
        // No real figure equals this, so the next frame shows and sounds its number even if it is
        // the one shown last.
        _currentCountdownNumber = int.MaxValue;
        ToggleCountdownObject(true);
    }

    public void StopCountdown()
    {
        _isCountdownOn = false;
        _goLeft = 0f;
        SetCountdownText("");
        ToggleCountdownObject(false);
    }

    public void ToggleCountdownObject(bool enabled) => _background.IsActiveItself = enabled;

    public void SetCountdownText(string text) => _text.Text = text;

    public void SetCountdownTextColor(Colour color) => _text.Colour = color;

    protected override void OnWake() => Object.Children.Add([_background, _text]);

    protected override void OnStart()
    {
        // Without a level controller the component stays idle, as each later step checks _run.
        _run = LevelController.Instance;
        if (_run is null) return;
        _run.OnCountdownStarted += StartCountdown;
        _run.OnCountdownFinished += OnCountdownFinished;
        // The countdown may have begun before the subscription, and its event would then have been
        // missed.
        if (_run.IsCountdownOn) StartCountdown();
    }

    protected override void OnFrame()
    {
        // Comes before the check below, because _isCountdownOn is already false while "GO!" fades.
        if (_goLeft > 0f) FadeGo();
        if (!_isCountdownOn || _run is null) return;
        if (!_run.IsCountdownOn)
        {
            StopCountdown();
            return;
        }

        float left = _run.CountdownLeftTime;
        int number = (int)MathF.Ceiling(left);
        if (number != _currentCountdownNumber) Show(number);
        // Runs from 1 down towards 0 within each second. With 2.3 seconds left the figure is 3 and
        // the fraction 0.3, which gives an alpha of 0.6; above a fraction of 0.5 the figure is
        // opaque.
        float fraction = left + 1f - number;
        SetCountdownTextColor(Colour.White.WithAlpha(fraction < 0.5f ? 2f * fraction : 1f));
    }

    protected override void OnDestroyed()
    {
        if (_run is null) return;
        _run.OnCountdownStarted -= StartCountdown;
        _run.OnCountdownFinished -= OnCountdownFinished;
    }

    /// <summary>Only a countdown that has run out starts the race; others are broken off. There is one on each page that has any, and one page is seen.</summary>
    private void OnCountdownFinished()
    {
        // Has to be worked out before StopCountdown, which clears _isCountdownOn.
        bool isRunOut = _isCountdownOn && Object.IsActive && _run is { CountdownLeftTime: <= 0f };
        StopCountdown();
        if (!isRunOut) return;
        Show(0);
        // Set last, since StopCountdown resets it to 0.
        _goLeft = GoSeconds;
    }

    private void FadeGo()
    {
        _goLeft -= World.Clock.FrameTime;
        // Opaque for the first 0.4 seconds, then fading: with 0.2 seconds left the alpha is 0.5.
        SetCountdownTextColor(Colour.White.WithAlpha(Math.Clamp(2f * _goLeft / GoSeconds, 0f, 1f)));
        if (_goLeft <= 0f) StopCountdown();
    }

    private void Show(int number)
    {
        _currentCountdownNumber = number;
        SoundController.Instance?.PlayCountdownBeep(isFinalBeep: number <= 0);
        SetCountdownText(number <= 0 ? "GO!" : $"{number}");
        // The disc stands behind figures only; "GO!" is shown without it.
        ToggleCountdownObject(number > 0);
    }
}
