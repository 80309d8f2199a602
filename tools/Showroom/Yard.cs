using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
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

    /// <summary>A solid box.</summary>
    public SceneObject AddBox(string name, Vector3 place, Vector3 size, string paint)
    {
        SceneObject box = AddShape(name, place, Shapes.Box(size), paint);
        box.Components.Add(new BoxCollider { Size = size });
        return box;
    }

    public SceneObject AddShape(string name, Vector3 place, Mesh mesh, string paint)
    {
        var material = new Material { Colour = Colours.Colours.TryGetValue(paint, out Colour own) ? own : Palette.Of(paint).Colour };
        material.Set("_Rough", 0.8f);
        var thing = new SceneObject(name) { Components = { new MeshRenderer { Mesh = mesh, Material = material } } };
        thing.Transform.Position = place;
        return Scene.Add(thing);
    }
}
