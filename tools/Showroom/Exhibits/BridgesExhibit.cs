/*
 * Hangs rope bridges over a gap in the land, sends a train engine onto one of them, and strings
 * ropes between posts. Each step first calls Open with a look, which closes the old stage and
 * grows a new one, and then adds its own things and aims the view. Hang builds the bridge for the
 * two bridge kinds, while each caller sets the details through a callback. As _stage is replaced
 * at every step, nothing may keep a reference to an earlier one.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Ropes;
using Korvalo.Game.Shell;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Rope bridges and ropes, as levels hang them between two places.</summary>
public sealed class BridgesExhibit : Exhibit
{
    /// <summary>
    /// Width of the opening along z. The ground, the bridge's far end, the bike and the view all
    /// derive from it.
    /// </summary>
    private const float Gap = 16f;

    private Host _host = null!;
    private LandStage? _stage;

    public override string Description => "Rope bridges that levels hang between two places, one that a train breaks, and ropes.";

    public override void Open(Host host)
    {
        _host = host;
        var game = new GameData { RampDataPrefab = host.World.Assets.Load<Template>("templates/ramps.json") };
        host.World.Scenes.Create("game").Add(new SceneObject("game") { Components = { game } });
        Step("mountain", () => ShowBridge(LandLooks.Mountain, hasVerticals: true));
        Step("canyon", () => ShowBridge(LandLooks.Canyon, hasVerticals: false));
        Step("train", ShowTrain);
        Step("ropes", ShowRopes);
        Steps[0].Act();
    }

    private void ShowBridge(LandLook look, bool hasVerticals)
    {
        Open(look);
        Hang(bridge => (bridge.HangAmount, bridge.RopeParams.CreateVerticalSideRopes, bridge.RopeParams.VerticalSideRopeDistance) = (0.08f, hasVerticals, 1.5f));
        // The bike stands at z = 8, the middle of the gap, and 0.92 below the edges because the
        // bridge sags there.
        _stage!.Ride(new Vector3(0f, -0.92f, Gap / 2f), 0f, "stand", "ember", "man");
        _stage.LookAtBike(new Vector3(0f, -0.6f, Gap / 2f), away: 19f, up: 3.4f, ahead: 0f, high: 0.6f);
    }

    private void ShowTrain()
    {
        Open(LandLooks.Canyon);
        // Without any hang the deck starts out level, and the flag marks it as one a train can
        // break.
        Hang(static bridge => (bridge.HangAmount, bridge.CreatedMeshParams.IsTrainDestroyableBridge) = (0f, true));
        // The engine is kinematic, so its speed of 6 along z isn't changed by what it hits. Its
        // box is 5 long and centred at z = -4, so the front starts at -1.5, shortly before the
        // bridge.
        _stage!.Add(new SceneObject("engine")
        {
            Layer = Layers.Trains,
            Components =
            {
                new MeshRenderer { Mesh = Shapes.Box(new Vector3(2.4f, 2.4f, 5f)), Material = new Material { Colour = Colour.FromHex("#24305E") } },
                new BoxCollider { Size = new Vector3(2.4f, 2.4f, 5f) },
                new RigidBody { IsKinematic = true, Velocity = new Vector3(0f, 0f, 6f) },
            },
            Transform = { LocalPosition = new Vector3(0f, 0.6f, -4f) },
        });
        _stage.LookAtBike(new Vector3(0f, 0f, Gap / 2f), away: 19f, up: 5f, ahead: 0f, high: 0f);
    }

    private void ShowRopes()
    {
        Open(LandLooks.Mountain);
        var ropes = new RopeGenerator { Width = 0.08f };
        SceneObject? before = null;
        for (int i = 0; i < 5; i++)
        {
            SceneObject tie = _stage!.Add(new SceneObject("tie") { Transform = { LocalPosition = new Vector3(-1.6f, 2.6f, i * 4f - 10f) } });
            _stage.Put("lamp_mast", new Vector3(-1.6f, 0f, i * 4f - 10f));
            // The first tie has none before it, so five ties give four ropes. Their sag grows with
            // i: 0.25, 0.5, 0.75 and 1.
            if (before is not null) ropes.Connections.Add(new RopeGenerator.RopeConnection { Start = before.Transform, End = tie.Transform, Sag = i * 0.25f });
            before = tie;
        }

        _stage!.Add(new SceneObject("ropes") { Components = { ropes } });
        _stage.LookAtBike(new Vector3(0f, 0f, -3f), away: 16f, up: 3f, ahead: 0f, high: 1.6f);
    }

    private void Open(LandLook look)
    {
        _stage?.Close();
        _stage = new LandStage(_host.World, look);
        // Points are pairs of z and height. The first piece ends at z = 0 and the second begins at
        // Gap, which leaves the opening for the bridge.
        _stage.Grow([[(-60f, 0.4f), (-14f, 0f), (0f, 0f)], [(Gap, 0f), (Gap + 12f, 0f), (80f, 0.4f)]]);
    }

    private void Hang(Action<HangingBridgeCreator> set)
    {
        // Measured from the bridge, which itself starts at z = -0.2. The end thus lies at 16.2,
        // and the bridge reaches 0.2 over the ground on both sides.
        var end = new SceneObject("end") { Transform = { LocalPosition = new Vector3(0f, 0f, Gap + 0.4f) } };
        var bridge = new HangingBridgeCreator { CreateFromPrefab = false, EndTransform = end.Transform };
        var thing = new SceneObject("bridge") { Components = { bridge }, Children = { end }, Transform = { LocalPosition = new Vector3(0f, 0f, -0.2f) } };
        set(bridge);
        // Comes after the callback, so that the bridge enters the stage with its settings already
        // made.
        _stage!.Add(thing);
    }
}
