using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>The player on his bike, on the way up a ladder: the rear wheel on one step, the front wheel on the next.</summary>
internal sealed class LadderRider : UIElement
{
    private const float ClimbSeconds = 0.5f;
    private const float FallSeconds = 0.7f;

    /// <summary>How high it leaps between two steps, in units.</summary>
    private const float Leap = 34f;

    /// <summary>Degrees by which it rears up meanwhile.</summary>
    private const float Rearing = 13f;

    /// <summary>Degrees that the wheels turn from one step to the next.</summary>
    private const float WheelTurn = 260f;

    /// <summary>What is seen of the stage, in metres: room enough to rear up.</summary>
    private static readonly Bounds Room = Bounds.Around(new Vector3(0f, 0.95f, 0f), new Vector3(0.4f, 2.5f, 2.5f));

    private readonly StageView _view = new("rider") { Place = Place.Centre(460f, 460f), Heading = 14f, Tilt = 3f, Margin = 0f, IsTouchTarget = false };
    private readonly List<(Transform Wheel, Quaternion Still)> _wheels = [];
    private readonly Action<float> _ride;
    private readonly float _slope;
    private SceneObject? _rider;
    private float _from;
    private float _to;
    private int? _move;

    /// <param name="slope">Degrees by which it leans back.</param>
    public LadderRider(float slope)
        : base("rider")
    {
        _slope = slope;
        _ride = Ride;
        Children.Add(_view);
    }

    /// <summary>The step on which the rear wheel is, or a place between two.</summary>
    public float Step { get; private set; }

    /// <summary>Units above the steps.</summary>
    public float Height { get; private set; }

    public void StandOn(float step)
    {
        World?.Tweens.Cancel(_move);
        (_from, _to) = (step, step);
        Ride(1f);
    }

    /// <summary>Rides up to a step, or rolls back to it.</summary>
    public void RideTo(float step)
    {
        if (step == _to) return;
        World!.Tweens.Cancel(_move);
        (_from, _to) = (Step, step);
        bool isUp = _to > _from;
        _move = World.Tweens.Run(0f, 1f, isUp ? ClimbSeconds : FallSeconds, _ride).With(isUp ? Easing.EaseInOutCubic : Easing.EaseInCubic).InRealTime().Id;
    }

    protected override void OnEnabled()
    {
        if (_rider is null)
        {
            _rider = World!.Assets.Load<Template>("templates/player_on_bike.json").Create();
            _view.Show(_rider);
            _view.Frame(Room);
        }

        // The player may have changed bikes.
        _wheels.Clear();
        foreach (string name in (ReadOnlySpan<string>)["wheel_front", "wheel_rear"])
        {
            if (_rider.FindBelow(name) is { } wheel) _wheels.Add((wheel.Transform, wheel.Transform.LocalRotation));
        }

        Ride(1f);
    }

    protected override void OnDisabled()
    {
        World!.Tweens.Cancel(_move);
        Ride(1f);
    }

    private void Ride(float way)
    {
        Step = float.Lerp(_from, _to, way);
        float air = _to > _from ? MathF.Sin(MathF.PI * way) : 0f;
        Height = Leap * air;
        if (_rider is null) return;
        _rider.Transform.LocalRotation = Rotations.About(Vector3.UnitX, -_slope - Rearing * air);
        foreach ((Transform wheel, Quaternion still) in _wheels)
        {
            if (!wheel.Object.IsDestroyed) wheel.LocalRotation = Rotations.About(Vector3.UnitX, WheelTurn * (Step - _to)) * still;
        }
    }
}
