/*
 * Builds a scene lit and coloured by a LandLook, and puts models, ground, shapes, a camera and a
 * self-riding bike into it. The constructor creates the scene and sets Colours, which AddShape
 * later reads for its paints. AddEye must come before AddBike, because AddBike hangs a SideView on
 * Eye, which is null until then. Replace takes care of this by adding the eye itself, after it has
 * cleared the former yard.
 */
using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom;

/// <summary>A scene in the light and colours of a land, to put things into.</summary>
internal sealed class Yard
{
    private readonly World _world;

    public Yard(World world, LandLook look)
    {
        _world = world;
        Colours = look.ColoursIn(world.Assets);
        Scene = world.Scenes.Create("yard");
        Layers.Arrange(world.Physics.Layers);
        Scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        look.Apply(world);
    }

    public Scene Scene { get; }

    public ColourScheme Colours { get; }

    /// <summary>What the camera is on, once there is one.</summary>
    public SceneObject Eye { get; private set; } = null!;

    /// <summary>Begins anew in another land, with a look from one place at another.</summary>
    public static Yard Replace(Yard? old, World world, LandLook look, Vector3 eye, Vector3 target, float fieldOfView)
    {
        // Null is allowed here, for the first yard, which has nothing to clear.
        old?.Clear();
        var yard = new Yard(world, look);
        yard.AddEye(eye, fieldOfView).LookAt(target, Vector3.UnitY);
        return yard;
    }

    /// <summary>What is unloaded stands in the way until the frame ends, unless it is switched off.</summary>
    public void Clear()
    {
        foreach (SceneObject root in Scene.Roots) root.IsActiveItself = false;
        _world.Scenes.Unload(Scene);
    }

    public SceneObject Instantiate(string model, Vector3 place)
    {
        SceneObject thing = _world.Assets.Load<Model>($"models/{model}.glb").Instantiate(Scene);
        thing.Transform.Position = place;
        return thing;
    }

    public Transform AddEye(Vector3 place, float fieldOfView)
    {
        Eye = Scene.Add(new SceneObject("eye") { Components = { new Camera { FieldOfView = fieldOfView, FarDistance = 1000f } }, Transform = { LocalPosition = place } });
        return Eye.Transform;
    }

    /// <summary>A bike that rides by itself, which the camera stays beside.</summary>
    public void AddBike(Vector3 place, Component rider, bool followsHeight = false)
    {
        SceneObject whole = _world.Assets.Load<Template>("templates/bikes/ember.json").Create();
        whole.Transform.Position = place;
        // The rider must go on the object that holds the BikeController, which may lie deeper in
        // the template, because riders such as YardRider look for it on their own object. It is
        // attached before the whole enters the scene.
        SceneObject bike = whole.GetInChildren<BikeController>(includeInactive: true)!.Object;
        bike.Components.Add(rider);
        Scene.Add(whole);
        Eye.Components.Add(new SideView { Target = bike, FollowsHeight = followsHeight });
    }

    /// <summary>Level ground, as levels have it.</summary>
    public void AddGround(Vector3 middle, MeshGeneratorPresets.Type kind, float size = 400f)
    {
        // With the pivot at the centre, the ground spreads evenly around the given middle: the
        // default size of 400 reaches 200 to each side along x and z.
        var ground = new MeshGenerator { SizeX = size, SizeZ = size, boxPivot = MeshGenerator.BoxPivot.Center };
        ground.customData = _world.Assets.Load<MeshGeneratorPresets>("data/presets/surfaces.json").GetPreset(kind)!;
        Scene.Add(new SceneObject("ground") { Components = { ground }, Transform = { LocalPosition = middle } });
    }

    /// <summary>A solid box.</summary>
    public SceneObject AddBox(string name, Vector3 place, Vector3 size, string paint)
    {
        // AddShape gives the box a renderer but no collider, so one of the same size is added here
        // to make it solid.
        SceneObject box = AddShape(name, place, Shapes.Box(size), paint);
        box.Components.Add(new BoxCollider { Size = size });
        return box;
    }

    public SceneObject AddShape(string name, Vector3 place, Mesh mesh, string paint)
    {
        // The land's own colours come first, and the Palette is asked only for a paint that the
        // land does not name, so the same paint can look different from land to land.
        var material = new Material { Colour = Colours.Colours.TryGetValue(paint, out Colour own) ? own : Palette.Of(paint).Colour };
        material.Set("_Rough", 0.8f);
        var thing = new SceneObject(name) { Components = { new MeshRenderer { Mesh = mesh, Material = material } } };
        thing.Transform.Position = place;
        return Scene.Add(thing);
    }
}
