using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Showroom.Lands;

/// <summary>A land that is being furnished.</summary>
internal sealed class LandStage
{
    /// <summary>In metres: how deep pits are.</summary>
    private const float PitDepth = 7f;

    /// <summary>In metres between the points that soft ground is ridden by.</summary>
    private const float Step = 0.5f;

    private readonly LandLook _look;
    private readonly Scene _scene;
    private readonly Material _paint = new() { Name = "paint" };

    public LandStage(World world, LandLook look)
    {
        _look = look;
        Colours = look.ColoursIn(world.Assets);
        _scene = world.Scenes.Create(look.Name);
        _scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        look.Apply(world);
    }

    public ColourScheme Colours { get; }

    /// <summary>Grows ground along lines of (z, y) points, and the land around it, as levels get them. Between the lines it is open.</summary>
    /// <param name="furnish">Goes on with the ground, and puts things on it.</param>
    public LevelDraft Grow((float Z, float Y)[][] lines, int seed = 3, Action<LevelDraft>? furnish = null)
    {
        var level = new SceneObject("land");
        var draft = new LevelDraft(new LevelDesign { Theme = _look.Theme, Seed = seed }, _scene.World.Assets, level);
        foreach ((float Z, float Y)[] line in lines)
        {
            if (draft.Ground.Count == 0) draft.BeginGround(line[0].Z, line[0].Y);
            else draft.Dig(line[0].Z - draft.Pen.End.X, line[0].Y - draft.Pen.End.Y, PitDepth, hasWater: true);
            Vector3[] knots = [.. line.Select(static point => new Vector3(0f, point.Y, point.Z))];
            foreach (Vector3 point in Curves.Even(knots, (int)((line[^1].Z - line[0].Z) / Step)).Skip(1)) draft.Pen.To(point.Z, point.Y);
        }

        furnish?.Invoke(draft);
        draft.Land.LayGround(draft);
        draft.Land.Dress(draft);
        _scene.Add(level);
        return draft;
    }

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
    public void Put(string model, Vector3 place, float turn = 0f, float pitch = 0f, float size = 1f, Vector3? stretch = null)
    {
        SceneObject thing = Load(model);
        thing.Transform.SetPose(place, Rotations.FromEuler(new Vector3(-pitch, turn, 0f)));
        thing.Transform.LocalScale = (stretch ?? Vector3.One) * size;
        Colours.Paint(thing);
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

    /// <summary>The game's camera: beside the track, a little above, looking ahead of the bike.</summary>
    public void LookAtBike(Vector3 bike, float away = 11.2f, float up = 2.5f, float ahead = 1.6f, float high = 1.35f, float angle = 34f)
    {
        SceneObject eye = _scene.Add(new SceneObject("eye") { Components = { new Camera { FieldOfView = angle } } });
        eye.Transform.Position = bike + new Vector3(away, up, 0.2f);
        eye.Transform.LookAt(bike + new Vector3(0f, high, ahead), Vector3.UnitY);
    }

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
}
