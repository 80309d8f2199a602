/*
 * Checks hanging bridges from all sides: the surface that wheels roll on, how it gives way, how
 * trains break it, and what happens with harmful numbers or a missing end. Build places two ends
 * and a creator between them, which then makes planks, colliders and ropes. Most tests feel for
 * the surface with rays from above and compare it with the boxes of what is drawn. Settings must
 * be made in the callback of Build, before the creator enters the scene.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Tests;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Ropes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Scenery;

public sealed class HangingBridgeTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>However planks differ, and wherever the bridge leads to.</summary>
    [Theory]
    [InlineData(0f, false)]
    [InlineData(-140f, true)]
    public void WheelsRollFromEndToEndWithoutAStep(float turn, bool isThick)
    {
        // The far end lies 24 away and 3 higher. Turning it by -140 degrees shows whether anything
        // relies on the bridge running along Z.
        Vector3 way = new Vector3(0f, 3f, 24f).TurnAboutUp(turn);
        HangingBridgeCreator bridge = Build(way, built =>
        {
            built.HangAmount = 0.1f;
            built.CreatedMeshParams.UseThickColliders = isThick;
        });

        // Both begin at 0, the height of the first end, so the first ray also checks that there is
        // no step onto the bridge.
        float before = 0f, lowest = 0f;
        // Steps of 0.0005 over some 24 units are about 12 millimetres if a unit is a metre, fine
        // enough to find gaps between planks. The very ends are left out.
        for (float share = 0.001f; share < 0.999f; share += 0.0005f)
        {
            Vector3 above = way * share + Vector3.UnitY * 20f;
            Assert.True(_game.World.Physics.RayCast(above, -Vector3.UnitY, 40f, out RayHit hit), $"There is a hole at {share:P1}.");
            // Each height is compared with the one before, not with a curve, so the bridge may sag
            // but not jump by more than 0.02.
            Assert.Equal(before, hit.Point.Y, 0.02f);
            (before, lowest) = (hit.Point.Y, MathF.Min(lowest, hit.Point.Y));
        }

        Assert.Equal(way.Y, before, 0.03f);
        Assert.InRange(lowest, -0.8f, -0.5f);

        // The planks are where the wheels are, with ropes below them and at their sides.
        Bounds planks = bridge.Object.FindChild("Planks")!.Get<MeshRenderer>()!.WorldBounds;
        Assert.Equal(lowest, planks.Min.Y, 0.4f);
        Assert.Equal(4, bridge.Object.GetAllInChildren<LineRenderer>().Count);
        Assert.Empty(_game.Errors);
    }

    /// <summary>A wheel that stands in the middle sinks as deep as it is meant to, takes all that is seen along, and leaves it as it was.</summary>
    [Fact]
    public void BridgesGiveWayUnderWheelsAndComeBack()
    {
        HangingBridgeCreator bridge = Build(new Vector3(0f, 0f, 12f), static built => (built.HangAmount, built.GiveAmount) = (0f, 0.4f));
        // A ray that misses gives NaN, which equals no expected height and so fails the check.
        float Measure() => _game.World.Physics.RayCast(new Vector3(0f, 5f, 6f), -Vector3.UnitY, 10f, out RayHit hit) ? hit.Point.Y : float.NaN;
        Bounds MeasurePlanks() => bridge.Object.FindChild("Planks")!.Get<MeshRenderer>()!.WorldBounds;
        Bounds before = MeasurePlanks();
        // The wheel is a trigger and pushes nothing itself. The bridge learns of it only through
        // the calls in Stand.
        SceneObject wheel = _game.Scene.Add(new SceneObject("wheel") { Components = { new SphereCollider { IsTrigger = true } }, Transform = { LocalPosition = new Vector3(0f, 0f, 6f) } });

        // Lets the bridge settle first. After that, standing on it must not allocate in any
        // further frame.
        for (int i = 0; i < 120; i++) Stand();
        Steady.AllocatesNothing(Stand);

        // Looks up the collider under the wheel each time, reports the contact to its listener and
        // runs a frame. The report has to be repeated, because a bridge that hears nothing more
        // rises again.
        void Stand()
        {
            Assert.True(_game.World.Physics.RayCast(new Vector3(0f, 5f, 6f), -Vector3.UnitY, 10f, out RayHit hit));
            hit.Collider.Object.Get<IWheelListener>()!.OnWheelStayed(hit.Collider, wheel.Get<Collider>()!);
            _game.RunFrames();
        }

        // With a GiveAmount of 0.4 the middle comes to rest 0.2 lower, and the drawn planks must
        // sink by just as much as the surface.
        Assert.Equal(-0.2f, Measure(), 0.05f);
        Assert.Equal(before.Min.Y - 0.2f, MeasurePlanks().Min.Y, 0.05f);
        // Nobody reports the wheel any longer, although it is still there, so within 3 seconds
        // everything has to return to its old height.
        _game.RunSeconds(3f);
        Assert.Equal(0f, Measure(), 0.002f);
        Assert.Equal(before.Min.Y, MeasurePlanks().Min.Y, 0.002f);
    }

    [Fact]
    public void TrainsBreakThePlanksThatTheyHit()
    {
        LevelController level = _game.Add(new LevelController());
        HangingBridgeCreator bridge = Build(new Vector3(0f, 0f, 10f), static built => built.CreatedMeshParams.IsTrainDestroyableBridge = true);
        // A bridge that trains can destroy has a renderer for each plank, as children of the
        // bridge, so they can be followed one by one.
        SceneObject[] planks = [.. bridge.Object.Children.Where(static part => part.Get<MeshRenderer>() is not null)];
        Vector3[] places = [.. planks.Select(static plank => plank.Transform.Position)];

        // The engine is a box of 3 units around Z = -1 and ends at 0.5. It touches only the
        // beginning of the bridge, which runs to Z = 10. It stands there for a second and is then
        // taken away.
        SceneObject Roll(int layer)
        {
            var engine = new SceneObject("engine")
            {
                Layer = layer,
                Components = { new BoxCollider { Size = new Vector3(3f, 3f, 3f) }, new RigidBody { IsKinematic = true } },
                Transform = { LocalPosition = new Vector3(0f, places[0].Y, -1f) },
            };
            _game.Scene.Add(engine);
            _game.RunSeconds(1f);
            engine.Destroy();
            return engine;
        }

        // The same box on another layer must not move a single plank.
        Roll(Layers.PhysicsObjects);
        Assert.Equal(places, planks.Select(static plank => plank.Transform.Position));

        // What was hit leans on the engine as long as that stands there, and then falls.
        Roll(Layers.Trains);
        _game.RunUntil(() => planks[0].Transform.Position.Y < places[0].Y - 3f, mostSeconds: 10f);
        // The last plank is far from the engine, so it has to stay exactly where it was.
        Assert.Equal(places[^1], planks[^1].Transform.Position);

        // Back at a checkpoint the rider finds the bridge whole.
        level.SetReplayCheckpoint();
        _game.RunSeconds(0.5f);
        Assert.True(Vector3.Distance(places[0], planks[0].Transform.Position) < 0.01f);
    }

    /// <summary>
    /// Each entry spoils the settings in its own way before the bridge is built. The text only
    /// serves to name the case in a message.
    /// </summary>
    public static TheoryData<string, Action<HangingBridgeCreator>> HarmfulNumbers => new()
    {
        { "planks without size", static bridge => bridge.CreatedMeshParams.PlankWidth = bridge.CreatedMeshParams.PlankLength = Vector2.Zero },
        { "no numbers", static bridge => (bridge.HangAmount, bridge.RopeParams.PoleHeight) = (float.NaN, float.NaN) },
        { "gaps below nothing", static bridge => bridge.CreatedMeshParams.PlankGap = new Vector2(-5f, -1f) },
    };

    [Theory]
    [MemberData(nameof(HarmfulNumbers))]
    public void HarmfulNumbersAreMendedAndNamed(string name, Action<HangingBridgeCreator> spoil)
    {
        // A length of 900 makes the number of planks matter: planks of almost no size, or gaps
        // below nothing, would need corners without end. The limit of 100,000 catches that.
        HangingBridgeCreator bridge = Build(new Vector3(0f, 0f, 900f), spoil);
        Assert.Contains("numbers", Assert.Single(_game.Errors));
        int corners = bridge.Object.GetAllInChildren<MeshRenderer>().Sum(static part => part.Mesh!.Vertices.Count);
        Assert.True(corners is > 0 and < 100_000, $"A bridge with {name} has {corners} corners.");
        // Ropes are included here, as a NaN in the height of the poles would spread into their
        // boxes.
        Assert.All(bridge.Object.GetAllInChildren<Drawable>(), static part => Assert.True(float.IsFinite(part.WorldBounds.Size.Length())));
    }

    [Fact]
    public void WhatPeopleHaveBuiltStays()
    {
        var own = new SceneObject("a bridge made by hand");
        HangingBridgeCreator bridge = Build(new Vector3(0f, 0f, 10f), built => built.CreateFromPrefab = true, own);
        // With CreateFromPrefab set, the child that was there has to remain the only one.
        Assert.Equal([own], bridge.Object.Children);

        // A missing end is an error, not an endless wait.
        bridge.CreateFromPrefab = false;
        bridge.EndTransform = null;
        bridge.Create();
        Assert.True(bridge.IsCreated);
        // The one error stems from the missing end, which also shows that keeping the handmade
        // bridge raised none.
        Assert.Single(_game.Errors);
    }

    private HangingBridgeCreator Build(Vector3 way, Action<HangingBridgeCreator> set, SceneObject? child = null)
    {
        var end = new SceneObject("end") { Transform = { LocalPosition = way } };
        SceneObject start = _game.Scene.Add(new SceneObject("start"));
        _game.Scene.Add(end);
        var bridge = new HangingBridgeCreator { CreateFromPrefab = false, StartTransform = start.Transform, EndTransform = end.Transform };
        set(bridge);
        // The bridge stands away from both ends on purpose of the checks: its parts have to follow
        // the two transforms and not its own place.
        var thing = new SceneObject("bridge") { Components = { bridge }, Transform = { LocalPosition = new Vector3(0f, 1f, 2f) } };
        if (child is not null) thing.Children.Add(child);
        _game.Scene.Add(thing);
        return bridge;
    }
}
