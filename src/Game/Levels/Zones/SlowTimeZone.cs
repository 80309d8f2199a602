using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Zones;

/// <summary>Slows the game down while the bike is in its trigger, for the largest moment of a level.</summary>
public sealed class SlowTimeZone : Component, ITriggerListener
{
    /// <summary>Seconds of game time until it is as slow as it gets.</summary>
    public float EnterTime = 0.5f;

    public Easing EnterEase = Easing.EaseInOutQuad;

    /// <summary>Seconds of game time until it is as fast as before.</summary>
    public float ExitTime = 0.5f;

    public Easing ExitEase = Easing.EaseInOutQuad;

    /// <summary>How fast the game runs within, of its usual speed.</summary>
    public float TimeScale = 0.5f;

    /// <summary>It is over after a while, wherever the bike is.</summary>
    public bool HasAutoExitAfterTime;

    /// <summary>In seconds of game time.</summary>
    public float AutoExitAfterTime = 1f;

    private readonly Occupants _inside = new(countsLayersApart: false);
    private bool _isInside;
    private bool _isPaused;
    private bool _isChanging;
    private float _timer;

    /// <summary>For whoever stops the game and lets it go on.</summary>
    public void OnTimeScaleChanged()
    {
        if (World.Clock.Scale < 0.1f) _isPaused = true;
        else if (World.Clock.Scale > 0.9f) _isPaused = false;
    }

    public void ResetZone()
    {
        _inside.Clear();
        if (_isChanging) World.Clock.Scale = 1f;
        _isInside = _isPaused = _isChanging = false;
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (!Helpers.IsBike(other) || !_inside.Enter(own, other)) return;
        _timer = 0f;
        _isInside = _isChanging = true;
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (Helpers.IsBike(other) && _inside.Leave(own, other)) Leave();
    }

    /// <summary>A new bike hasn't come in yet, be it at a checkpoint or because a replay has turned to another rider.</summary>
    protected override void OnStart() => LevelController.Instance?.OnPlayerBikeSet += ResetZone;

    /// <summary>Nobody else would end it.</summary>
    protected override void OnDisabled() => ResetZone();

    protected override void OnDestroyed() => LevelController.Instance?.OnPlayerBikeSet -= ResetZone;

    protected override void OnFrame()
    {
        // Whoever has stopped the game would see it go on.
        if (!_isChanging || _isPaused || World.Clock.Scale <= 0f) return;
        _timer += World.Clock.FrameTime;
        if (_isInside) SlowDown();
        else SpeedUp();
    }

    private void Leave()
    {
        _isInside = false;
        _timer = 0f;
    }

    private void SlowDown()
    {
        // Time that was stopped goes on at its usual speed, also long after the bike came in.
        float share = EnterTime > 0f ? _timer / EnterTime : 1f;
        World.Clock.Scale = MathF.Min(World.Clock.Scale, float.Lerp(1f, TimeScale, Numbers.Clamp01(EnterEase.At(share))));
        if (HasAutoExitAfterTime && _timer >= AutoExitAfterTime) Leave();
    }

    private void SpeedUp()
    {
        if (_timer <= ExitTime)
        {
            World.Clock.Scale = MathF.Max(World.Clock.Scale, float.Lerp(TimeScale, 1f, Numbers.Clamp01(ExitEase.At(_timer / ExitTime))));
            return;
        }

        _isChanging = false;
        World.Clock.Scale = 1f;
    }
}
