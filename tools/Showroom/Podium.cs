using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom;

/// <summary>A round green hill under a blue sky, with all that it takes to look at something on it.</summary>
internal sealed class Podium
{
    private readonly Transform _eye;
    private readonly Transform _hill;

    public Podium(World world, string name)
    {
        Scene = world.Scenes.Create(name);
        Scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        LandLooks.Mountain.Apply(world);
        var camera = new Camera { Clearing = CameraClearing.Colour, Background = Colour.FromHex("#8CCBF2") };
        _eye = Scene.Add(new SceneObject("eye") { Components = { camera } }).Transform;
        var grass = new MeshRenderer { Mesh = Shapes.Ball(0.5f, 96), Material = new Material { Colour = Colour.FromHex("#6FBB45") } };
        _hill = Scene.Add(new SceneObject("hill") { Components = { grass } }).Transform;
    }

    public Scene Scene { get; }

    /// <summary>Makes hill and picture as large as what stands there. The top of the hill is at the origin.</summary>
    public void Fit(Bounds room, float distance = 1.8f)
    {
        float size = room.Size.Length();
        _hill.LocalScale = new Vector3(size * 1.5f, size * 0.08f, size * 1.5f);
        _hill.Position = new Vector3(0f, size * -0.04f, 0f);
        _eye.Position = new Vector3(size * distance, room.Centre.Y + size * 0.4f, 0f);
        _eye.LookAt(room.Centre, Vector3.UnitY);
    }
}
