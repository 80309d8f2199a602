using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering.Effects;

namespace Korvalo.Engine.Rendering;

/// <summary>All that can be seen in a world: drawables, cameras, lights and the air between them. It needs no graphics card.</summary>
public sealed class Picture
{
    private readonly List<Drawable> _drawables = [];
    private readonly List<Camera> _cameras = [];
    private readonly List<Sun> _suns = [];
    private readonly List<Lamp> _lamps = [];
    private readonly List<LevelOfDetailGroup> _detailGroups = [];

    /// <summary>Raised for each camera before it looks for what it has in view. It may still be moved and changed.</summary>
    public event Action<Camera>? CameraBegins;

    /// <summary>Raised for each camera when it has drawn.</summary>
    public event Action<Camera>? CameraEnded;

    public IReadOnlyList<Drawable> Drawables => _drawables;

    /// <summary>In the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras => _cameras;

    public IReadOnlyList<Lamp> Lamps => _lamps;

    /// <summary>The sun that shines, if any does.</summary>
    public Sun? Sun => _suns.Count > 0 ? _suns[^1] : null;

    public Atmosphere Atmosphere { get; } = new();

    /// <summary>The shadows that the game wants: 0 none, 1 for riding, 2 for close views in menus.</summary>
    public int QualityLevel { get; set; } = 1;

    /// <summary>Share of the pixels, each way, that are drawn of those that the machine has time for.</summary>
    public float ResolutionScale { get; set; } = 1f;

    /// <summary>Milliseconds of each frame in which meshes that no camera has seen yet are sent to the graphics card.</summary>
    public float UploadTime { get; set; }

    /// <summary>Other pictures that are shown within this one, and drawn before it.</summary>
    internal List<Picture> Stages { get; } = [];

    /// <summary>Something lies over the whole picture, as loading screens do: cameras only try out what they have never drawn.</summary>
    public bool IsCovered { get; set; }

    /// <summary>In the last covered frame there was something to try out, and maybe there is more.</summary>
    public bool IsRehearsing { get; internal set; }

    /// <summary>What draws this picture, or none in a world that runs without a window.</summary>
    public Renderer? Renderer { get; internal set; }

    internal void Add(Drawable drawable)
    {
        drawable.PictureIndex = _drawables.Count;
        _drawables.Add(drawable);
    }

    internal void Remove(Drawable drawable)
    {
        int place = drawable.PictureIndex;
        if (place < 0) return;
        _drawables[place] = _drawables[^1];
        _drawables[place].PictureIndex = place;
        _drawables.RemoveAt(_drawables.Count - 1);
        drawable.PictureIndex = -1;
    }

    internal void Add(Camera camera)
    {
        int place = _cameras.FindIndex(other => other.Order > camera.Order);
        _cameras.Insert(place < 0 ? _cameras.Count : place, camera);
    }

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    internal void Add(Light light)
    {
        if (light is Sun sun) _suns.Add(sun);
        else if (light is Lamp lamp) _lamps.Add(lamp);
    }

    internal void Remove(Light light)
    {
        if (light is Sun sun) _suns.Remove(sun);
        else if (light is Lamp lamp) _lamps.Remove(lamp);
    }

    internal void Add(LevelOfDetailGroup group) => _detailGroups.Add(group);

    internal void Remove(LevelOfDetailGroup group) => _detailGroups.Remove(group);

    /// <summary>Decides how much of each thing the camera that begins to draw is shown.</summary>
    /// <param name="turn">A new number for each drawing, above 0.</param>
    internal void ChooseDetails(DrawList view, long turn)
    {
        for (int i = 0; i < _detailGroups.Count; i++) _detailGroups[i].Choose(view, turn);
    }

    internal void BeginCamera(Camera camera) => Callbacks.Raise(CameraBegins, camera, camera);

    internal void EndCamera(Camera camera) => Callbacks.Raise(CameraEnded, camera, camera);
}
