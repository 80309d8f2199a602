/*
 * Builds a canyon course in which a bike crosses a gorge on a ferry, rides a lift to a higher
 * floor and passes turning wheels and pumping pistons. Open places the stretches of ground end to
 * end along Z, with the two decks filling the gaps between them. AddPlatform is where ferry, lift
 * and wheels come together: it gives the platform its ends, tells the rider about decks that
 * travel, and keeps the platform for a reset. When the rider starts again, those kept platforms go
 * back to their start, so deck and bike agree.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Everything that moves by itself in a level, with a bike on it.</summary>
public sealed class PlatformsExhibit : Exhibit
{
    private const float Gorge = 14f;
    private const float DeckLength = 5f;
    private const float Upstairs = 4f;

    private readonly List<MovingPlatform> _platforms = [];
    /// <summary>
    /// Shared by the three stretches of ground, so their plants differ, and the order of the
    /// AddGround calls decides what grows where.
    /// </summary>
    private readonly RandomSource _chance = new(5);
    private Host _host = null!;
    private Yard _yard = null!;
    private FerryRider _rider = null!;

    public override string Description => "A bike takes the ferry over a gorge and the lift to the next floor, past wheels and pistons.";

    public override void Open(Host host)
    {
        _host = host;
        _yard = new Yard(host.World, LandLooks.Canyon);
        _yard.AddEye(new Vector3(14f, 3.4f, 0f), 36f);
        // The rider has to exist before AddFerry and AddLift, because AddPlatform writes into its
        // list of ferries.
        _yard.AddBike(new Vector3(0f, 0.8f, -4f), _rider = new FerryRider { TrackEnd = 58f }, followsHeight: true);
        AddGround(-14f, 8f, 0f);
        // The gorge runs from 8 to 22. The deck's middle starts at 10.5 and travels 14 - 5 = 9 to
        // 19.5, so its ends meet the rock on either side.
        AddFerry(8f + DeckLength / 2f, Gorge - DeckLength);
        AddGround(8f + Gorge, 34f, 0f);
        AddLift(34f + DeckLength / 2f);
        AddGround(34f + DeckLength, 64f, Upstairs);
        AddWheels(new Vector3(-3.5f, Upstairs + 1.9f, 45f));
        AddPistons(new Vector3(-3.2f, -0.9f, 24f));
        _yard.AddShape("floor of the gorge", new Vector3(-10f, -14f, 24f), Shapes.Box(new Vector3(160f, 1f, 200f)), "turf");
        // Covers ferry, lift and wheels; the pistons are not in the list and keep their rhythm.
        _rider.StartsAgain += () => _platforms.ForEach(static platform => platform.ResetToStart());
    }

    /// <summary>A path on the edge of a rock, with stones and plants behind it.</summary>
    private void AddGround(float from, float to, float height)
    {
        const float depth = 20f, width = 20f;
        float middle = (from + to) / 2f, length = to - from;
        // Its top lies exactly at height. The land beside it is 0.1 lower, and the rock below is
        // 0.3 smaller on each side, which leaves the land as an overhanging lip.
        _yard.AddBox("path", new Vector3(0f, height - 0.25f, middle), new Vector3(3f, 0.5f, length), "path");
        _yard.AddShape("land", new Vector3(-width / 2f, height - 0.4f, middle), Shapes.Box(new Vector3(width, 0.6f, length)), "turf");
        Mesh rock = Shapes.Box(new Vector3(width - 0.6f, depth, length - 0.6f));
        _yard.AddShape("rock", new Vector3(-width / 2f, height - 0.7f - depth / 2f, middle), rock, "cliff");

        string[] models = ["cactus", "rock_tooth", "bush", "rock_slab", "rock_boulder"];
        // The number follows the length: a stretch of 22 gives 15.4 and so 16 plants.
        for (int i = 0; i < length * 0.7f; i++)
        {
            // From 6.5 up to 18.5 away, inside the land's width of 20, and denser near the path
            // because of the power.
            float away = 6.5f + (width - 8f) * MathF.Pow(_chance.Fraction(), 1.5f);
            Vector3 place = new(-away, height - 0.1f, _chance.Between(from + 1f, to - 1f));
            SceneObject plant = _yard.Instantiate(models[i % models.Length], place);
            plant.Transform.Rotation = Rotations.FromEuler(new Vector3(0f, _chance.Between(0f, 360f), 0f));
            plant.Transform.LocalScale = new Vector3(_chance.Between(0.9f, 1.7f));
            foreach (MeshRenderer part in plant.GetAllInChildren<MeshRenderer>()) part.Mesh = _yard.Colours.Paint(part.Mesh);
        }
    }

    /// <summary>Sets off when the bike is aboard, and comes back for the next one.</summary>
    private void AddFerry(float z, float way)
    {
        SceneObject deck = AddDeck("ferry", new Vector3(0f, -0.15f, z), "lagoon");
        // ReverseAfterExiting brings the deck back once the bike has left, ready for another run.
        var platform = new MovingPlatform { TimePeriod = 3.5f, ShouldUsePhysics = true, ReverseAfterExiting = true };
        AddPlatform(deck, new Vector3(0f, 0f, way), platform);
    }

    private void AddLift(float z)
    {
        SceneObject deck = AddDeck("lift", new Vector3(0f, -0.15f, z), "sun_yellow");
        // A child of the deck, so the zone rises with it and stays around the bike for the whole
        // way up.
        deck.Children.Add(new SceneObject("zone")
        {
            Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(2.4f, 1f, DeckLength - 2f) }, new ParentBikeZone() },
            Transform = { LocalPosition = new Vector3(0f, 0.7f, 0f) },
        });
        // The deck's top starts at 0 and ends at Upstairs, level with the path that follows.
        AddPlatform(deck, new Vector3(0f, Upstairs, 0f), new MovingPlatform { TimePeriod = 3f });
    }

    private void AddWheels(Vector3 place)
    {
        for (int i = 0; i < 3; i++)
        {
            Vector3 axle = place + new Vector3(0f, 0f, i * 4f);
            _yard.AddShape("post", axle + new Vector3(-0.3f, -1f, 0f), Shapes.Box(new Vector3(0.2f, 2.2f, 0.2f)), "wood_dark");
            SceneObject wheel = _yard.AddShape("wheel", axle, Shapes.Ball(0.3f), "ink");
            for (int j = 0; j < 3; j++) AddBlade(wheel, j * 120f);
            // Without a way to travel this platform only turns. Wheels alternate in direction and
            // start a tenth of the period apart, so they don't move as one.
            AddPlatform(wheel, Vector3.Zero, new MovingPlatform
            {
                TimePeriod = 4f,
                StartImmediately = true,
                IsLooping = true,
                Offset01 = i * 0.1f,
                RotatingAxis = [i % 2 == 0 ? Vector3.UnitX : -Vector3.UnitX],
            });
        }
    }

    private void AddBlade(SceneObject wheel, float angle)
    {
        Quaternion turn = Rotations.FromEuler(new Vector3(angle, 0f, 0f));
        // The blade's middle is 0.85 out and the blade 1.4 long, so it reaches from 0.15 to 1.55
        // and its root hides in the hub of radius 0.3.
        Vector3 place = wheel.Transform.Position + Vector3.Transform(Vector3.UnitY * 0.85f, turn);
        SceneObject blade = _yard.AddShape("blade", place, Shapes.Box(new Vector3(0.12f, 1.4f, 0.4f)), "sun_yellow");
        blade.Transform.Rotation = turn;
        // Placed in the world first and then handed to the wheel with its pose kept; from there it
        // turns with the wheel.
        blade.MoveTo(wheel, keepWorldPose: true);
    }

    /// <summary>Each at another place of the same way.</summary>
    private void AddPistons(Vector3 place)
    {
        const int count = 6;
        Mesh box = Shapes.Box(new Vector3(1f, 2f, 1f));
        Transform[] pistons = [.. Enumerable.Range(0, count).Select(i =>
            _yard.AddShape("piston", place + new Vector3(0f, 0f, i * 1.3f), box, i % 2 == 0 ? "white" : "ink").Transform)];
        // One platform drives the six boxes. The three arrays belong together by index, and the
        // offsets of i / 6 spread the boxes over the period like a wave.
        var platform = new MovingPlatform
        {
            StartTransformArray = pistons,
            EndTransformArray = [.. pistons.Select(piston => AddMark(piston.Position + Vector3.UnitY * 1.6f))],
            OffsetArray = [.. Enumerable.Range(0, count).Select(static i => i / (float)count)],
            TimePeriod = 1.6f,
            StartImmediately = true,
            IsLooping = true,
            Easing = Easing.EaseInOutSine,
            EasingBackward = Easing.EaseInOutSine,
        };
        _yard.Scene.Add(new SceneObject("pistons") { Components = { platform } });
    }

    private SceneObject AddDeck(string name, Vector3 place, string paint)
    {
        SceneObject deck = _yard.AddBox(name, place, new Vector3(2.8f, 0.3f, DeckLength - 0.1f), paint);
        // Only 0.6 long and in the middle of the deck, so the bike has to be well aboard before it
        // touches the trigger.
        deck.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.9f, 0f), Size = new Vector3(2.4f, 1f, 0.6f) });
        return deck;
    }

    private void AddPlatform(SceneObject deck, Vector3 way, MovingPlatform platform)
    {
        platform.StartTransform = deck.Transform;
        // A zero way means that there is no end to travel to, and such a platform is also left out
        // of the rider's ferries.
        platform.EndTransform = way == Vector3.Zero ? null : AddMark(deck.Transform.Position + way);
        if (way != Vector3.Zero)
        {
            platform.Easing = platform.EasingBackward = Easing.EaseInOutSine;
            // The end is stored as a fixed position, worked out while the deck still stands at its
            // start; read later, the sum would move along with the deck.
            _rider.Ferries.Add((deck.Transform, deck.Transform.Position + way));
        }

        _platforms.Add(platform);
        deck.Components.Add(platform);
    }

    /// <summary>
    /// Stands in the scene by itself and not under the deck, or the goal would travel with what is
    /// heading for it.
    /// </summary>
    private Transform AddMark(Vector3 place) =>
        _yard.Scene.Add(new SceneObject("end") { Transform = { LocalPosition = place } }).Transform;
}
