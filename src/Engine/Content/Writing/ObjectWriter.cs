/*
 * Turns a scene object into JSON by comparing it with a basis, which is its template's model or an
 * empty object, and keeping the differences. Match pairs children with those of the template:
 * pairs go through AddChanges into one flat "changes" object keyed by path, and the rest are
 * written under "children" by Write itself, each against its own template. GiveLabels has to run
 * before components are compared, because their keys both pair them and name them in the JSON.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Writing;

/// <summary>Writes objects with what tells them from their templates, or from an empty object.</summary>
internal sealed class ObjectWriter(ValueWriter values)
{
    private static readonly SceneObject Empty = new();

    public JObject Write(SceneObject thing)
    {
        GiveLabels(thing);
        if (thing.Template is not { IsFile: true } template) return WriteOwn(thing, Empty, null, thing.Children.Where(IsSaved));

        SceneObject model = template.Model;
        List<(SceneObject? Child, SceneObject Basis)> pairs = Match(thing, model, out List<SceneObject> added);
        var changes = new JObject();
        foreach ((SceneObject? child, SceneObject basis) in pairs) AddChanges(changes, "", child, basis);

        JObject json = WriteOwn(thing, model, template.Path, added);
        if (changes.Count == 0) return json;
        // Keeps "changes" ahead of "children" in the file.
        if (json.Property("children") is { } children) children.AddBeforeSelf(new JProperty("changes", changes));
        else json["changes"] = changes;
        return json;
    }

    /// <summary>Writes what the template's object has become: an entry for it, and for each object below it that has changed.</summary>
    private void AddChanges(JObject changes, string above, SceneObject? thing, SceneObject basis)
    {
        string path = above + ScenePath.GetStep(basis);
        // The template's child is gone, so null marks its removal and nothing below it needs an
        // entry.
        if (thing is null)
        {
            changes[path] = JValue.CreateNull();
            return;
        }

        GiveLabels(thing);
        List<(SceneObject? Child, SceneObject Basis)> pairs = Match(thing, basis, out List<SceneObject> added);
        JObject own = WriteOwn(thing, basis, null, added);
        // An unchanged object gets no entry, yet the walk goes on below it: if only Arm inside
        // Body differs, the one key is "Body/Arm".
        if (own.Count > 0) changes[path] = own;
        foreach ((SceneObject? child, SceneObject childBasis) in pairs) AddChanges(changes, path + "/", child, childBasis);
    }

    private JObject WriteOwn(SceneObject thing, SceneObject basis, string? template, IEnumerable<SceneObject> children)
    {
        var json = new JObject();
        Add(json, "name", thing.Name, basis.Name);
        if (template is not null) json["template"] = template;
        Add(json, "tag", thing.Tag, basis.Tag);
        Add(json, "layer", thing.Layer, basis.Layer);
        Add(json, "active", thing.IsActiveItself, basis.IsActiveItself);
        Add(json, "static", thing.IsStatic, basis.IsStatic);
        Add(json, "position", thing.Transform.LocalPosition, basis.Transform.LocalPosition);
        Add(json, "rotation", thing.Transform.LocalRotation, basis.Transform.LocalRotation);

        Vector3 scale = thing.Transform.LocalScale;
        // An even scale is written as one number, (2, 2, 2) as 2. Against a basis of (2, 1, 1)
        // comparing X alone would hide the change, so NaN, which equals no ordinary number, forces
        // it out.
        if (scale == new Vector3(scale.X)) Add(json, "scale", scale.X, basis.Transform.LocalScale == scale ? scale.X : float.NaN);
        else Add(json, "scale", scale, basis.Transform.LocalScale);

        AddComponents(json, thing, basis);
        var below = new JArray(children.Select(Write));
        if (below.Count > 0) json["children"] = below;
        return json;
    }

    private void Add<T>(JObject json, string key, T value, T usual)
    {
        if (!EqualityComparer<T>.Default.Equals(value, usual)) json[key] = values.Write(value);
    }

    private void AddComponents(JObject json, SceneObject thing, SceneObject basis)
    {
        foreach (Component component in thing.Components)
        {
            if (component.IsGenerated) continue;
            Component? usual = basis.Components.FirstOrDefault(each => each.Key == component.Key);
            JObject members = values.WriteMembers(component, usual, thing, basis);
            // A component that the basis lacks is written even with no members, since its key
            // alone says that it exists.
            if (usual is null || members.Count > 0) json[component.Key] = members;
        }

        foreach (Component gone in basis.Components)
        {
            // Null takes away a component that the basis has.
            if (thing.Components.All(each => each.Key != gone.Key)) json[gone.Key] = JValue.CreateNull();
        }
    }

    /// <summary>Finds for each child that the template gave the one that it has become.</summary>
    /// <param name="added">Those that came later.</param>
    private static List<(SceneObject? Child, SceneObject Basis)> Match(SceneObject thing, SceneObject basis, out List<SceneObject> added)
    {
        added = [.. thing.Children.Where(IsSaved)];
        var pairs = new List<(SceneObject?, SceneObject)>();
        foreach (SceneObject expected in basis.Children)
        {
            SceneObject? child = added.Find(each => each.Name == expected.Name);
            // Taking the match out lets a second child of the same name pair with the next one,
            // and leaves only additions in the list. A renamed child finds no match: its old name
            // gets null and it is written whole as an addition.
            if (child is not null) added.Remove(child);
            pairs.Add((child, expected));
        }

        return pairs;
    }

    /// <summary>Components of one type need different names.</summary>
    private static void GiveLabels(SceneObject thing)
    {
        var known = new HashSet<string>();
        foreach (Component component in thing.Components)
        {
            // Changes the live component's label until its key is free: the first keeps its key,
            // the second tries 2, then 3 if that is taken too.
            for (int number = 2; !known.Add(component.Key); number++) component.Label = $"{number}";
        }
    }

    private static bool IsSaved(SceneObject thing) => !thing.IsGenerated;
}
