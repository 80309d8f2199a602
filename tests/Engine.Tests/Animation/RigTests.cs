using System.Numerics;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Animation;

public sealed class RigTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly SceneObject _body = new("body") { Components = { new RigBuilder() } };
    private readonly SceneObject _hips = new("hips");
    private readonly SceneObject _target = new("target");

    public RigTests()
    {
        _hips.Transform.LocalPosition = new Vector3(0f, 1f, 0f);
        _body.Children.Add(_hips);
        _body.Children.Add(_target);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void APartFollowsTheMeanOfItsSourcesWithAnOffsetInGivenAxes()
    {
        var saddle = new SceneObject("saddle");
        saddle.Transform.LocalPosition = new Vector3(0f, 2f, 0f);
        var axes = new SceneObject("axes");
        axes.Transform.LocalEulerAngles = new Vector3(-90f, 0f, 0f);
        _body.Children.Add(saddle);
        _body.Children.Add(axes);
        var follow = new PositionConstraint
        {
            Constrained = _hips.Transform,
            Sources = [new RigSource(saddle.Transform, 3f), new RigSource(_target.Transform)],
            OffsetAxes = axes.Transform,
            Offset = new Vector3(0f, 0f, 0.1f),
        };
        Run(follow);
        AssertNear(new Vector3(0f, 1.6f, 0f), _hips.Transform.Position);

        follow.Weight = 0.5f;
        _hips.Transform.Position = Vector3.Zero;
        _world.RunFrame(0.02f);
        AssertNear(new Vector3(0f, 0.8f, 0f), _hips.Transform.Position);
    }

    [Fact]
    public void APartTurnsAnAxisToItsTargetAndKeepsMissingItByAsMuch()
    {
        _target.Transform.LocalPosition = new Vector3(0f, 1f, 5f);
        var aim = new AimConstraint { Constrained = _hips.Transform, Sources = [new RigSource(_target.Transform)], Axis = Vector3.UnitY };
        Run(aim);
        AssertNear(Vector3.UnitZ, _hips.Transform.Up);

        aim.KeepsMiss = true;
        _hips.Transform.LocalRotation = Rotations.About(Vector3.UnitY, 10f);
        _body.Get<RigBuilder>()!.Build();
        _target.Transform.LocalPosition = new Vector3(5f, 1f, 0f);
        _world.RunFrame(0.02f);
        AssertNear(Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, 100f)), _hips.Transform.Forward);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} is not {expected}.");

    [Fact]
    public void AnArmWhoseTargetIsInItsShoulderStaysSound()
    {
        SceneObject elbow = new("elbow"), hand = new("hand");
        elbow.Transform.LocalPosition = hand.Transform.LocalPosition = new Vector3(0.3f, 0f, 0.1f);
        _hips.Children.Add(elbow);
        elbow.Children.Add(hand);
        _target.Transform.LocalPosition = _hips.Transform.LocalPosition;
        Run(new ReachConstraint { Tip = hand.Transform, Target = _target.Transform, Hint = _body.Transform, KeepsGrip = false });
        Assert.True(float.IsFinite(hand.Transform.Position.X + elbow.Transform.Position.X));
    }

    private void Run(RigConstraint constraint)
    {
        _body.Children.Add(new SceneObject("rule") { Components = { constraint } });
        _world.Scenes.Create("test").Add(_body);
        _world.RunFrame(0.02f);
    }
}
