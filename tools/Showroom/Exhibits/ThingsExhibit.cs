/*
 * Sets up one running scene in which a lift, a gun and a spawner act beside a bike. Open makes the
 * yard first, because the Add methods put their things into it, and then adds ground, things and
 * the bike. There are no steps: from then on the components do the work.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Spawners;
using Korvalo.Game.Levels.Things;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What acts by itself beside the way.</summary>
public sealed class ThingsExhibit : Exhibit
{
    private Host _host = null!;
    private Yard _yard = null!;

    public override string Description => "A bike is thrown up by a lift and races the shots of a turnip gun, while crates pass behind them.";

    public override void Open(Host host)
    {
        _host = host;
        _yard = new Yard(host.World, LandLooks.Mountain);
        _yard.AddEye(new Vector3(13f, 3.2f, 0f), 36f);
        _yard.AddBox("meadow", new Vector3(0f, -1f, 0f), new Vector3(300f, 2f, 300f), "field");
        // The meadow's top is at zero and this one's is at 0.01, just enough for the path to show.
        _yard.AddBox("path", new Vector3(0f, -0.99f, 0f), new Vector3(3.4f, 2f, 300f), "path");
        AddLift();
        AddGun(new Vector3(-3.2f, 0f, 12f));
        AddTraffic(new Vector3(-8f, 0.25f, -20f), 90f);
        // Starts over the middle of the lift, so it is inside the trigger from the beginning.
        _yard.AddBike(new Vector3(0f, 0.8f, 0f), new YardRider(), followsHeight: true);
    }

    private void AddLift()
    {
        // Just for the eye. What acts is the trigger ball below, whose radius of 1.5 is half the
        // width of this plate, so a change to one needs the other.
        _yard.AddShape("disc", new Vector3(0f, 0.01f, 0f), Shapes.Box(new Vector3(3f, 0.04f, 3f)), "sun_yellow");
        var lift = new Skylift { VelocityToBeAdded = 8f, TimeDelay = 0.2f };
        _yard.Scene.Add(new SceneObject("lift") { Components = { new SphereCollider { IsTrigger = true, Radius = 1.5f }, lift } });
    }

    /// <summary>Shoots at a fence along the way.</summary>
    private void AddGun(Vector3 place)
    {
        SceneObject gun = _host.World.Assets.Load<Template>("templates/props/turnip_gun.json").Instantiate(_yard.Scene);
        gun.Transform.Position = place;
        // Stands 11 metres ahead of the gun, across its line. The collider is 4 metres long on the
        // fence's own z, which the quarter turn lays along x. Its centre at 1 puts the foot of its
        // 2 metres on the ground.
        SceneObject fence = _yard.Instantiate("board_fence", place + new Vector3(0f, 0f, 11f));
        fence.Transform.Rotation = Rotations.About(Vector3.UnitY, 90f);
        fence.Components.Add(new BoxCollider { Centre = new Vector3(0f, 1f, 0f), Size = new Vector3(0.3f, 2f, 4f) });
    }

    /// <summary>
    /// Sends crates and barrels along a straight spline from z = -20 to 70. The belt is centred
    /// half a length on, and its top is at 0.25 - 0.13 + 0.12 = 0.24, just under the spline.
    /// </summary>
    private void AddTraffic(Vector3 start, float length)
    {
        var road = new SplineContainer { Splines = [new Spline { Knots = [new Knot(start), new Knot(start + Vector3.UnitZ * length)] }] };
        Template[] templates = [.. new[] { "crate", "barrel" }.Select(name => _host.World.Assets.Load<Template>($"models/{name}.glb"))];
        var spawner = new SplineObjectSpawner { Spline = road, ObjectPrefabs = templates, MoveSpeed = 6f, SpawnDistanceRange = new Vector2(3f, 7f), Prewarm = true };
        _yard.AddShape("belt", start + new Vector3(0f, -0.13f, length / 2f), Shapes.Box(new Vector3(1.4f, 0.24f, length)), "ink");
        _yard.Scene.Add(new SceneObject("road") { Components = { road } });
        _yard.Scene.Add(new SceneObject("traffic") { Components = { spawner } });
    }
}
