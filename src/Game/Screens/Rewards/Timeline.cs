using Korvalo.Engine.Animation;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>One movement after another, in real time, with things that happen on the way. It can be hurried, and leaves out nothing then.</summary>
internal sealed class Timeline
{
    private readonly Action<float> _advance;
    private TweenRunner? _tweens;
    private Action<float>? _pose;
    private (float At, Action Do)[] _marks = [];
    private float _end;
    private int _done;
    private int? _tween;

    public Timeline() => _advance = Advance;

    /// <summary>There is more to come.</summary>
    public bool IsRunning => _pose is not null;

    /// <param name="pose">Shows how things stand after so many seconds.</param>
    /// <param name="marks">What happens, in order of its time.</param>
    public void Play(TweenRunner tweens, float seconds, Action<float> pose, params (float At, Action Do)[] marks)
    {
        Finish();
        (_tweens, _end, _pose, _marks, _done) = (tweens, seconds, pose, marks, 0);
        pose(0f);
        _tween = tweens.Run(0f, seconds, seconds, _advance).InRealTime().Id;
    }

    /// <summary>Goes to the end at once.</summary>
    public void Finish()
    {
        if (_pose is null) return;
        _tweens!.Cancel(_tween);
        Advance(_end);
    }

    /// <summary>Leaves everything as it is, and what hasn't happened yet out.</summary>
    public void Stop()
    {
        _tweens?.Cancel(_tween);
        _pose = null;
    }

    private void Advance(float time)
    {
        Action<float>? pose = _pose;
        if (time >= _end) _pose = null;
        pose?.Invoke(time);

        // What happens may begin another movement.
        (float At, Action Do)[] marks = _marks;
        while (marks == _marks && _done < marks.Length && marks[_done].At <= time) marks[_done++].Do();
    }
}
