/*
 * Creates a new dictionary on each Make, with the keys used as they are and the values made
 * afresh. Settle has to come first where values hold references, as these throw when made
 * unsettled; it returns a new instance and leaves this one as it was.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>A dictionary. Every object gets its own.</summary>
internal sealed class DictionaryValue(Type type, IReadOnlyList<(object Key, StoredValue Value)> entries) : StoredValue
{
    public override StoredValue Settle(in Surroundings around)
    {
        var settled = new (object, StoredValue)[entries.Count];
        for (int i = 0; i < settled.Length; i++) settled[i] = (entries[i].Key, entries[i].Value.Settle(around));
        return new DictionaryValue(type, settled);
    }

    public override IEnumerable<AssetReference> GetNeeds() => entries.SelectMany(static entry => entry.Value.GetNeeds());

    public override bool Names(Predicate<int> isMeant) => entries.Any(entry => entry.Value.Names(isMeant));

    public override object Make(object? present, SceneObject[] built)
    {
        var dictionary = (IDictionary)Activator.CreateInstance(type)!;
        // Setting by key lets the later of two equal keys win, where Add would throw.
        foreach ((object key, StoredValue value) in entries) dictionary[key] = value.Make(null, built);
        return dictionary;
    }
}
