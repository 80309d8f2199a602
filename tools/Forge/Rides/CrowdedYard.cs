/*
 * Times the physics step in a yard crowded with two bikes and a hundred props that are pushed anew
 * before every step. The constructor fills the yard; Measure then runs warm-up steps, whose times
 * it drops, and measured ones through the same private Step. Bikes and props carry their state
 * from one step to the next.
 */
using System.Diagnostics;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>A bike, a ghost and a hundred props that never come to rest: the most that a physics step has to bear.</summary>
public sealed class CrowdedYard : IDisposable
{
    private const int PropCount = 100;
    private const int WarmUpSteps = 500;
    private const int Steps = 1000;

    private readonly TrialYard _yard = new(GroundKind.Mesh);
    private readonly List<RigidBody> _props = [];

    public CrowdedYard()
    {
        _yard.Build(TrackProfile.From(-20f, 0f).Straight(2000f));
        _yard.AddBox(new Vector3(60f, -0.5f, 0f), new Vector3(100f, 1f, 100f));
        AddBike(Layers.Bike, 0f);
        AddBike(Layers.GhostBikes, 5f);
        for (int i = 0; i < PropCount; i++) AddProp(i);
    }

    /// <summary>Milliseconds that a step takes in the middle and at worst but for one in a hundred, and bytes that it allocates.</summary>
    public (double Median, double Slow, long Bytes) Measure()
    {
        for (int i = 0; i < WarmUpSteps; i++) Step(i);

        // Made before the first reading, so that the array itself isn't counted. The pushes are in
        // the count of bytes, though not in the times.
        var times = new double[Steps];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Steps; i++) times[i] = Step(i);
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Array.Sort(times);
        // Once sorted, index 500 of 1000 is the middle, and index 990 leaves nine slower steps
        // above it.
        return (times[Steps / 2], times[Steps * 99 / 100], allocated / Steps);
    }

    public void Dispose() => _yard.Dispose();

    private double Step(int index)
    {
        PhysicsWorld physics = _yard.World.Physics;
        foreach (RigidBody prop in _props)
        {
            // The mass shifts the phase, so props of different mass sway out of step; every 50th
            // step also pushes them upwards.
            var push = new Vector3(MathF.Sin(index * 0.05f + prop.Mass), index % 50 == 0 ? 1f : 0f, MathF.Cos(index * 0.05f));
            prop.AddForce(push * 6f, ForceMode.Acceleration);
        }

        long start = Stopwatch.GetTimestamp();
        physics.Step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private void AddBike(int layer, float z)
    {
        SceneObject bike = BikeTweaks.None.Create();
        bike.SetLayerOfAll(layer);
        bike.Transform.Position = new Vector3(0f, 0.8f, z);
        _yard.Scene.Add(bike);
    }

    private void AddProp(int index)
    {
        var body = new RigidBody { Mass = 20f + index % 7 };
        Collider shape = (index % 3) switch
        {
            0 => new BoxCollider { Size = new Vector3(0.8f) },
            1 => new SphereCollider { Radius = 0.4f },
            _ => new CapsuleCollider { Radius = 0.3f, Height = 1.2f },
        };
        var prop = new SceneObject("prop") { Layer = Layers.PhysicsObjects, Components = { body, shape } };
        // Ten across, five deep and two high, 1.4 m apart: index 73 lands at x 54.2, y 2.4, z 2.8.
        prop.Transform.Position = new Vector3(50f + index % 10 * 1.4f, 1f + index / 50 * 1.4f, index / 10 % 5 * 1.4f);
        _yard.Scene.Add(prop);
        _props.Add(body);
    }
}
