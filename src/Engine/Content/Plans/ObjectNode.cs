using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>An object to be made, with all that its file and its templates say of it.</summary>
internal sealed class ObjectNode
{
    public string Name { get; set; } = "";

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public bool IsActive { get; set; } = true;

    public bool IsStatic { get; set; }

    public Vector3 Position { get; set; }

    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    public Vector3 Scale { get; set; } = Vector3.One;

    public Template? Template { get; set; }

    public List<ComponentNode> Components { get; } = [];

    public ObjectNode? Parent { get; private set; }

    public List<ObjectNode> Children { get; } = [];

    /// <summary>The numbers of all objects that its components name.</summary>
    public List<int> Known { get; } = [];

    /// <summary>Its place among all objects that are made together.</summary>
    public int Index { get; set; }

    public void Add(ObjectNode child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    /// <summary>Whether an object that was made of it still has all the components that it was made with, where they were.</summary>
    public bool IsWhole(SceneObject thing)
    {
        if (thing.Components.Count < Components.Count) return false;
        for (int i = 0; i < Components.Count; i++)
        {
            if (thing.Components[i].GetType() != Components[i].Type.Type || thing.Components[i].Label != Components[i].Label) return false;
        }

        return true;
    }

    /// <summary>
    /// The object at a path from here: names of children, ".." for the parent, a leading "/" for the top.
    /// "crate[2]" is the second child called crate, "[2]" the second of all.
    /// </summary>
    public ObjectNode Find(string path, ObjectNode? top)
    {
        ObjectNode? at = path.StartsWith('/') ? top : this;
        foreach (string step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            ObjectNode? next = at?.Step(step);
            at = next ?? throw new FormatException(at is null ? "There is nothing above." : $"\"{at.Name}\" has no \"{step}\".");
        }

        return at ?? throw new FormatException("There is nothing above.");
    }

    private ObjectNode? Step(string step)
    {
        if (step == ".") return this;
        if (step == "..") return Parent;

        int bracket = step.EndsWith(']') ? step.LastIndexOf('[') : -1;
        if (bracket < 0) return Children.Find(child => child.Name == step);

        string name = step[..bracket];
        if (!int.TryParse(step[(bracket + 1)..^1], NumberStyles.None, CultureInfo.InvariantCulture, out int number)) return null;
        return Children.Where(child => name.Length == 0 || child.Name == name).ElementAtOrDefault(number - 1);
    }
}
