/*
 * Runs a hidden, stepped host with one scene and one camera, so that a test can place things and
 * look at the pixels. Place puts objects into the scene, and Shoot runs one frame and reads the
 * camera's target back into a Photograph. Disposing it ends the host.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Rendering;

/// <summary>A small world with a camera at (0, 0, -5) that looks along z into a picture of 64 x 64 with a see-through background.</summary>
internal sealed class Studio : IDisposable
{
    public const int Size = 64;

    private readonly Host _host = new(new HostOptions { Width = Size, Height = Size, IsHidden = true, IsStepped = true });

    public Studio()
    {
        _host.Renderer.Quality = new Quality { Samples = 1, ShadowSize = 512, ShadowDistances = [20f] };
        Scene = World.Scenes.Create("studio");
        Camera = new Camera { Clearing = CameraClearing.Colour, Background = Colour.Clear,
            Target = new RenderTexture("picture", Size, Size), FieldOfView = 60f };
        // From 5 away, 60 degrees show 2 * 5 * tan 30 = about 5.8 units at z = 0, or 11 pixels per
        // unit.
        Place(new SceneObject("eye") { Components = { Camera } }, new Vector3(0f, 0f, -5f));
    }

    public World World => _host.World;

    public Renderer Renderer => _host.Renderer;

    public GraphicsDevice Device => _host.Device;

    public Scene Scene { get; }

    public Camera Camera { get; }

    public T Place<T>(T thing, Vector3 place)
        where T : SceneObject
    {
        // Set before the object joins the scene, because components wake on joining and may read
        // their place.
        thing.Transform.Position = place;
        return Scene.Add(thing);
    }

    public MeshRenderer Place(Mesh mesh, Vector3 place, Material material)
    {
        var renderer = new MeshRenderer { Mesh = mesh, Material = material };
        Place(new SceneObject(mesh.Name) { Components = { renderer } }, place);
        return renderer;
    }

    /// <summary>Runs a frame and draws it.</summary>
    public Photograph Shoot()
    {
        _host.RunFrame(1f / 60f);
        // Size is also the row length that Photograph counts with, so a test that gives the camera
        // another target needs one of the same size.
        return new Photograph(Renderer.Read(Camera.Target!), Size);
    }

    public void Dispose() => _host.Dispose();
}
