using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Things;

/// <summary>Throws a bike upwards that waits on it for a moment. Needs a round trigger.</summary>
public sealed class Skylift : Component, ITriggerListener
{
    /// <summary>Metres per second, upwards.</summary>
    public float VelocityToBeAdded = 50f;

    /// <summary>Seconds that a bike has to wait.</summary>
    public float TimeDelay = 0.5f;

    /// <summary>Seconds before it throws again.</summary>
    public float CoolDownTime = 3f;

    /// <summary>Shown meanwhile.</summary>
    public SceneObject?[] ActivateThese = [];

    /// <summary>The share of the way to its middle that a bike makes up in a second.</summary>
    private const float Pull = 0.1f;

    private BikeController? _bike;
    private float _radius;
    private float _insideTimer;
    private float _cooldownTimer;
    private bool _isCooldownOn;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => Notice(other);

    /// <summary>The first wheel is there long before the middle of the bike, and who lands on it too early needn't leave again.</summary>
    void ITriggerListener.OnTriggerStayed(Collider own, Collider other) => Notice(other);

    protected override void OnStart() => _radius = (Object.Get<SphereCollider>()?.WorldBounds.Size.X ?? 0f) / 2f;

    protected override void OnFrame()
    {
        if (_isCooldownOn) CoolDown();
        else if (_bike is not null) Wait(_bike);
    }

    private void Notice(Collider other)
    {
        if (_isCooldownOn || _bike is not null || Helpers.GetBike(other.Object) is not { IsAlive: true } bike || AwayFrom(bike).Length() > _radius) return;
        _bike = bike;
        _insideTimer = 0f;
    }

    private void CoolDown()
    {
        _cooldownTimer += World.Clock.FrameTime;
        if (_cooldownTimer > CoolDownTime) SetCooldown(false);
    }

    private void Wait(BikeController bike)
    {
        if (!bike.IsAlive() || !bike.IsAlive || AwayFrom(bike).Length() > _radius)
        {
            _bike = null;
            return;
        }

        _insideTimer += World.Clock.FrameTime;
        if (_insideTimer <= TimeDelay) return;
        _bike = null;
        SetCooldown(true);
        bike.Body.Velocity = Vector3.Zero;
        bike.Body.AddForce(Vector3.UnitY * VelocityToBeAdded - AwayFrom(bike) * Pull, ForceMode.VelocityChange);
    }

    private Vector3 AwayFrom(BikeController bike) => (bike.Position - Transform.Position) with { Y = 0f };

    private void SetCooldown(bool isOn)
    {
        _isCooldownOn = isOn;
        _cooldownTimer = 0f;
        foreach (SceneObject? thing in ActivateThese)
        {
            if (thing.IsAlive()) thing.IsActiveItself = isOn;
        }
    }
}
