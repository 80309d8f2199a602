using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Maths;

/// <summary>Moves its object along a spline at an even speed.</summary>
public sealed class SplineFollower : Component
{
    public SplineContainer? Container;

    /// <summary>Metres per second.</summary>
    public float Speed = 10f;

    /// <summary>Begins anew at the end instead of stopping there.</summary>
    public bool IsLooping;

    /// <summary>Looks along the way.</summary>
    public bool TurnsAlong = true;

    /// <summary>Sets off by itself.</summary>
    public bool PlaysOnWake = true;

    private float _distance;

    public bool IsPlaying { get; private set; }

    public void Play() => IsPlaying = true;

    /// <summary>Goes back to the start and waits there.</summary>
    public void Restart()
    {
        IsPlaying = false;
        _distance = 0f;
        Place();
    }

    /// <summary>Goes on for so many seconds if it plays. Each frame does that by itself, unless it is disabled.</summary>
    public void Advance(float seconds)
    {
        if (!IsPlaying || !Container.IsAlive()) return;

        float length = Container.WorldLength;
        _distance += Speed * seconds;
        if (_distance >= length)
        {
            _distance = IsLooping && length > 0f ? _distance % length : length;
            IsPlaying = IsLooping;
        }

        Place();
    }

    protected internal override void OnStart()
    {
        IsPlaying |= PlaysOnWake;
        Place();
    }

    protected internal override void OnFrame() => Advance(World.Clock.FrameTime);

    private void Place()
    {
        if (!Container.IsAlive() || Container.Spline is not { CurveCount: > 0 }) return;
        float length = Container.WorldLength;
        float t = length > 0f ? _distance / length : 0f;
        if (TurnsAlong) Transform.SetPose(Container.WorldPosition(t), Rotations.Look(Container.WorldTangent(t), Container.WorldUp(t)));
        else Transform.Position = Container.WorldPosition(t);
    }
}
