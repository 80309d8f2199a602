/*
 * Creates a new array or list on each Make, with the items in their stored order. Settle returns a
 * new ListValue of settled items and leaves this one as it was; it has to come before Make where
 * items hold references.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>An array or list. Every object gets its own.</summary>
internal sealed class ListValue(Type type, Type elementType, IReadOnlyList<StoredValue> items) : StoredValue
{
    public override StoredValue Settle(in Surroundings around)
    {
        var settled = new StoredValue[items.Count];
        for (int i = 0; i < settled.Length; i++) settled[i] = items[i].Settle(around);
        return new ListValue(type, elementType, settled);
    }

    public override IEnumerable<AssetReference> GetNeeds() => items.SelectMany(static item => item.GetNeeds());

    public override bool Names(Predicate<int> isMeant) => items.Any(item => item.Names(isMeant));

    public override object Make(object? present, SceneObject[] built)
    {
        // An array cannot grow, so it gets its full length and element type at once. A list starts
        // empty from its own type and grows by Add.
        if (type.IsArray)
        {
            var array = Array.CreateInstance(elementType, items.Count);
            for (int i = 0; i < items.Count; i++) array.SetValue(items[i].Make(null, built), i);
            return array;
        }

        var list = (IList)Activator.CreateInstance(type)!;
        foreach (StoredValue item in items) list.Add(item.Make(null, built));
        return list;
    }
}
