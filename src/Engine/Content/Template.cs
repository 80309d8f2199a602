using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content;

/// <summary>
/// What objects are made from, as often as needed: a file of the content, or code. All its objects and components exist,
/// and know each other, before the first of them wakes.
/// </summary>
public sealed class Template
{
    private readonly AssetStore? _assets;
    private readonly Func<SceneObject>? _make;
    private ObjectTree? _tree;

    /// <summary>A template in code. The function makes a new object each time.</summary>
    public Template(string name, Func<SceneObject> make)
    {
        Path = name;
        Plan = new ObjectPlan { Place = new ContentPlace(name, 0) };
        _make = make;
    }

    internal Template(AssetStore assets, string path, ObjectPlan plan)
    {
        Path = path;
        Plan = plan;
        _assets = assets;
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
    internal bool IsFile => _assets is not null;

    /// <summary>
    /// What files say of a component in this template, or nothing. No object is made for it, and none of the models that it shows is read.
    /// </summary>
    /// <param name="path">The path of the component's object, as "changes" give it.</param>
    public T? FindValue<T>(string path, string component, string member)
        where T : struct
    {
        RecordValue? said = Plan.Find(path)?.Components.Find(part => part.Key == component)?.Values;
        if (said?.Members.FirstOrDefault(known => known.Member.Name == member).Value is { } value) return (T?)value.Make(null, []);
        return Plan.Template is { } below ? _assets!.Load<Template>(below).FindValue<T>(path, component, member) : null;
    }

    /// <summary>Makes an object that belongs nowhere yet. It wakes when it joins a scene.</summary>
    public SceneObject Create()
    {
        if (_make is not null) return _make();
        _tree ??= new TreePlanner(_assets!).Plan(Path, Plan);
        return _tree.Make()[0];
    }

    /// <summary>Makes an object as scenes have it: written to a file, it names this template and says only what is different.</summary>
    public SceneObject CreatePart() => _assets is null
        ? Create()
        : new TreePlanner(_assets).Plan("", new ObjectPlan { Template = Path, Place = Plan.Place }).Make()[0];

    /// <summary>
    /// Makes an object below another, at the template's place within it. It is awake when this returns, unless it is to be inactive.
    /// </summary>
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
