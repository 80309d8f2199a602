using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// A large moon over the land behind the track. As nobody comes nearer to it, it goes along with each camera, and round bends with the track.
/// </summary>
public sealed class Moon : Component, ISteady
{
    /// <summary>Metres from the camera: behind all of the land.</summary>
    private const float Distance = 300f;

    private const int Corners = 40;

    public Colour Colour = Colour.FromHex("#F7FFC9");

    /// <summary>Of the light around it; its opacity is the light's strength.</summary>
    public Colour Halo = Colour.FromHex("#DDF59A70");

    /// <summary>Half its width, in degrees.</summary>
    public float Size = 7f;

    /// <summary>Degrees from the horizon up to its middle.</summary>
    public float Height = 6.5f;

    /// <summary>Degrees that it stands ahead of what lies straight behind the track.</summary>
    public float Ahead;

    /// <summary>The track runs along this way.</summary>
    public PiecePath? Route;

    private SceneObject? _disc;

    protected override void OnEnabled()
    {
        float radius = Distance * MathF.Tan(Size * Rotations.ToRadians);
        _disc = new SceneObject("disc") { IsGenerated = true };
        Add(CreateHalo(radius * 2.2f), new Material("puff") { Colour = Halo, Blending = Blending.Additive });
        Add(CreateDisc(radius), new Material("unlit") { Colour = Colour });
        Object.Children.Add(_disc);
        World.Picture.CameraBegins += OnCameraBegins;
    }

    protected override void OnDisabled()
    {
        World.Picture.CameraBegins -= OnCameraBegins;
        _disc?.Destroy();
    }

    private static Mesh CreateDisc(float radius)
    {
        var disc = new Mesh("moon");
        for (int i = 0; i < Corners; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Corners);
            disc.Vertices.Add(new Vector3(cosine, sine, 0f) * radius);
            if (i > 1) disc.Triangles.AddRange([0, i - 1, i]);
        }

        disc.Apply();
        return disc;
    }

    /// <summary>Lies behind the disc.</summary>
    private static Mesh CreateHalo(float radius)
    {
        var halo = new Mesh("halo");
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-1f, -1f), (-1f, 1f), (1f, 1f), (1f, -1f)])
        {
            halo.Vertices.Add(new Vector3(x * radius, y * radius, -4f));
            halo.TextureCoordinates[0].Add(new Vector4(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 0f, 0f));
        }

        halo.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        halo.Apply();
        return halo;
    }

    private void Add(Mesh mesh, Material paint)
    {
        paint.IsTwoSided = true;
        paint.Set("_Fog", 0f);
        _disc!.Children.Add(new SceneObject(mesh.Name) { IsGenerated = true, Components = { new MeshRenderer { Mesh = mesh, Material = paint, CastsShadows = false } } });
    }

    private void OnCameraBegins(Camera camera)
    {
        Vector3 eye = camera.Transform.Position;
        float heading = Route?.GetHeading(Route.Straighten(eye).Z) ?? 0f;
        Vector3 way = Vector3.Transform(-Vector3.UnitZ, Rotations.FromEuler(new Vector3(Height, heading + 90f + Ahead, 0f)));
        _disc!.Transform.SetPose(eye + way * Distance, Rotations.Look(-way, Vector3.UnitY));
    }
}
