using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A land that is being furnished.</summary>
internal sealed class LandStage
{
    private readonly Scene _scene;
    private readonly Material _paint = new() { Name = "paint" };
    private readonly Dictionary<string, Mesh> _boxes = [];
    private readonly Dictionary<int, Mesh> _clouds = [];
    private readonly Dictionary<string, ColourScheme> _schemes = [];
    private readonly SoftShapes _soft = new();

    public LandStage(World world, LandLook look)
    {
        Colours = look.ColoursIn(world.Assets);
        _scene = world.Scenes.Create(look.Name);
        _scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        look.Apply(world);
    }

    public ColourScheme Colours { get; }

    public void Close() => _scene.World.Scenes.Unload(_scene);

    public SceneObject Add(SceneObject thing) => _scene.Add(thing);

    public SceneObject Add(Mesh mesh, Vector3 place = default, Material? material = null, bool castsShadows = true)
    {
        var renderer = new MeshRenderer { Mesh = mesh, Material = material ?? _paint, CastsShadows = castsShadows };
        var thing = new SceneObject(mesh.Name) { Components = { renderer } };
        thing.Transform.Position = place;
        return _scene.Add(thing);
    }

    /// <summary>A prop from the models. Angles in degrees; pitch lifts its nose.</summary>
    /// <param name="paint">Gives a surface the colour of another one.</param>
    public void Put(string model, Vector3 place, float turn = 0f, float pitch = 0f, float size = 1f, Vector3? stretch = null,
        params (string Surface, string Paint)[] paint)
    {
        SceneObject thing = Load(model);
        thing.Transform.SetPose(place, Rotations.FromEuler(new Vector3(-pitch, turn, 0f)));
        thing.Transform.LocalScale = (stretch ?? Vector3.One) * size;
        (paint.Length == 0 ? Colours : SchemeWith(paint)).Paint(thing);
    }

    /// <summary>A prop that stands on a track.</summary>
    public void Stand(Track track, string model, float z, float x = 0f, float sink = 0f, float turn = 0f, float size = 1f,
        bool leans = false) =>
        Put(model, new Vector3(x, track.HeightAt(z) - sink, z), turn, leans ? track.SlopeAt(z) : 0f, size);

    /// <summary>Stones that stick out of a track's cliff.</summary>
    public void StudCliff(Track track, (float From, float To) z, int count, (float From, float To) size, RandomSource random)
    {
        for (int i = 0; i < count; i++)
        {
            Vector3 place = track.OnCliff(random.Between(z.From, z.To), random.Between(1f, 5f));
            if (float.IsFinite(place.X))
                Put("rock_boulder", place, random.Between(0f, 360f), size: random.Between(size.From, size.To),
                    paint: [("rock", "cliff_dark"), ("rock_light", "cliff")]);
        }
    }

    /// <summary>Bike and rider, with the suspension stretched by so many metres.</summary>
    public SceneObject Ride(Vector3 place, float pitch, string stance, string bike, string rider, float hang = 0f)
    {
        SceneObject ride = _scene.Add(new SceneObject("ride"));
        SceneObject machine = Load("bike_" + bike);
        Stretch(machine, hang);
        SceneObject figure = Load("rider_" + rider);
        figure.Components.Add(new Animator { Machine = StateMachine.Of(_scene.World.Assets.Load<Model>($"models/rider_{rider}.glb").Clips) });
        figure.Get<Animator>()!.Play(stance);
        machine.Parent = figure.Parent = ride;
        ride.Transform.SetPose(place, Rotations.FromEuler(new Vector3(-pitch, 0f, 0f)));
        return ride;
    }

    public void AddBox(Vector3 middle, Vector3 size, string paint)
    {
        if (!_boxes.TryGetValue(paint, out Mesh? box))
        {
            Paint coat = PaintOf(paint);
            _boxes[paint] = box = Shapes.Box(Vector3.One);
            foreach (Vector3 _ in box.Vertices)
            {
                box.Colours.Add(coat.Colour.ToLinear());
                box.Finishes.Add(new Vector4(coat.Rough, coat.Metal, coat.Glow, 0f));
            }
        }

        Add(box, middle).Transform.LocalScale = size;
    }

    /// <summary>A far row of mountains, white where told.</summary>
    public void AddRange(Func<float, float, float> height, Func<Vector3, bool> isTop) =>
        Add(Landforms.Hills(Colours, (-320f, -118f), (-200f, 230f), 7.5f, height, place => isTop(place) ? "ridge_top" : "ridge", 12f));

    public void AddCloud(Vector3 place, float size, int seed)
    {
        if (!_clouds.TryGetValue(seed, out Mesh? cloud)) _clouds[seed] = cloud = Landforms.Cloud(Colours, seed);
        Add(cloud, place, castsShadows: false).Transform.LocalScale = new Vector3(size * 0.5f, size * 0.55f, size);
    }

    /// <summary>What the rear wheel throws up.</summary>
    public void AddDust(Track track, float z, string colour, float strength)
    {
        var random = new RandomSource(3);
        for (int i = 0; i < 16; i++)
        {
            float t = i / 16f;
            var place = new Vector3(random.Between(-0.2f, 0.35f),
                track.HeightAt(z - 2.6f * t) + 0.12f + 0.55f * t + random.Between(-0.1f, 0.25f) * t, z - 0.1f - 2.9f * t);
            AddPuff(place, 0.16f + 0.42f * t * random.Between(0.7f, 1.2f), _soft.Paint(colour, strength, Blending.Transparent));
        }
    }

    public void AddSnow(int count)
    {
        var random = new RandomSource(9);
        Material flake = _soft.Paint("#FFFFFF", 1f, Blending.Transparent);
        for (int i = 0; i < count; i++)
            AddPuff(new Vector3(random.Between(-14f, 7f), random.Between(-2f, 9f), random.Between(-10f, 13f)), random.Between(0.03f, 0.07f),
                flake);
    }

    public void AddLamp(Vector3 at, Vector3 to, string colour, float power, float reach, float angle)
    {
        var light = new Lamp { Colour = Colour.FromHex(colour), Intensity = power, Reach = reach, Angle = angle };
        SceneObject lamp = _scene.Add(new SceneObject("lamp") { Components = { light } });
        lamp.Transform.Position = at;
        lamp.Transform.LookAt(to, Vector3.UnitX);
    }

    /// <summary>A lamp whose beam and halo can be seen.</summary>
    public void AddFloodlight(Vector3 at, Vector3 to, string colour, float power, float reach, float angle)
    {
        AddLamp(at, to, colour, power, reach, angle);
        Add(SoftShapes.Beam(Vector3.Normalize(to - at), reach * 0.24f, reach * 0.5f), at, _soft.Paint(colour, 0.3f, Blending.Additive),
            castsShadows: false);
        AddPuff(at + new Vector3(0.3f, 0f, 0f), 1.45f, _soft.Paint(colour, 0.4f, Blending.Additive));
    }

    /// <summary>The game's camera: beside the track, a little above, looking ahead of the bike.</summary>
    public void LookAtBike(Vector3 bike, float away = 11.2f, float up = 2.5f, float ahead = 1.6f, float high = 1.35f, float angle = 34f)
    {
        SceneObject eye = _scene.Add(new SceneObject("eye") { Components = { new Camera { FieldOfView = angle } } });
        eye.Transform.Position = bike + new Vector3(away, up, 0.2f);
        eye.Transform.LookAt(bike + new Vector3(0f, high, ahead), Vector3.UnitY);
    }

    private void AddPuff(Vector3 place, float size, Material material) =>
        Add(_soft.Puff, place, material, castsShadows: false).Transform.LocalScale = new Vector3(size);

    /// <summary>In front, wheel and lower fork slide; behind, wheel and arm turn.</summary>
    private static void Stretch(SceneObject bike, float hang)
    {
        var parts = bike.GetAllInChildren<MeshRenderer>().ToDictionary(static part => part.Object.Name, static part => part.Transform);
        Vector3 slide = new Vector3(0f, 0.899f, -0.438f) * hang;
        foreach (string name in (ReadOnlySpan<string>)["fork_lower", "wheel_front"]) parts[name].LocalPosition -= slide;

        Vector3 pivot = parts["swing_arm"].LocalPosition;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -hang / 0.52f);
        foreach (string name in (ReadOnlySpan<string>)["swing_arm", "wheel_rear"])
        {
            parts[name].SetLocalPose(pivot + Vector3.Transform(parts[name].LocalPosition - pivot, turn), turn * parts[name].LocalRotation);
        }
    }

    private SceneObject Load(string model) => _scene.World.Assets.Load<Model>($"models/{model}.glb").Instantiate(_scene);

    private Paint PaintOf(string name) => Colours.Colours.TryGetValue(name, out Colour own) ? new Paint(own) : Palette.Of(name);

    private ColourScheme SchemeWith((string Surface, string Paint)[] changes)
    {
        string name = string.Join(", ", changes);
        if (_schemes.TryGetValue(name, out ColourScheme? known)) return known;
        var scheme = new ColourScheme { Colours = new Dictionary<string, Colour>(Colours.Colours) };
        foreach ((string surface, string paint) in changes) scheme.Colours[surface] = PaintOf(paint).Colour;
        return _schemes[name] = scheme;
    }
}
