using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Lets a bike that is all physics be seen: a model whose wheels follow the real ones, and a rider who sits still.</summary>
public sealed class BikeFigure : Component
{
    /// <summary>Models of bike and rider stand on the ground, this far below the body's origin.</summary>
    private const float GroundBelowBody = 0.785f;

    private static readonly Vector3 FrontAxle = new(0f, 0.33f, 0.675f);
    private static readonly Vector3 RearAxle = new(0f, 0.33f, -0.675f);

    /// <summary>The bike's model; without one it is that which everybody begins with.</summary>
    public Model? Looks;

    private SceneObject _figure = null!;
    private SceneObject _frontWheel = null!;
    private SceneObject _rearWheel = null!;
    private SceneObject _fork = null!;
    private SceneObject _swingArm = null!;
    private Vector3 _forkAtRest;
    private BikeController _bike = null!;
    private float _turned;

    protected override void OnStart()
    {
        _bike = Object.Get<BikeController>()!;
        AssetStore assets = World.Assets;
        _figure = (Looks ?? assets.Load<Model>("models/bike_ember.glb")).Instantiate(Object);
        _frontWheel = Find(_figure, "wheel_front")!;
        _rearWheel = Find(_figure, "wheel_rear")!;
        _fork = Find(_figure, "fork_lower")!;
        _swingArm = Find(_figure, "swing_arm")!;
        _forkAtRest = _fork.Transform.LocalPosition;

        Model riderModel = assets.Load<Model>("models/rider_man.glb");
        SceneObject rider = riderModel.Instantiate(Object);
        _figure.Transform.LocalPosition = rider.Transform.LocalPosition = new Vector3(0f, -GroundBelowBody, 0f);
        var animator = new Animator { Machine = StateMachine.Of(riderModel.Clips) };
        rider.Components.Add(animator);
        animator.Play("stand");
    }

    protected override void OnLateFrame()
    {
        _turned += Vector3.Dot(_bike.Velocity, _bike.Forward) / _bike.FrontWheel.Radius * World.Clock.FrameTime;
        Place(_frontWheel, _bike.FrontWheel);
        Place(_rearWheel, _bike.RearWheel);

        // Fork and swing arm keep their hold of the wheels.
        _fork.Transform.LocalPosition = _forkAtRest + (_frontWheel.Transform.LocalPosition - FrontAxle);
        Vector3 pivot = _swingArm.Transform.LocalPosition;
        _swingArm.Transform.LocalRotation = Rotations.Between(RearAxle - pivot, _rearWheel.Transform.LocalPosition - pivot);
    }

    private static SceneObject? Find(SceneObject at, string name)
    {
        if (at.Name == name) return at;
        foreach (SceneObject child in at.Children)
        {
            if (Find(child, name) is { } found) return found;
        }

        return null;
    }

    private void Place(SceneObject shown, Wheel wheel)
    {
        shown.Transform.Position = wheel.Transform.Position;
        shown.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, _turned);
    }
}
