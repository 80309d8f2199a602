/*
 * Checks lamps that light meshes by colouring their corners, and a thunderstorm that takes over
 * the sun. The constructor sets up what each test starts with: a manager and a wall of three
 * corners with a VertexLightTarget. Tests add lamps at the origin, run a frame so that the colours
 * are worked out, and read them from the mesh that the renderer shows, which is a copy of the
 * wall.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lights;
using static Korvalo.Game.Scenery.Lights.VertexLight;

namespace Korvalo.Game.Tests.Scenery;

public sealed class LampTests : IDisposable
{
    private static readonly Vector4 Dark = new(0f, 0f, 0f, 1f);

    private readonly TestGame _game = new();
    /// <summary>
    /// Two corners lie 2.5 from the origin, where the lamps stand, and the third at 5.1.
    /// </summary>
    private readonly Mesh _wall = Points(new Vector3(2.5f, 0f, 0f), new Vector3(0f, -2.5f, 0f), new Vector3(5.1f, 0f, 0f));
    private readonly MeshRenderer _shown = new();
    private readonly VertexLightTarget _target = new();

    public LampTests()
    {
        // The renderer needs its mesh before it enters the scene with the target, which makes its
        // copy from it.
        _shown.Mesh = _wall;
        _game.Add(new VertexLightManager());
        _game.Scene.Add(new SceneObject("wall") { Components = { _shown, _target } });
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The corners lie beside the lamp, below it and just out of its reach. In steps of 1 / 255, red only.</summary>
    [Theory]
    [InlineData(LightShape.Sphere, 2f, 1f, 64, 64)]
    [InlineData(LightShape.Sphere, 0f, 0.5f, 128, 128)]
    [InlineData(LightShape.Sphere, -1f, 9f, 255, 255)]
    [InlineData(LightShape.Hemisphere, 1f, 1f, 0, 0)]
    public void AGlowFadesWithDistance(LightShape shape, float falloff, float strength, int beside, int below)
    {
        _game.Add(MakeLamp(shape, falloff, strength));
        _game.RunFrames();
        // With a falloff of 2 and a strength of 1, half the reach leaves 0.5 squared = 0.25, or 64
        // steps. A falloff of 0 keeps the strength of 0.5, which is 128, and a strength of 9 stops
        // at 255.
        Assert.Equal([beside, below, 0], _shown.Mesh!.Colours.Select(static colour => (int)MathF.Round(colour.X * 255f)));
        // Lamps must paint only the copy, and the wall itself stays without colours.
        Assert.Empty(_wall.Colours);

        _target.IsEnabled = false;
        // No frame runs in between, so switching the target off has to give the wall back at once.
        Assert.Same(_wall, _shown.Mesh);
    }

    [Fact]
    public void GlowsAddUpAndGoWithTheirLamps()
    {
        VertexLight first = _game.Add(MakeLamp()), second = _game.Add(MakeLamp());
        first.LightColor = second.LightColor = new Colour(1f, 0.5f, 0f);
        _game.RunFrames();
        // Each lamp adds 0.25 of its colour. Together red gets 0.5, which is 127.5 steps and
        // rounds to 128, and green gets half of that, 64.
        Assert.Equal(new Vector4(128f, 64f, 0f, 255f) / 255f, _shown.Mesh!.Colours[0]);

        int version = _shown.Mesh.Version;
        VertexLightRegistry.LevelLoaded();
        _game.RunFrames();
        // Nothing has changed, so the lamps may be looked at again, but the mesh must not be
        // written anew.
        Assert.Equal(version, _shown.Mesh.Version);

        // One lamp is destroyed and the other only switched off. Both ways have to take their
        // light away.
        first.Object.Destroy();
        second.IsEnabled = false;
        _game.RunFrames(2);
        Assert.Equal(Dark, _shown.Mesh.Colours[0]);
    }

    /// <summary>Otherwise nothing around it would show any colour.</summary>
    [Fact]
    public void ABrokenLampIsNamedAndStaysDark()
    {
        VertexLight lamp = MakeLamp();
        lamp.strength = float.NaN;
        _game.Add(lamp, "broken");
        _game.RunFrames();
        Assert.Equal(Dark, _shown.Mesh!.Colours[0]);
        Assert.Contains("strength", Assert.Single(_game.Errors));
    }

    [Fact]
    public void BuildersHandOverTheirOwnMeshes()
    {
        Mesh copy = _shown.Mesh!, built = Points(Vector3.Zero);
        built.Colours.Add(Vector4.One);
        _target.InitializeWithExternalMesh(built);
        _game.RunFrames();
        // Taking a mesh from outside ends the target's own copy and gives the renderer its wall
        // back. Without lamps the new mesh keeps the white it came with.
        Assert.Equal((true, _wall), (copy.IsDestroyed, _shown.Mesh));
        Assert.Equal(Vector4.One, built.Colours[0]);

        _game.Add(MakeLamp());
        _game.RunFrames();
        Assert.Same(built, _target.Mesh);
        // Null lets go of the mesh again. It belongs to whoever built it, so the target must not
        // destroy it.
        _target.InitializeWithExternalMesh(null);
        _game.RunFrames();
        Assert.False(built.IsDestroyed);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void AThunderstormTakesTheSunAndGivesItBack()
    {
        Sun sun = _game.Add(new Sun(), "Directional Light"), moon = new() { Intensity = 0.5f };
        var storm = new SceneObject("moon") { Components = { moon, new LevelLight { LightningEffect = true, LightningRandomAmount = 0f, LightningTime = 0.1f } } };
        _game.Scene.Add(storm);
        _game.RunSeconds(0.9f);
        Assert.Equal((moon, 0.5f), (_game.World.Picture.Sun, moon.Intensity));
        // Without randomness the flash falls between 0.9 and 1.05 seconds and raises the moon from
        // 0.5 to 2.
        _game.RunSeconds(0.15f);
        Assert.Equal(2f, moon.Intensity);
        storm.Destroy();
        _game.RunFrames();
        // Once the storm is gone, the picture has to find the sun that was there before.
        Assert.Same(sun, _game.World.Picture.Sun);
    }

    private static VertexLight MakeLamp(LightShape shape = LightShape.Sphere, float falloff = 2f, float strength = 1f) =>
        new() { shape = shape, falloffPower = falloff, strength = strength };

    /// <summary>
    /// Only corners are needed here, since the lamps colour corners and nothing is drawn from
    /// faces.
    /// </summary>
    private static Mesh Points(params Vector3[] places)
    {
        var mesh = new Mesh("points");
        mesh.Vertices.AddRange(places);
        mesh.Apply();
        return mesh;
    }
}
