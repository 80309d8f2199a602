using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A bike that rolls in from the left, brakes and dips.</summary>
internal sealed class RollingBike : UIElement
{
    private const float Seconds = 1f;

    /// <summary>The part of the time in which it rolls. Then it only dips.</summary>
    private const float RollShare = 0.5f;

    private const float Way = 1700f;
    private const float Dip = 5f;

    /// <summary>Degrees that the wheels turn on the way.</summary>
    private const float WheelTurn = 900f;

    private readonly StageView _view = new("bike") { Place = Place.Fill(), Heading = 24f, Tilt = 7f, IsTouchTarget = false };
    private readonly List<(Transform Wheel, Quaternion Still)> _wheels = [];
    private readonly Action<float> _pose;
    private SceneObject? _bike;
    private int? _roll;

    public RollingBike()
        : base("bike")
    {
        _pose = Pose;
        Children.Add(_view);
    }

    /// <param name="skin">A paint job; none for the one that the player has chosen.</param>
    public void Show(Bike bike, int? skin = null)
    {
        _view.Clear();
        _wheels.Clear();
        _bike = BikeDataManager.Instance?.SpawnBikeUnderTransform(_view.Stage.Transform, bike);
        if (_bike is null) return;
        if (_bike.Get<BikeVisualController>() is { } looks)
        {
            if (skin is { } id) looks.EquipItem(id, ItemEquipmentSlotBike.Skin, saveAsEquipped: false, bike);
            else looks.ShowAsOwned(bike);
        }

        foreach (string name in (ReadOnlySpan<string>)["wheel_front", "wheel_rear"])
        {
            if (_bike.FindBelow(name) is { } wheel) _wheels.Add((wheel.Transform, wheel.Transform.LocalRotation));
        }

        _view.Frame();
        World!.Tweens.Cancel(_roll);
        _roll = World.Tweens.Run(0f, 1f, Seconds, _pose).InRealTime().Id;
        Pose(0f);
    }

    protected override void OnDisabled() => World!.Tweens.Cancel(_roll);

    private void Pose(float time)
    {
        if (!_bike.IsAlive()) return;
        float left = 1f - Easing.EaseOutCubic.At(Numbers.Clamp01(time / RollShare));
        _view.Rect.AnchoredPosition = new Vector2(-Way * left, 0f);
        foreach ((Transform wheel, Quaternion still) in _wheels) wheel.LocalRotation = Rotations.About(Vector3.UnitX, -WheelTurn * left) * still;

        // The front goes down while it brakes, and swings back.
        float braking = Numbers.Clamp01((time - 0.7f * RollShare) / (1f - 0.7f * RollShare));
        float swing = MathF.Sin(braking * MathF.Tau * 1.25f) * (1f - braking) * (1f - braking);
        _bike!.Transform.LocalRotation = Rotations.About(Vector3.UnitX, Dip * swing);
    }
}
