using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content;

/// <summary>
/// What objects are made from, as often as needed: a file of the content, or code. All its objects and components exist,
/// and know each other, before the first of them wakes.
/// </summary>
public sealed class Template
{
    private readonly Lazy<Func<SceneObject>> _make;

    /// <summary>A template in code. The function makes a new object each time.</summary>
    public Template(string name, Func<SceneObject> make)
    {
        Path = name;
        Plan = new ObjectPlan { Place = new ContentPlace(name, 0) };
        _make = new Lazy<Func<SceneObject>>(make);
    }

    internal Template(AssetStore assets, string path, ObjectPlan plan)
    {
        Path = path;
        Plan = plan;
        IsFile = true;
        _make = new Lazy<Func<SceneObject>>(() =>
        {
            ObjectTree tree = new TreePlanner(assets).Plan(path, plan);
            return () => tree.Make()[0];
        });
    }

    /// <summary>Its place in the content folder, or the name that code gave it.</summary>
    public string Path { get; }

    /// <summary>
    /// An object made from it that never wakes: to read what the template holds without making one. Nobody changes it.
    /// Its parts count as inactive in searches.
    /// </summary>
    public SceneObject Model => field ??= Create();

    internal ObjectPlan Plan { get; }

    /// <summary>False for templates in code, which no file can name.</summary>
    internal bool IsFile { get; }

    /// <summary>Makes an object that belongs nowhere yet. It wakes when it joins a scene.</summary>
    public SceneObject Create() => _make.Value();

    /// <summary>Makes an object below another, at the template's place within it. It is awake when this returns, unless it is to be inactive.</summary>
    public SceneObject Instantiate(SceneObject parent, bool isActive = true)
    {
        SceneObject made = Create(isActive);
        made.Parent = parent;
        return made;
    }

    /// <summary>Makes an object at the top of a scene, at the template's own place.</summary>
    /// <inheritdoc cref="Instantiate(SceneObject, bool)"/>
    public SceneObject Instantiate(Scene scene, bool isActive = true) => scene.Add(Create(isActive));

    public override string ToString() => Path;

    private SceneObject Create(bool isActive)
    {
        SceneObject made = Create();
        if (!isActive) made.IsActiveItself = false;
        return made;
    }
}
