using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Something in the sky behind the track. As nobody comes nearer to it, it goes along with each camera, and round bends with the track.</summary>
public abstract class SkyPicture : Component, ISteady
{
    /// <summary>Metres from the camera: behind all of the land.</summary>
    protected const float Distance = 300f;

    /// <summary>Degrees from the horizon up to its middle.</summary>
    public float Height = 6.5f;

    /// <summary>Degrees that it stands ahead of what lies straight behind the track.</summary>
    public float Ahead;

    /// <summary>The track runs along this way.</summary>
    public PiecePath? Route;

    private SceneObject? _picture;

    /// <summary>Draws it around its middle; z leads to the camera.</summary>
    protected abstract void Draw();

    protected void Add(Mesh mesh, Material paint)
    {
        paint.IsTwoSided = true;
        paint.Set("_Fog", 0f);
        _picture!.Children.Add(new SceneObject(mesh.Name) { IsGenerated = true, Components = { new MeshRenderer { Mesh = mesh, Material = paint, CastsShadows = false } } });
    }

    protected override void OnEnabled()
    {
        _picture = new SceneObject("picture") { IsGenerated = true };
        Draw();
        Object.Children.Add(_picture);
        World.Picture.CameraBegins += OnCameraBegins;
    }

    protected override void OnDisabled()
    {
        World.Picture.CameraBegins -= OnCameraBegins;
        _picture?.Destroy();
    }

    private void OnCameraBegins(Camera camera)
    {
        Vector3 eye = camera.Transform.Position;
        float heading = Route?.GetHeading(Route.Straighten(eye).Z) ?? 0f;
        Vector3 way = Vector3.Transform(-Vector3.UnitZ, Rotations.FromEuler(new Vector3(Height, heading + 90f + Ahead, 0f)));
        _picture!.Transform.SetPose(eye + way * Distance, Rotations.Look(-way, Vector3.UnitY));
    }
}
