/*
 * Lays out a course of falling, rolling and swinging things along the Z axis and sends a bike over
 * it by itself. Open registers one step per land and builds the mountain one; a step runs Build,
 * which clears the last Yard and fills a new one. Things to ride over stand at X = 0, while things
 * to watch stand at negative X, behind the path. The two heavy balls have their bodies held by
 * tripwires across the path, so they are timed by the bike and not by a clock.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A bike rides past everything that falls, rolls, tips and swings.</summary>
public sealed class PhysicsYardExhibit : Exhibit
{
    private const float TrackEnd = 58f;
    /// <summary>
    /// The path is 3.2 wide and ends at X = -1.6, so -3.4 keeps the moving props off the bike's
    /// line.
    /// </summary>
    private const float BehindTrack = -3.4f;

    private Host _host = null!;
    private Yard _yard = null!;
    private LandLook _look = LandLooks.Mountain;

    public override string Description =>
        "A bike by itself over ramp and see-saw, past boxes, barrels, a wrecking ball and a hanging bridge.";

    public override void Open(Host host)
    {
        _host = host;
        Step("mountain", () => Build(LandLooks.Mountain));
        Step("canyon", () => Build(LandLooks.Canyon));
        Step("snow", () => Build(LandLooks.Snow));
        Step("city", () => Build(LandLooks.City));
        Build(LandLooks.Mountain);
    }

    private void Build(LandLook look)
    {
        // Set before AddPlants, which reads it to choose its models.
        _look = look;
        // On the first call there is no yard yet, hence the null check; later calls empty the old
        // one so that two lands don't stand in one world.
        _yard?.Clear();
        _yard = new Yard(_host.World, look);

        AddGround();
        AddPlants();
        AddRamp(9f);
        AddSeeSaw(27f);
        AddStairs(42f);
        AddPyramid(new Vector3(BehindTrack, 0f, 16f));
        AddWreckingBall(new Vector3(BehindTrack, 0f, 12f));
        AddHangingBridge(new Vector3(BehindTrack - 1.6f, 2.3f, 23f));
        AddBowlingAlley(new Vector3(BehindTrack - 0.4f, 0f, 34f));
        _yard.AddEye(new Vector3(12.5f, 3.6f, 3f), 34f);
        _yard.AddBike(new Vector3(0f, 0.8f, 0f), new YardRider { TrackEnd = TrackEnd });
    }

    private void AddGround()
    {
        // Centred half its height down, so its top lies at Y = 0. With TrackEnd + 40 = 98 of
        // length around Z = 29 it runs from -20 to 78, which leaves 20 of spare path at both ends.
        _yard.AddBox("ground", new Vector3(0f, -0.5f, TrackEnd / 2f), new Vector3(3.2f, 1f, TrackEnd + 40f), "path");
        // Wider than the path by 0.2 on both sides and 0.02 lower, so it shows as a rim and the
        // two tops don't flicker in one plane.
        _yard.AddShape("edge", new Vector3(0f, -0.52f, TrackEnd / 2f), Shapes.Box(new Vector3(3.6f, 1f, TrackEnd + 40f)), "edge");
        SceneObject meadow = _yard.AddShape("meadow", new Vector3(0f, -0.06f, TrackEnd / 2f), CreateMeadow(), "turf");
        // The collider's top is level with the mesh, and its 160 by 200 must match columns and
        // rows times cell in CreateMeadow.
        meadow.Components.Add(new BoxCollider { Centre = new Vector3(0f, -0.5f, 0f), Size = new Vector3(160f, 1f, 200f) });
    }

    /// <summary>Small squares, since simple quality lights only the corners.</summary>
    private static Mesh CreateMeadow()
    {
        const int columns = 32, rows = 40;
        const float cell = 5f;
        var mesh = new Mesh("meadow");
        // Runs to rows inclusive, since 40 squares need 41 lines of corners. Both counts are even,
        // so the whole-number halves put the middle corner exactly at the origin.
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                mesh.Vertices.Add(new Vector3((column - columns / 2) * cell, 0f, (row - rows / 2) * cell));
            }
        }

        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                // Corners are stored row by row, 33 to a row, so b lies one row further than a.
                // Row 1, column 2 gives a = 35 and b = 68, and the triangles 35, 68, 69 and 35,
                // 69, 36. Both turn the same way round, which keeps their normals on one side.
                int a = row * (columns + 1) + column, b = a + columns + 1;
                mesh.Triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        }

        mesh.RecalculateNormals();
        mesh.Apply();
        return mesh;
    }

    private void AddPlants()
    {
        // The order decides the mix, as models are taken in turn: with pine_snow listed twice, 31
        // of the 46 plants in snow are pines. Any look not named here gets the last list.
        string[] models = _look == LandLooks.Canyon ? ["cactus", "rock_tooth", "rock_slab", "bush"]
            : _look == LandLooks.Snow ? ["pine_snow", "rock_boulder", "pine_snow"]
            : _look == LandLooks.City ? ["lamp_mast", "container", "barrier"]
            : ["pine", "broadleaf", "bush", "rock_boulder", "grass"];
        // The fixed seed gives the same layout at each build. One more draw inside the loop would
        // shift the values for the plants after it.
        var chance = new RandomSource(7);
        for (int i = 0; i < 46; i++)
        {
            // The power crowds plants towards the path: a fraction of 0.5 becomes 0.41 and gives
            // about 17.6 instead of 20.
            float away = 7f + 26f * MathF.Pow(chance.Fraction(), 1.3f);
            SceneObject plant = _yard.Instantiate(models[i % models.Length], new Vector3(-away, -0.06f, chance.Between(-18f, TrackEnd + 18f)));
            plant.Transform.Rotation = Rotations.FromEuler(new Vector3(0f, chance.Between(0f, 360f), 0f));
            plant.Transform.LocalScale = new Vector3(chance.Between(0.9f, 1.5f));
            foreach (MeshRenderer part in plant.GetAllInChildren<MeshRenderer>()) part.Mesh = _yard.Colours.Paint(part.Mesh);
        }
    }

    private void AddRamp(float z)
    {
        AddColliders(_yard.Instantiate("ramp", new Vector3(0f, 0f, z)), isConvex: false);
    }

    private void AddSeeSaw(float z)
    {
        const float height = 0.55f, length = 5f;
        // The angle at which an end of the plank comes down to the ground: asin(0.55 / 2.5) is
        // about 12.7 degrees. The hinge below is limited to it both ways.
        float tilt = MathF.Asin(height / (length / 2f)) * Rotations.ToDegrees;
        // Ends at 0.45 while the plank's underside lies at 0.55, so the plank can tip without
        // rubbing on it.
        _yard.AddShape("trestle", new Vector3(0f, height / 2f - 0.05f, z), Shapes.Box(new Vector3(0.5f, height - 0.1f, 0.3f)), "wood_dark");
        SceneObject plank = _yard.AddBox("see-saw", new Vector3(0f, height + 0.05f, z), new Vector3(1.6f, 0.1f, length), "wood");
        plank.SetLayerOfAll(Layers.PhysicsObjects);
        // The weight lies a little towards the side the bike comes from, so the near end rests on
        // the ground and can be ridden onto.
        plank.Components.Add(new RigidBody { Mass = 90f, AngularDrag = 1f, CentreOfMass = new Vector3(0f, 0f, -0.3f) });
        plank.Components.Add(new HingeJoint { HasLimits = true, LowestAngle = -tilt, HighestAngle = tilt });
    }

    private void AddStairs(float z)
    {
        for (int i = 0; i < 4; i++)
        {
            // Fronts move on by 1.35 a step and backs by 0.45, so the bike climbs treads to 0.8
            // and then drops off the far end.
            _yard.AddBox("step", new Vector3(0f, 0.1f + i * 0.2f, z + i * 0.9f), new Vector3(2.4f, 0.2f, 5.4f - i * 0.9f), "wood");
        }
    }

    private void AddPyramid(Vector3 place)
    {
        for (int row = 0; row < 4; row++)
        {
            // A row has one prop fewer than the row below and starts half a prop further on, so
            // props rest across the joints. The four rows make ten: eight crates and two barrels.
            for (int i = 0; i < 4 - row; i++)
            {
                string model = (row + i) % 3 == 1 ? "barrel" : "crate";
                AddProp(model, place + new Vector3(0f, row * 0.905f, (i + row * 0.5f) * 0.98f), model == "crate" ? 25f : 15f);
            }
        }
    }

    /// <summary>A ball on a chain of links, drawn back and let go.</summary>
    private void AddWreckingBall(Vector3 place)
    {
        const int links = 8;
        const float linkLength = 0.42f;
        Vector3 top = place + new Vector3(0f, 4.4f, 1.6f);
        _yard.AddBox("gallows", top + new Vector3(0f, 0.1f, 0f), new Vector3(0.2f, 0.2f, 1.4f), "ink");

        RigidBody? above = null;
        // Points down and back towards the start of the track, one link long. Let go, the chain
        // swings forward into the pyramid.
        Vector3 step = new Vector3(0f, -0.35f, -1f).ToDirection() * linkLength;
        for (int i = 0; i < links; i++)
        {
            var link = new RigidBody { Mass = 6f, AngularDrag = 0.2f };
            // Centred half a link along and drawn at 94 percent of its length, so neighbours leave
            // a gap between their boxes.
            SceneObject thing = _yard.AddBox("link", top + step * (i + 0.5f), new Vector3(0.06f, 0.06f, linkLength * 0.94f), "steel");
            thing.Transform.Rotation = Rotations.Look(step);
            // Look turns local Z along the chain, which makes minus half a link the upper end. The
            // first link has none above it and hangs from the world.
            Hang(thing, link, above, new Vector3(0f, 0f, -linkLength / 2f));
            above = link;
        }

        // The centre is nine link lengths from the top, 3.78 in all. Hanging straight down it
        // would be at 0.62, which leaves 0.2 under a radius of 0.42.
        SceneObject ball = _yard.AddShape("wrecking ball", top + step * (links + 1f), Shapes.Ball(0.42f), "signal");
        ball.Transform.Rotation = Rotations.Look(step);
        ball.Components.Add(new SphereCollider { Radius = 0.42f });
        var weight = new RigidBody { Mass = 250f, AngularDrag = 0.2f };
        Hang(ball, weight, above, new Vector3(0f, 0f, -linkLength));
        AddTripwire(weight, place.Z - 5f);
    }

    /// <summary>Holds a body until the bike comes by.</summary>
    private void AddTripwire(RigidBody held, float z)
    {
        // Spans the height from 0 to 3 at X = 0, where the bike passes. The body should already be
        // on its object, as both callers see to.
        var trigger = new BoxCollider { IsTrigger = true, Size = new Vector3(2f, 3f, 0.5f) };
        var wire = new SceneObject("tripwire") { Components = { trigger, new LetGo { Held = held } } };
        wire.Transform.Position = new Vector3(0f, 1.5f, z);
        _yard.Scene.Add(wire);
    }

    /// <summary>Planks that hold on to each other and sag between two posts.</summary>
    private void AddHangingBridge(Vector3 start)
    {
        const int planks = 14;
        const float width = 0.42f, sag = 0.5f;
        float span = planks * width * 0.97f;
        // A parabola that is 0 at both ends and lowest in the middle: a share of 0.25 hangs 0.375
        // down, a share of 0.5 the full 0.5.
        Vector3 PointAt(float share) => start + new Vector3(0f, -sag * (1f - MathF.Pow(2f * share - 1f, 2f)), span * share);

        RigidBody? before = null;
        for (int i = 0; i < planks; i++)
        {
            // Neighbouring planks share a point of the curve, so the hinge of one meets the end of
            // the one before.
            Vector3 from = PointAt((float)i / planks), way = PointAt((i + 1f) / planks) - from;
            var body = new RigidBody { Mass = 8f, AngularDrag = 1f, LinearDrag = 0.3f };
            SceneObject plank = _yard.AddBox("plank", from + way / 2f, new Vector3(1.1f, 0.07f, way.Length() * 0.94f), "wood");
            plank.Transform.Rotation = Rotations.Look(way);
            Hang(plank, body, before, new Vector3(0f, 0f, -way.Length() / 2f));
            // The last plank gets a second hinge, tied to the world at its far end; without it the
            // bridge would hang from its first post alone.
            if (i == planks - 1) plank.Components.Add(new HingeJoint { Anchor = new Vector3(0f, 0f, way.Length() / 2f) });
            before = body;
        }

        foreach (float z in (ReadOnlySpan<float>)[-0.22f, span + 0.22f])
        {
            _yard.AddBox("post", new Vector3(start.X, start.Y / 2f, start.Z + z), new Vector3(1.2f, start.Y + 0.06f, 0.38f), "wood_dark");
        }

        AddProp("barrel", PointAt(0.4f) + new Vector3(0f, 0.1f, 0f), 15f);
        AddProp("crate", PointAt(0.65f) + new Vector3(0f, 0.15f, 0f), 20f);
    }

    private void AddBowlingAlley(Vector3 place)
    {
        SceneObject slope = _yard.AddBox("slope", place + new Vector3(0f, 0.9f, 0f), new Vector3(1.4f, 0.1f, 6f), "wood");
        slope.Transform.Rotation = Rotations.FromEuler(new Vector3(17f, 0f, 0f));
        // Starts about 0.2 above the raised near end of the slope, so it drops on and rolls
        // towards the cones.
        SceneObject ball = _yard.AddShape("ball", place + new Vector3(0f, 2.3f, -2.4f), Shapes.Ball(0.4f), "neon_2");
        ball.Components.Add(new SphereCollider { Radius = 0.4f });
        var weight = new RigidBody { Mass = 60f };
        ball.Components.Add(weight);
        AddTripwire(weight, place.Z - 5f);
        // Two rows of three, by remainder and whole-number division: cone 4 stands in the middle
        // of the second row, at 6.6.
        for (int i = 0; i < 6; i++) AddProp("cone", place + new Vector3((i % 3 - 1) * 0.45f, 0f, 6f + i / 3 * 0.6f), 2f);
    }

    /// <summary>Ties a thing to the one before it, or to the world, so that it can swing along the track.</summary>
    private static void Hang(SceneObject thing, RigidBody body, RigidBody? from, Vector3 anchor)
    {
        // Body first, then the hinge that ties it, so the joint goes onto an object that already
        // has one.
        thing.Components.Add(body);
        thing.Components.Add(new HingeJoint { Anchor = anchor, ConnectedBody = from });
    }

    private void AddProp(string model, Vector3 place, float mass)
    {
        SceneObject prop = _yard.Instantiate(model, place);
        prop.SetLayerOfAll(Layers.PhysicsObjects);
        AddColliders(prop, isConvex: true);
        prop.Components.Add(new RigidBody { Mass = mass });
    }

    private static void AddColliders(SceneObject thing, bool isConvex)
    {
        foreach (MeshRenderer part in thing.GetAllInChildren<MeshRenderer>())
        {
            // Put on the object of the part itself, so the shape follows that part's pose. Props
            // that move ask for convex shapes; the ramp has no body and keeps its true surface.
            part.Object.Components.Add(new MeshCollider { Mesh = part.Mesh, IsConvex = isConvex });
        }
    }
}
