using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Bikes.Effects;

/// <summary>Lets the air be heard when something solid passes close over the rider's head, be it a beam or, in a flip, the ground.</summary>
public sealed class NearMiss : Component
{
    private const int Solid = ~((1 << Layers.Bike) | (1 << Layers.GhostBikes));

    public SoundClip? Clip;

    /// <summary>The top of the rider's head, in metres from the body's origin.</summary>
    public Vector3 Head = new(0f, 1.12f, 0.05f);

    /// <summary>Metres above his head.</summary>
    public float Reach = 0.7f;

    /// <summary>Metres per second below which nothing whizzes by.</summary>
    public float SlowestMiss = 8f;

    /// <summary>Seconds after which it is no near miss any more, but a tunnel.</summary>
    public float LongestMiss = 0.3f;

    private BikeController? _bike;
    private double _since;
    private bool _isNear;

    protected override void OnStart()
    {
        _bike = Object.Get<BikeController>();
        Clip?.LoadInBackground();
    }

    protected override void OnPhysicsStep()
    {
        if (_bike is not { IsAlive: true } bike || bike.ShouldHoldStill) return;
        bool wasNear = _isNear;
        double now = World.Clock.Time;
        _isNear = bike.Velocity.Length() > SlowestMiss && World.Physics.RayCast(Transform.ToWorldPoint(Head), bike.Up, Reach, out _, Solid);
        if (_isNear && !wasNear) _since = now;
        if (wasNear && !_isNear && now - _since < LongestMiss) SoundController.Instance?.PlayOneSfxClipWithRandomPitch(Clip, 0.1f);
    }
}
