using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Scenes;

/// <summary>
/// A named thing in a scene: a place, components that make it do something, and children.
/// It can be built whole, with nested initialisers, before it joins a scene; its components wake when it does.
/// </summary>
public class SceneObject : IMortal
{
    private static int lastId;

    private bool _isActiveItself = true;
    private bool _isDying;
    private SceneObject? _parent;

    public SceneObject(string name = "")
    {
        Name = name;
        Components = new ComponentList(this);
        Children = new ChildList(this);
        Transform = CreateTransform();
    }

    /// <summary>A number that no other object of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; set; }

    /// <summary>What kind of thing this is, for those who touch or seek it.</summary>
    public string Tag { get; set; } = "";

    /// <summary>0 to 31: decides what it collides with and which cameras see it.</summary>
    public int Layer { get; set; }

    /// <summary>It never moves, so that others may count on its place.</summary>
    public bool IsStatic { get; set; }

    /// <summary>Made by a component while the game runs: files of the scene leave it out.</summary>
    public bool IsGenerated { get; set; }

    /// <summary>What it was made from, if anything.</summary>
    public Template? Template { get; internal init; }

    public Transform Transform { get; }

    public ComponentList Components { get; }

    /// <summary>In drawing order for interfaces, in order of creation otherwise.</summary>
    public ChildList Children { get; }

    /// <summary>The world it lives in, once it has joined a scene.</summary>
    public World? World => Scene?.World;

    /// <summary>The scene it belongs to, or none while it is being built.</summary>
    public Scene? Scene { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Active in a living scene, and so is everything above it.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Its own switch, whatever its parents say.</summary>
    public bool IsActiveItself
    {
        get => _isActiveItself;
        set
        {
            if (_isActiveItself == value) return;
            _isActiveItself = value;
            RefreshActivity();
            _parent?.OnChildrenChanged();
        }
    }

    /// <summary>Setting it keeps the place within the parent. Use <see cref="MoveTo"/> to keep the place in the world.</summary>
    public SceneObject? Parent
    {
        get => _parent;
        set => MoveTo(value, keepWorldPose: false);
    }

    public int SiblingIndex
    {
        get => _parent?.Children.IndexOf(this) ?? Scene?.IndexOfRoot(this) ?? 0;
        set
        {
            if (_parent is not null) _parent.Children.Move(this, value);
            else Scene?.MoveRoot(this, value);
        }
    }

    /// <summary>Gives it another parent, or makes it a root of its scene.</summary>
    public virtual void MoveTo(SceneObject? parent, bool keepWorldPose)
    {
        if (parent == _parent) return;
        if (parent is not null && parent.IsWithin(this))
            throw new InvalidOperationException($"{this} can't move into its own descendant {parent}.");

        Vector3 position = keepWorldPose ? Transform.Position : default;
        Quaternion rotation = keepWorldPose ? Transform.Rotation : default;
        Vector3 scale = keepWorldPose ? Transform.Scale : default;

        LeavePlace();
        _parent = parent;
        if (parent is not null) parent.Children.Attach(this);
        else Scene?.AttachRoot(this);
        Transform.MarkStale();
        if (keepWorldPose) Transform.SetWorld(position, rotation, scale);

        JoinScene(parent is null ? Scene : parent.Scene);
    }

    public T Add<T>()
        where T : Component, new()
    {
        var component = new T();
        Components.Add(component);
        return component;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The object itself if it is of a kind, or its first component that is; interfaces count too.</summary>
    public T? Get<T>()
        where T : class
    {
        if (this is T self) return self;
        for (int i = 0; i < Components.Count; i++)
        {
            if (Components[i] is T found) return found;
        }

        return null;
    }

    /// <summary>The nearest component of a kind on this object or above it.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (SceneObject? at = this; at is not null; at = at._parent)
        {
            if (at.Get<T>() is { } found) return found;
        }

        return null;
    }

    /// <summary>The first component of a kind on this object or below it, in hierarchy order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActive) return null;
        if (Get<T>() is { } own) return own;
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i].GetInChildren<T>(includeInactive) is { } found) return found;
        }

        return null;
    }

    /// <summary>Adds all components of a kind on this object and below it to a list, in hierarchy order.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActive) return;
        if (this is T self) found.Add(self);
        for (int i = 0; i < Components.Count; i++)
        {
            if (Components[i] is T match) found.Add(match);
        }

        for (int i = 0; i < Children.Count; i++) Children[i].CollectInChildren(found, includeInactive);
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first direct child of exactly this name.</summary>
    public SceneObject? FindChild(string name)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i].Name == name) return Children[i];
        }

        return null;
    }

    /// <summary>Itself for an empty name, else the first object below it of a name, or at a path such as "arm/hand".</summary>
    public SceneObject? FindBelow(string name)
    {
        if (name.Length == 0) return this;
        int slash = name.IndexOf('/', StringComparison.Ordinal);
        if (slash >= 0) return FindChild(name[..slash])?.FindBelow(name[(slash + 1)..]);
        if (FindChild(name) is { } child) return child;
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i].FindBelow(name) is { } found) return found;
        }

        return null;
    }

    public bool IsWithin(SceneObject other)
    {
        for (SceneObject? at = this; at is not null; at = at._parent)
        {
            if (at == other) return true;
        }

        return false;
    }

    public void SetLayerOfAll(int layer)
    {
        Layer = layer;
        for (int i = 0; i < Children.Count; i++) Children[i].SetLayerOfAll(layer);
    }

    public void SetTagOfAll(string tag)
    {
        Tag = tag;
        for (int i = 0; i < Children.Count; i++) Children[i].SetTagOfAll(tag);
    }

    /// <summary>Destroys it at the end of this frame. Until then it is still there and still found.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (World is { } world) world.Destroy(this);
        else DestroyNow();
    }

    /// <summary>Destroys it within this call, for tools and for rebuilding what it made itself.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed || _isDying) return;
        _isDying = true;
        Deactivate();
        EndLife();
        LeavePlace();
        _parent = null;
    }

    /// <summary>The names from the root down to this object.</summary>
    public override string ToString() => _parent is null ? Name : $"{_parent}/{Name}";

    protected virtual Transform CreateTransform() => new(this);

    /// <summary>A child has joined or left, stands elsewhere in the order, or was switched on or off.</summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    /// <summary>Called while it is switched on or off, after its components and before its children. It may hear of the same state twice.</summary>
    private protected virtual void OnActivityChanged()
    {
    }

    /// <summary>Takes it off the list that it stands in, of children or roots.</summary>
    internal void LeavePlace()
    {
        if (_parent is not null) _parent.Children.Detach(this);
        else Scene?.DetachRoot(this);
    }

    /// <summary>Lets it and all below it live in a scene, or in none. What is active in both goes on undisturbed.</summary>
    internal void JoinScene(Scene? scene)
    {
        if (scene is not null && World is { } world && world != scene.World)
            throw new InvalidOperationException($"{this} can't move into another world.");

        // Its components switch off while they still know where they were.
        if (!ShouldBeActive(scene) || scene?.Picture != Scene?.Picture) Deactivate();
        SetScene(scene);
        RefreshActivity();
    }

    internal void RefreshActivity()
    {
        bool shouldBeActive = ShouldBeActive(Scene);
        if (shouldBeActive == IsActive) return;
        if (shouldBeActive) Activate();
        else Deactivate();
    }

    private bool ShouldBeActive(Scene? scene) =>
        _isActiveItself && !_isDying && !IsDestroyed && scene is { IsActive: true } && (_parent is null || _parent.IsActive);

    private void SetScene(Scene? scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        for (int i = 0; i < Children.Count; i++) Children[i].SetScene(scene);
    }

    private void Activate()
    {
        IsActive = true;

        // Whoever wakes may add, move and destroy others, or switch this object off again. Once something has left the list
        // the walk starts anew; it passes over those that are done.
        for (int i = 0; i < Components.Count && IsActive; i++)
        {
            int removals = Components.RemovalCount;
            Components[i].RefreshActivity();
            if (Components.RemovalCount != removals) i = -1;
        }

        OnActivityChanged();
        for (int i = 0; i < Children.Count && IsActive; i++)
        {
            int removals = Children.RemovalCount;
            Children[i].RefreshActivity();
            if (Children.RemovalCount != removals) i = -1;
        }
    }

    private void Deactivate()
    {
        if (!IsActive) return;
        IsActive = false;
        for (int i = 0; i < Components.Count && !IsActive; i++)
        {
            int removals = Components.RemovalCount;
            Component component = Components[i];
            component.RefreshActivity();
            component.StopAllRoutines();
            if (Components.RemovalCount != removals) i = -1;
        }

        OnActivityChanged();
        for (int i = 0; i < Children.Count && !IsActive; i++)
        {
            int removals = Children.RemovalCount;
            Children[i].Deactivate();
            if (Children.RemovalCount != removals) i = -1;
        }
    }

    /// <summary>Ends the components below it, then its own. Only then it counts as destroyed.</summary>
    private void EndLife()
    {
        _isDying = true;
        for (int i = 0; i < Children.Count; i++)
        {
            int removals = Children.RemovalCount;
            if (!Children[i].IsDestroyed) Children[i].EndLife();
            if (Children.RemovalCount != removals) i = -1;
        }

        for (int i = 0; i < Components.Count; i++)
        {
            int removals = Components.RemovalCount;
            Components[i].EndLife();
            if (Components.RemovalCount != removals) i = -1;
        }

        IsDestroyed = true;
    }
}
