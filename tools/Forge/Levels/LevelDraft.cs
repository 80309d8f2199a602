using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels.Lands;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes.Sound;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels;

/// <summary>
/// A level while it is put together. Sections draw its ground and place things on it; then the land of its theme builds the ground
/// and what is around it. Bikes ride along z, in the plane x = 0; the camera looks from +x to -x.
/// </summary>
public sealed class LevelDraft
{
    /// <summary>Metres between a platform that takes bikes somewhere and the ground.</summary>
    public const float CarrierSpace = 0.05f;

    public const float CarrierWidth = 2.8f;

    /// <summary>Metres per second squared: what sinks faster leaves the bike behind in the air.</summary>
    private const float FastestSinking = 11f;

    private const float KillZoneHeight = 3f;

    /// <summary>Metres below an edge where it is plain that nobody comes back. Farther down the picture would show nothing but walls.</summary>
    private const float LongestFall = 5f;

    /// <summary>Degrees of the longest arc that the way is made of.</summary>
    private const float MostTurn = 270f;

    private readonly List<TrackProfile> _ground = [];
    private readonly List<LandPit> _pits = [];
    private readonly List<Stand> _stands = [];
    private readonly List<Vector2[]> _ways = [];
    private readonly List<Turn> _turns = [];
    private readonly List<Action> _overlays = [];

    public LevelDraft(LevelDesign design, AssetStore assets, SceneObject level)
    {
        Design = design;
        Land = Land.Of(design.Theme, design.Look);
        Assets = assets;
        Level = level;
        Random = new RandomSource(design.Seed);
    }

    public LevelDesign Design { get; }

    public Land Land { get; }

    /// <summary>The game's content: templates, models and materials.</summary>
    public AssetStore Assets { get; }

    /// <summary>What ramps, bridges and stands can be made of.</summary>
    public RampData RampData => Assets.Load<Template>("templates/ramps.json").Model.Get<RampData>()!;

    /// <summary>Everything in the level stands below it. It is written to the level's file as it is, and never wakes here.</summary>
    public SceneObject Level { get; }

    /// <summary>The same for each seed. What is drawn from it may decide about looks only.</summary>
    public RandomSource Random { get; }

    /// <summary>What is ridden on: one side view for each piece of ground, X along z and Y up, with a pit or an upright edge between any two.</summary>
    public IReadOnlyList<TrackProfile> Ground => _ground;

    public IReadOnlyList<LandPit> Pits => _pits;

    public IReadOnlyList<Stand> Stands => _stands;

    /// <summary>Rocks and buildings that the way leads round.</summary>
    public List<LandTower> Towers { get; } = [];

    /// <summary>Other hours along the way, each up to where the next begins.</summary>
    public List<OtherAir> Airs { get; } = [];

    /// <summary>Metres along z; the start spot is at 0.</summary>
    public float GoalZ { get; set; }

    /// <summary>The way that everything is laid along in the end; none where it runs straight.</summary>
    public PiecePath? Route { get; private set; }

    /// <summary>Where that leads over itself.</summary>
    public Crossings? Crossings { get; private set; }

    /// <summary>Where the ground begins and ends, metres along z.</summary>
    public float StartOfLand => _ground[0].Points[0].X;

    public float EndOfLand => _ground[^1].End.X;

    /// <summary>Pieces of ground that are decks: one sees nothing of them but what the sections put there.</summary>
    public HashSet<TrackProfile> Decks { get; } = [];

    /// <summary>The ground that is being drawn.</summary>
    public TrackProfile Pen => _ground[^1];

    /// <summary>Begins a new piece of ground. One that nothing was drawn on is forgotten.</summary>
    public TrackProfile BeginGround(float z, float height)
    {
        if (_ground.Count > 0 && Pen.Points.Count < 2) _ground.Remove(Pen);
        _ground.Add(TrackProfile.From(z, height));
        return Pen;
    }

    /// <summary>Ends the ground and lets it go on behind a pit, which kills whoever falls in.</summary>
    /// <param name="length">Metres.</param>
    /// <param name="rise">Metres that it goes on higher.</param>
    /// <param name="depth">Metres from the lower edge down to the water, or to where a fall ends.</param>
    public void Dig(float length, float rise, float depth, bool hasWater)
    {
        Vector2 edge = Pen.End;
        float floor = edge.Y + MathF.Min(0f, rise) - depth;
        _pits.Add(new LandPit { From = edge.X, To = edge.X + length, Floor = floor, HasWater = hasWater });
        BeginGround(edge.X + length, edge.Y + rise);

        // Wheels feel the ground alone, however steep it is.
        var below = new Vector2(0f, 0.5f);
        AddWall(edge - below, floor, -1f);
        AddWall(Pen.End - below, floor, 1f);

        if (hasWater) AddKillZone("Deep water", edge.X, length, floor);
        else AddKillZone("Abyss", edge.X, length, MathF.Max(floor, MathF.Min(edge.Y, Pen.End.Y) - LongestFall));
    }

    /// <summary>Kills whoever falls down to a floor.</summary>
    /// <param name="from">Metres along z.</param>
    public void AddKillZone(string name, float from, float length, float floor) => Add(new SceneObject(name)
    {
        Tag = Tags.KillZone,
        Transform = { LocalPosition = new Vector3(0f, floor - KillZoneHeight / 2f, from + length / 2f) },
        Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(2f * Land.HalfWidth + 4f, KillZoneHeight, length) } },
    });

    /// <summary>Lets level ground go on lower behind an upright edge, or higher.</summary>
    public void Break(float drop)
    {
        const float roots = 0.5f, play = 0.02f;
        Vector2 edge = Pen.End;
        BeginGround(edge.X, edge.Y - drop);
        if (drop > 0f) AddWall(edge - new Vector2(0f, play), Pen.End.Y - roots, -1f);
        else AddWall(Pen.End - new Vector2(0f, play), edge.Y - roots, 1f);
    }

    /// <summary>Lets the way turn from here on. Sections go on drawing straight ahead, and nothing but ground may lie on the turn.</summary>
    /// <param name="angle">Degrees, below 0 to the left.</param>
    /// <returns>How many metres it takes.</returns>
    public float TurnWay(float angle, float radius)
    {
        // Of a piece of more than half a circle it isn't always plain which place is the nearest.
        int parts = (int)MathF.Ceiling(MathF.Abs(angle) / MostTurn);
        var part = new Turn(Pen.End.X, angle / parts, radius);
        for (int i = 0; i < parts; i++) _turns.Add(part with { From = part.From + i * part.Length });
        return parts * part.Length;
    }

    /// <summary>The arcs of the way, from start to goal.</summary>
    public IReadOnlyList<Turn> Turns => _turns;

    /// <summary>Draws the way once all sections are there and the goal stands.</summary>
    /// <exception cref="InvalidDataException">It comes too close to itself.</exception>
    public void DrawRoute()
    {
        if (_turns.Count == 0) return;
        Route = RouteDrawing.Draw(this, _turns);
        Crossings = new Crossings(this, Route);
        Add(Route.Object);
    }

    /// <summary>Builds something over the sections that follow, once their ground is drawn.</summary>
    public void BuildOver(Action build) => _overlays.Add(build);

    /// <summary>Builds what lies over other sections.</summary>
    public void BuildOverlays()
    {
        foreach (Action build in _overlays) build();
    }

    /// <summary>Keeps surroundings away from something built. Over pits there are none anyway.</summary>
    public void Reserve(float from, float to) => _stands.Add(new Stand(from, to));

    /// <summary>The height of the ground; none above pits and beyond the ends of the land.</summary>
    public float? HeightAt(float z)
    {
        foreach (TrackProfile piece in _ground)
        {
            if (piece.Points[0].X <= z && z <= piece.End.X) return piece.HeightAt(z);
        }

        return null;
    }

    /// <summary>The height of what leads over a pit there, such as a slide; none where there is nothing of the kind.</summary>
    public float? WayAt(float z)
    {
        foreach (Vector2[] way in _ways)
        {
            int next = Array.FindIndex(way, place => z <= place.X);
            if (next > 0) return float.Lerp(way[next - 1].Y, way[next].Y, (z - way[next - 1].X) / (way[next].X - way[next - 1].X));
        }

        return null;
    }

    /// <summary>Puts a thing into the level.</summary>
    public SceneObject Add(SceneObject thing)
    {
        Level.Children.Add(thing);
        return thing;
    }

    /// <summary>Lets the rider cheer when he comes through the air here.</summary>
    /// <param name="place">X along z, Y up.</param>
    public void AddCheer(Vector2 place) => Add(new SceneObject("Cheer")
    {
        Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(6f, 12f, 1f) }, new DriverSfxZone() },
        Transform = { LocalPosition = new Vector3(0f, place.Y, place.X) },
    });

    /// <summary>Puts a platform into the level that takes bikes somewhere, with a winch that is heard.</summary>
    /// <param name="edge">The end of the ground before it: X along z, Y up.</param>
    /// <param name="way">From where it waits to where it arrives.</param>
    /// <param name="speed">Metres per second, or slower if bikes wouldn't fall as fast as it sinks.</param>
    /// <param name="boarding">Metres from the platform's near edge to the front wheel when it sets off.</param>
    /// <param name="model">Something else than the land's boards.</param>
    public MovingPlatform AddCarrier(string name, Vector2 edge, Vector3 way, float speed, float length, float boarding, string model = "")
    {
        var start = new Vector3(0f, edge.Y, edge.X + CarrierSpace + length / 2f);
        SceneObject deck = AddDeck(name, start, length, CarrierWidth, model);
        SceneObject end = Add(new SceneObject($"{name}'s end") { Transform = { LocalPosition = start + way } });

        // It sets off when the bike is aboard, and back when the bike has left it at its far end.
        deck.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.9f, boarding / 2f), Size = new Vector3(CarrierWidth, 1f, length - boarding) });
        float shortestTime = MathF.PI * MathF.Sqrt(MathF.Max(0f, -way.Y) / (2f * FastestSinking));
        var platform = new MovingPlatform
        {
            StartTransform = deck.Transform, EndTransform = end.Transform, TimePeriod = MathF.Max(way.Length() / speed, shortestTime),
            ReverseAfterExiting = true, Easing = Easing.EaseInOutSine, EasingBackward = Easing.EaseInOutSine,
            StartClip = Assets.Load<SoundClip>("sounds/props/platform_start.ogg"),
            MovingClip = Assets.Load<SoundClip>("sounds/props/platform_moving.ogg"),
            EndClip = Assets.Load<SoundClip>("sounds/props/platform_stop.ogg"),
        };
        deck.Components.Add(platform);
        return platform;
    }

    /// <summary>Puts a ramp of this land's materials into the level. A look can have a deck of its own, by its name.</summary>
    /// <param name="start">Where its deck begins: X along z, Y up.</param>
    public SceneObject AddRamp(string name, Vector2 start, RampCreator ramp)
    {
        RampLook look = Land.Ramps;
        (ramp.RampParams.Material, ramp.RampParams.PlankMaterial) = (look.Deck, look.Planks);
        (ramp.BorderParams.Width, ramp.BorderParams.StepHeight, ramp.BorderParams.Material) = (0.18f, 0.06f, look.Border);
        (ramp.SupportBeamParams.Material, ramp.UnderStructureParams.Material) = (look.Beams, look.Beams);
        string own = $"materials/ramps/{Design.Look}.json";
        if (Assets.Has(own)) (ramp.RampParams.Material, ramp.RampParams.OverridedMaterial) = (RampData.RampMaterial.OverrideMaterial, Assets.Load<Material>(own));

        // A deck that lies level with the ground would flicker.
        return Add(new SceneObject(name) { Components = { ramp }, Transform = { LocalPosition = new Vector3(0f, start.Y + 0.02f, start.X) } });
    }

    /// <summary>Puts a way to ride on into the level that one piece is repeated along.</summary>
    /// <param name="model">Its upper side is at its origin.</param>
    /// <param name="start">Where the way begins: X along z, Y up.</param>
    /// <param name="knots">What it leads through from there.</param>
    public SceneObject AddRun(string name, string model, Vector2 start, params Vector2[] knots)
    {
        var line = new SplineContainer();
        foreach (Vector2 knot in knots.Prepend(Vector2.Zero)) line.Spline!.Add(new Knot(new Vector3(0f, knot.Y, knot.X)), TangentMode.AutoSmooth);
        const int steps = 32;
        _ways.Add([.. Enumerable.Range(0, steps + 1).Select(i => line.Spline!.Position((float)i / steps)).Select(place => start + new Vector2(place.Z, place.Y))]);
        var run = new MeshExtender { sourceMesh = Assets.Load<Mesh>(model), spline = { enabled = true, axis = MeshExtender.Axis.Z, subdivision = 16 } };
        run.colliderSettings.mode = MeshExtender.ColliderMode.Exact;

        // Ways that lie level with the ground would flicker.
        var place = new Vector3(0f, start.Y + 0.02f, start.X);
        return Add(new SceneObject(name) { Layer = Layers.Terrain, Components = { line, run }, Transform = { LocalPosition = place } });
    }

    /// <summary>Puts a solid block of this land's materials into the level.</summary>
    /// <param name="start">Its near upper edge: X along z, Y up.</param>
    public void AddBlock(string name, Vector2 start, float length, float height)
    {
        if (Land.Block.Length > 0)
        {
            const float width = 3.3f;
            SceneObject block = Place(name, Land.Block, new Vector3(0f, start.Y, start.X));
            block.Layer = Layers.Terrain;
            block.Transform.LocalScale = new Vector3(width, height, length);
            block.Components.Add(new BoxCollider { Centre = new Vector3(0f, -0.5f, 0.5f) });
            return;
        }

        AddRamp(name, start, new RampCreator
        {
            RampParams = { Length = length, Height = 0f, CustomCurve = Curve.Linear(), Width = 2.8f, Thickness = height, CreateSolid = true },
        });
    }

    /// <summary>Puts a deck of boards into the level, for all that is to move.</summary>
    /// <param name="place">The middle of its upper side.</param>
    /// <param name="model">Something else than the land's boards. It keeps its size.</param>
    public SceneObject AddDeck(string name, Vector3 place, float length, float width, string model = "")
    {
        const float thickness = 0.25f, modelLength = 6f, modelWidth = 3.66f;
        SceneObject boards = Assets.Load<Template>(model.Length > 0 ? model : Land.Deck).CreatePart();
        boards.Name = "boards";
        if (model.Length == 0) boards.Transform.LocalScale = new Vector3(width / modelWidth, 1f, length / modelLength);
        var box = new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, 0f), Size = new Vector3(width, thickness, length) };
        return Add(new SceneObject(name) { Components = { box }, Children = { boards }, Transform = { LocalPosition = place } });
    }

    /// <summary>Puts a model into the ground that sticks out by a height, as solid as it looks.</summary>
    /// <param name="place">On the ground: X along z, Y up.</param>
    public void AddObstacle(string model, Vector2 place, float height)
    {
        SceneObject thing = Place("Obstacle", model, Vector3.Zero);
        float top = GetTop(thing);
        foreach (MeshRenderer part in thing.GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            part.Object.Layer = Layers.Terrain;
            part.Object.Components.Add(new MeshCollider { Mesh = Assets.Load<Mesh>($"{model}#{part.Mesh!.Name}"), IsConvex = true });
        }

        thing.Transform.LocalPosition = new Vector3(0f, place.Y + height - top, place.X);
        Reserve(place.X - 1f, place.X + 1f);
    }

    /// <summary>Stretches a model so that it carries something. Nothing can touch it.</summary>
    /// <param name="top">The middle of its upper end.</param>
    /// <param name="foot">The height of its lower end.</param>
    public void AddPillar(string model, Vector3 top, float foot)
    {
        SceneObject pillar = Place("Pillar", model, top with { Y = foot });
        float stretch = (top.Y - foot) / GetTop(pillar);
        pillar.Transform.LocalScale = new Vector3(MathF.Min(3f, stretch), stretch, MathF.Min(3f, stretch));
    }

    /// <summary>Puts a model into the level that bikes push about.</summary>
    /// <param name="place">On the ground: X along z, Y up.</param>
    /// <param name="row">How many of them lie below it.</param>
    public void AddLooseThing(string model, Vector2 place, int row, bool isSoft = false)
    {
        const float space = 0.01f;
        SceneObject thing = Place("Loose thing", model, Vector3.Zero);
        Bounds size = thing.GetAllInChildren<MeshRenderer>(includeInactive: true)[0].Mesh!.Bounds;
        thing.Transform.LocalPosition = new Vector3(0f, place.Y + row * (size.Size.Y + space) - size.Min.Y + space, place.X);
        thing.Components.Add(new BoxCollider { Centre = size.Centre, Size = size.Size });
        Loosen(thing, new RigidBody { Mass = isSoft ? 1f : 8f });
        if (isSoft) (thing.Layer, thing.Tag) = (Layers.Breakables, Tags.SafeZone);
    }

    /// <summary>Puts a template or model into the level.</summary>
    /// <param name="template">Its path in the content, as "models/crate.glb".</param>
    public SceneObject Place(string name, string template, Vector3 place)
    {
        SceneObject thing = Assets.Load<Template>(template).CreatePart();
        thing.Name = name;
        thing.Transform.LocalPosition = place;
        return Add(thing);
    }

    /// <summary>Lets a thing be moved by bikes, whom it doesn't hurt.</summary>
    public static void Loosen(SceneObject thing, RigidBody body)
    {
        thing.Layer = Layers.PhysicsObjects;
        thing.Components.Add(body);
        thing.Components.Add(new PhysicsObject { ShouldKillPlayer = false });
    }

    /// <summary>Metres that a model reaches above its origin.</summary>
    public static float GetTop(SceneObject model) => model.GetAllInChildren<MeshRenderer>(includeInactive: true).Max(static part => part.Mesh!.Bounds.Max.Y);

    /// <summary>What is under an edge is solid, too.</summary>
    /// <param name="side">1 where the ground lies ahead of the edge, -1 where it lies before it.</param>
    private void AddWall(Vector2 edge, float floor, float side)
    {
        const float thickness = 0.4f;
        float top = edge.Y;
        if (top <= floor) return;
        SceneObject wall = Add(new SceneObject("Wall") { Layer = Layers.Terrain });
        wall.Transform.LocalPosition = new Vector3(0f, (top + floor) / 2f, edge.X + side * thickness / 2f);
        wall.Components.Add(new BoxCollider { Size = new Vector3(2f * Land.HalfWidth, top - floor, thickness) });
    }
}
