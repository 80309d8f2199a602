/*
 * Turns the JSON of objects into plans, which TreePlanner later puts together with their
 * templates. Read sends each property on by its first letter: a capital means a component,
 * anything else one of the object's own keys. Lists of children and changes lead back to Read, so
 * plans nest as the file does. The ValueReader logs mistakes and gives null, which in a plan means
 * that the file says nothing of that value.
 */
using System.Numerics;
using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Reading;

/// <summary>
/// Reads objects of a content file. What an object itself has is written small ("position"); each component stands
/// under its type's name ("RampCreator").
/// </summary>
internal sealed class ObjectReader(ValueReader values)
{
    /// <summary>
    /// Only for guessing at misspelt keys. The switch in ReadOwn decides what is read, so a new key
    /// belongs in both.
    /// </summary>
    private static readonly string[] Keys =
        ["name", "template", "note", "tag", "layer", "active", "static", "position", "rotation", "scale", "changes", "children"];

    public List<ObjectPlan> ReadList(JToken? json)
    {
        // Entries that are no objects are logged and dropped. A missing list is an empty one,
        // without complaint.
        if (json is JArray list) return [.. list.Select(Read).OfType<ObjectPlan>()];
        if (json is not null) values.Report(json, "A list of objects in [ ] is wanted.");
        return [];
    }

    public ObjectPlan? Read(JToken json)
    {
        if (json is not JObject members)
        {
            values.Report(json, "An object in { } is wanted.");
            return null;
        }

        var plan = new ObjectPlan { Place = values.Place(json) };
        foreach (JProperty member in members.Properties())
        {
            if (member.Name.Length > 0 && char.IsUpper(member.Name[0])) ReadComponent(plan, member);
            else ReadOwn(plan, member.Name, member.Value, member);
        }

        return plan;
    }

    private void ReadOwn(ObjectPlan plan, string key, JToken json, JProperty member)
    {
        switch (key)
        {
            case "note":
                break;
            case "name":
                plan.Name = ReadValue<string>(json);
                break;
            case "template":
                plan.Template = ReadValue<string>(json);
                break;
            case "tag":
                plan.Tag = ReadValue<string>(json);
                break;
            case "layer":
                plan.Layer = ReadLayer(json);
                break;
            case "active":
                plan.IsActive = ReadValue<bool?>(json);
                break;
            case "static":
                plan.IsStatic = ReadValue<bool?>(json);
                break;
            case "position":
                plan.Position = ReadValue<Vector3?>(json);
                break;
            case "rotation":
                plan.Rotation = ReadValue<Quaternion?>(json);
                break;
            case "scale":
                // One number scales all axes alike: 2 gives (2, 2, 2).
                plan.Scale = json is JArray ? ReadValue<Vector3?>(json) : ReadValue<float?>(json) is { } size ? new Vector3(size) : null;
                break;
            case "changes":
                ReadChanges(plan, json);
                break;
            case "children":
                plan.Children.AddRange(ReadList(json));
                break;
            default:
                values.Report(member, $"An object has no \"{key}\".{Spelling.Suggest(key, Keys)}");
                break;
        }
    }

    private int? ReadLayer(JToken json)
    {
        int? layer = ReadValue<int?>(json);
        // Null passes without a message, as either the file says null or the mistake is logged
        // already.
        if (layer is null or (>= 0 and <= 31)) return layer;
        values.Report(json, "Layers go from 0 to 31.");
        return null;
    }

    /// <summary>
    /// The value is made at once, with no objects around it, so this suits only types that name
    /// none. T must be able to hold null, hence "bool?" and not "bool": a failed read gives null,
    /// and casting that to a plain bool would throw.
    /// </summary>
    private T? ReadValue<T>(JToken json) => (T?)values.TryRead(json, typeof(T))?.Make(null, []);

    private void ReadComponent(ObjectPlan plan, JProperty member)
    {
        // What follows "@" only tells components of one type apart. "RampCreator@2" finds the type
        // RampCreator, but the whole text stays the key by which TreePlanner matches templates.
        string name = member.Name.Split('@')[0];
        if (values.Types.Find(name, typeof(Component)) is not { } type)
        {
            values.Report(member, values.Types.Explain(name, typeof(Component)));
            return;
        }

        // A component without values is an order to remove the template's one. So a record that
        // can't be read must add nothing, or a mistake would count as a removal.
        if (member.Value.Type == JTokenType.Null)
            plan.Components.Add(new ComponentPlan(member.Name, null, values.Place(member)));
        else if (values.TryReadRecord(member.Value, StoredType.Of(type)) is { } read)
            plan.Components.Add(new ComponentPlan(member.Name, read, values.Place(member)));
    }

    /// <summary>
    /// Paths stay text here. TreePlanner looks them up once the template's objects are there.
    /// </summary>
    private void ReadChanges(ObjectPlan plan, JToken json)
    {
        if (json is not JObject changes)
        {
            values.Report(json, "Changes by the paths of objects in { } are wanted.");
            return;
        }

        foreach (JProperty change in changes.Properties())
            plan.Changes.Add((change.Name, change.Value.Type == JTokenType.Null ? null : Read(change.Value)));
    }
}
