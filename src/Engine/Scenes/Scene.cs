using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Scenes;

/// <summary>Objects that are loaded and unloaded as one. They wake when the scene becomes active.</summary>
/// <param name="picture">Where it is seen; none for the picture of the world.</param>
public sealed class Scene(World world, string name, Picture? picture = null) : IMortal
{
    private readonly List<SceneObject> _roots = [];
    private SceneContent? _content;

    /// <summary>Grows when a root leaves its place, so that walks over the list notice.</summary>
    private int _removalCount;

    public World World { get; } = world;

    public string Name { get; } = name;

    /// <summary>Cameras, lights and things are seen together only if their scenes share one.</summary>
    public Picture Picture { get; } = picture ?? world.Picture;

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>False while it is being filled, and again as soon as it is taken down: who is disabled then goes with the scene.</summary>
    public bool IsActive { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Puts an object, with all below it, into the scene as a root. In an active scene it wakes at once.</summary>
    public T Add<T>(T thing)
        where T : SceneObject
    {
        if (thing.Parent is not null) thing.MoveTo(null, keepWorldPose: true);
        if (thing.Scene == this) return thing;

        thing.LeavePlace();
        _roots.Add(thing);
        thing.JoinScene(this);
        return thing;
    }

    /// <summary>The first active object of exactly this name, in hierarchy order.</summary>
    public SceneObject? Find(string name)
    {
        foreach (SceneObject root in _roots)
        {
            if (FindWithin(root, name) is { } found) return found;
        }

        return null;
    }

    /// <summary>The first component of a kind, in hierarchy order.</summary>
    public T? Get<T>(bool includeInactive = false)
        where T : class
    {
        foreach (SceneObject root in _roots)
        {
            if (root.GetInChildren<T>(includeInactive) is { } found) return found;
        }

        return null;
    }

    /// <summary>
    /// Brings everything in it back to how it was loaded, within this call: what its file names is made anew, and what has come since goes.
    /// </summary>
    /// <param name="stays">
    /// True for objects that are still as they were made, apart from their place. They stay, with what they have generated; those below them are
    /// judged one by one. What their file lets them know of others that are made anew, they are told anew.
    /// </param>
    /// <returns>False for a scene that stands in no file. Nothing has happened to it.</returns>
    public bool TryRenew(Predicate<SceneObject> stays)
    {
        _content?.Renew(this, stays);
        return _content is not null;
    }

    public override string ToString() => Name;

    /// <summary>Puts in what its file holds.</summary>
    internal void Fill(SceneContent content)
    {
        _content = content;
        foreach (SceneObject root in content.Roots) Add(root);
    }

    /// <summary>Wakes everything in it.</summary>
    internal void Activate()
    {
        IsActive = true;
        for (int i = 0; i < _roots.Count; i++)
        {
            int removals = _removalCount;
            _roots[i].RefreshActivity();
            if (_removalCount != removals) i = -1;
        }
    }

    /// <summary>Destroys everything in it, what was made last first.</summary>
    internal void Unload()
    {
        if (IsDestroyed) return;
        IsActive = false;
        while (_roots.Count > 0)
        {
            SceneObject last = _roots[^1];
            last.DestroyNow();

            // Somebody may have put it here when it was destroyed already: then it doesn't leave by itself.
            DetachRoot(last);
        }

        IsDestroyed = true;
    }

    internal void AttachRoot(SceneObject root) => _roots.Add(root);

    internal void DetachRoot(SceneObject root)
    {
        if (_roots.Remove(root)) _removalCount++;
    }

    internal void MoveRoot(SceneObject root, int index)
    {
        if (!_roots.Remove(root)) return;
        _removalCount++;
        _roots.Insert(Math.Clamp(index, 0, _roots.Count), root);
    }

    internal int IndexOfRoot(SceneObject root) => _roots.IndexOf(root);

    private static SceneObject? FindWithin(SceneObject at, string name)
    {
        if (!at.IsActive) return null;
        if (at.Name == name) return at;
        foreach (SceneObject child in at.Children)
        {
            if (FindWithin(child, name) is { } found) return found;
        }

        return null;
    }
}
