using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus;

/// <summary>Counts the seconds until the next round of a tournament, in real time and whichever screen is open.</summary>
internal sealed class RoundCountdown : Shape
{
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
        Arrange(isUpright: false);
        Layout = new RowLayout(14f) { Padding = new Insets(20f, 0f, 26f, 0f) };
        IsActiveItself = false;
        Children.Add([new IconImage("Stopwatch", 40f), _seconds]);
    }

    /// <summary>Seconds, or -1 while nothing is counted.</summary>
    public float TimeLeft => _tweenId is null ? -1f : _timeLeft;

    /// <summary>The middle is free on a wide screen, and the corner on one that is held upright.</summary>
    public void Arrange(bool isUpright) => Place = isUpright ? Place.TopLeft(44f, 26f, null, 72f) : Place.Top(317f, null, 72f);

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
