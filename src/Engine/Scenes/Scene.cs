namespace Korvalo.Engine.Scenes;

/// <summary>A tree of objects that is loaded and unloaded as one. Its objects wake when it becomes active.</summary>
public sealed class Scene(World world, string name)
{
    private readonly List<SceneObject> _roots = [];

    public World World { get; } = world;

    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>False while it is being filled, and again once it has been unloaded.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Puts an object, with all below it, into the scene as a root. In an active scene it wakes at once.</summary>
    public T Add<T>(T thing)
        where T : SceneObject
    {
        if (thing.Parent is not null) thing.MoveTo(null, keepWorldPose: true);
        if (thing.Scene == this) return thing;

        thing.Scene?.DetachRoot(thing);
        _roots.Add(thing);
        thing.JoinScene(this);
        thing.RefreshActivity();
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

    public override string ToString() => Name;

    /// <summary>Wakes everything in it.</summary>
    internal void Activate()
    {
        IsActive = true;
        for (int i = 0; i < _roots.Count; i++) _roots[i].RefreshActivity();
    }

    internal void Unload()
    {
        while (_roots.Count > 0) _roots[^1].DestroyNow();
        IsActive = false;
    }

    internal void AttachRoot(SceneObject root) => _roots.Add(root);

    internal void DetachRoot(SceneObject root) => _roots.Remove(root);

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
