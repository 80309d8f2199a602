namespace Korvalo.Engine.Rendering;

/// <summary>All that can be seen in a world: drawables, cameras, lights and the air between them. It knows no graphics card.</summary>
public sealed class Picture
{
    private readonly List<Drawable> _drawables = [];
    private readonly List<Camera> _cameras = [];

    public IReadOnlyList<Drawable> Drawables => _drawables;

    /// <summary>In the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras => _cameras;

    internal void Add(Drawable drawable) => _drawables.Add(drawable);

    internal void Remove(Drawable drawable) => _drawables.Remove(drawable);

    internal void Add(Camera camera)
    {
        int place = _cameras.FindIndex(other => other.Order > camera.Order);
        _cameras.Insert(place < 0 ? _cameras.Count : place, camera);
    }

    internal void Remove(Camera camera) => _cameras.Remove(camera);
}
