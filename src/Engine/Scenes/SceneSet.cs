using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Scenes;

/// <summary>The scenes of a world: those that are loaded, and those on their way.</summary>
public sealed class SceneSet
{
    private readonly World _world;
    private readonly List<Scene> _loaded = [];
    private readonly List<SceneLoading> _loadings = [];

    internal SceneSet(World world)
    {
        _world = world;
        Lasting = Create("Lasting");
    }

    /// <summary>Asked in order for a scene by name.</summary>
    public List<ISceneSource> Sources { get; } = [];

    public IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>The scene of things that outlive all others.</summary>
    public Scene Lasting { get; }

    /// <summary>Makes an empty scene that is active from the start.</summary>
    /// <param name="picture">Where it is seen; none for the picture of the world.</param>
    public Scene Create(string name, Picture? picture = null)
    {
        var scene = new Scene(_world, name, picture);
        scene.Activate();
        _loaded.Add(scene);
        return scene;
    }

    public bool Has(string name) => Sources.Exists(source => source.Has(name));

    /// <summary>Starts to load a scene beside the others. An unknown name gives a loading that fails.</summary>
    public SceneLoading Load(string name) => Load(name, Activate);

    /// <summary>Loads a scene in place of all others. They go when it is ready to wake; lasting things stay.</summary>
    public SceneLoading LoadAlone(string name) => Load(name, ActivateAlone);

    /// <summary>Destroys a scene and everything in it at the end of this frame. One that is still on its way in never arrives.</summary>
    public void Unload(Scene scene)
    {
        if (scene == Lasting) throw new InvalidOperationException("The scene of lasting things can't be unloaded.");
        _world.Destroy(scene);
    }

    public Scene? Find(string name) => _loaded.Find(scene => scene.Name == name);

    /// <summary>The first active object of exactly this name in all loaded scenes.</summary>
    public SceneObject? FindObject(string name)
    {
        for (int i = 0; i < _loaded.Count; i++)
        {
            if (_loaded[i].Find(name) is { } found) return found;
        }

        return null;
    }

    /// <summary>The first component of a kind in all loaded scenes.</summary>
    public T? Get<T>(bool includeInactive = false)
        where T : class
    {
        for (int i = 0; i < _loaded.Count; i++)
        {
            if (_loaded[i].Get<T>(includeInactive) is { } found) return found;
        }

        return null;
    }

    /// <summary>All components of a kind in all loaded scenes, in hierarchy order.</summary>
    public List<T> GetAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (Scene scene in _loaded)
        {
            foreach (SceneObject root in scene.Roots) root.CollectInChildren(found, includeInactive);
        }

        return found;
    }

    /// <summary>Lets an object outlive its scene.</summary>
    public void Keep(SceneObject thing) => Lasting.Add(thing);

    internal void AdvanceLoadings()
    {
        for (int i = 0; i < _loadings.Count; i++) _loadings[i].Advance();
        _loadings.RemoveAll(static loading => loading.IsDone);
    }

    internal void UnloadNow(Scene scene)
    {
        _loaded.Remove(scene);
        scene.Unload();
    }

    /// <summary>Takes down all scenes, the latest first and lasting things last.</summary>
    internal void UnloadAll()
    {
        while (_loaded.Count > 0) UnloadNow(_loaded[^1]);
    }

    private SceneLoading Load(string name, Action<Scene> activate)
    {
        var scene = new Scene(_world, name);
        ISceneSource? source = Sources.Find(candidate => candidate.Has(name));
        var loading = new SceneLoading(scene, source?.Fill(scene) ?? Missing(name), activate);
        _loadings.Add(loading);
        return loading;
    }

    private void ActivateAlone(Scene scene)
    {
        for (int i = _loaded.Count - 1; i >= 0; i--)
        {
            if (_loaded[i] != Lasting) UnloadNow(_loaded[i]);
        }

        Activate(scene);
    }

    private void Activate(Scene scene)
    {
        _loaded.Add(scene);
        scene.Activate();
    }

    private static IEnumerable<float> Missing(string name)
    {
        yield return 0f;
        throw new FileNotFoundException($"There is no scene called \"{name}\".");
    }
}
