using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Counts the seconds until the next round of a tournament, in real time and whichever screen is open.</summary>
internal sealed class RoundCountdown : Shape
{
    private const float BelowRound = 164f;
    private const float AboveMiddle = 223f;

    private readonly CountingLabel _seconds = new(TextStyles.Title with { Wraps = false, HasEvenFigures = true }) { Format = "0", After = "<size=75%>s</size>" };
    private readonly Action<float> _show;
    private readonly Action _end;
    private float _timeLeft;
    private int? _tweenId;

    /// <param name="ended">The round begins.</param>
    public RoundCountdown(Action ended)
        : base(Surfaces.Chip)
    {
        _show = Show;
        _end = () =>
        {
            Stop();
            ended();
        };
        Layout = new RowLayout(14f) { Padding = new Insets(20f, 0f, 26f, 0f) };
        IsActiveItself = false;
        Children.Add([new IconImage("Stopwatch", 40f), _seconds]);
    }

    /// <summary>Seconds, or -1 while nothing is counted.</summary>
    public float TimeLeft => _tweenId is null ? -1f : _timeLeft;

    /// <summary>The corner is free on a screen that is held upright. On a wide one it stands below the names of the cup and of the round.</summary>
    public void Arrange(Vector2 screen, MainMenuState state) => Place = screen.Y > screen.X
        ? Place.TopLeft(44f, 26f, null, 72f)
        : Place.Top(state == MainMenuState.PvpScreen ? BelowRound : screen.Y * 0.5f - AboveMiddle, null, 72f);

    public void Begin(float seconds)
    {
        Stop();
        IsActiveItself = true;
        Show(seconds);
        _tweenId = World!.Tweens.Run(MathF.Max(0f, seconds), 0f, MathF.Max(0f, seconds), _show).InRealTime().OnComplete(_end).Id;
    }

    public void Stop()
    {
        World?.Tweens.Cancel(_tweenId);
        _tweenId = null;
        IsActiveItself = false;
    }

    private void Show(float seconds)
    {
        _timeLeft = seconds;
        _seconds.Set(Math.Truncate(Math.Max(0f, seconds)));
    }
}
