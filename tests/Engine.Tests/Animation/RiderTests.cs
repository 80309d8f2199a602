using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Animation.Rigs;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Animation;

/// <summary>A rider whose back moves by clips while the hands hold on to a handlebar.</summary>
public sealed class RiderTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly SceneObject _rider;
    private readonly SceneObject _bar = new("bar");
    private readonly Transform _hand;
    private readonly Animator _animator = new();

    public RiderTests()
    {
        Model model = _world.Assets.Load<Model>("models/rider_man.glb");
        _rider = model.Template.Create();
        _hand = _rider.FindBelow("R.Hand")!.Transform;
        _bar.Transform.LocalPosition = _hand.Position;
        _bar.Components.Add(new ReachConstraint { Tip = _hand, Target = _bar.Transform });
        _rider.Children.Add(_bar);

        var lean = new AnimationState { BlendBy = "Lean" };
        foreach ((float at, string clip) in new[] { (-1f, "back"), (0f, "stand"), (1f, "forward") })
            lean.Blend.Add(new BlendPoint(at, model.Clips.First(each => each.Name == clip)));

        _animator.Machine = new StateMachine { States = { ["Ride"] = lean } };
        _rider.Components.Add(_animator);
        _rider.Components.Add(new RigBuilder());
        _world.Scenes.Create("test").Add(_rider);
        _world.RunFrame(0.02f);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void LeaningMovesTheHipsEvenlyWhileTheHandStaysOnTheBar()
    {
        Transform hips = _rider.FindBelow("Spine")!.Transform;
        var places = new List<float>();
        foreach (float lean in new[] { -1f, -0.5f, 0f, 1f })
        {
            _animator.SetFloat("Lean", lean);
            _bar.Transform.LocalPosition += new Vector3(0.01f, 0.02f, 0f);
            _world.RunFrame(0.02f);
            places.Add(hips.Position.Z);
            AssertHolds();
        }

        Assert.True(places[0] < places[2] && places[2] < places[3]);
        Assert.Equal((places[0] + places[2]) / 2f, places[1], 1e-4f);
    }

    [Fact]
    public void AnotherBodyKeepsTheLengthsOfItsOwnBones()
    {
        var root = new ModelNode("tall");
        root.Add(new ModelNode("L.Shin") { Position = new Vector3(0f, 0.6f, 0f) });
        _animator.Skeleton = new Model(_world.Assets, "tall.glb", root, []);
        _world.RunFrame(0.02f);
        Assert.Equal(0.6f, _rider.FindBelow("L.Shin")!.Transform.LocalPosition.Length(), 1e-4f);
        AssertHolds();
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        _animator.SetFloat("Lean", 0.3f);
        Steady.AllocatesNothing(() => _world.RunFrame(0.02f));
    }

    private void AssertHolds()
    {
        Vector3 bar = _bar.Transform.Position;
        Assert.True(Vector3.Distance(_hand.Position, bar) < 1e-3f, $"The hand is at {_hand.Position}, the bar at {bar}.");
    }
}
