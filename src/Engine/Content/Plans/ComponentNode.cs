namespace Korvalo.Engine.Content.Plans;

/// <summary>A component of an object to be made.</summary>
/// <param name="Key">Its name in files: the type, and where needed "@" and a word that tells it from others.</param>
internal sealed record ComponentNode(string Key, StoredType Type)
{
    /// <summary>What each file says of it, templates first, and where its references start.</summary>
    public List<(RecordValue Values, ObjectNode Top)> Layers { get; } = [];

    /// <summary>All layers in one, once everything in them is settled.</summary>
    public RecordValue Values { get; private set; } = new(Type, []);

    public string Label => Key.IndexOf('@', StringComparison.Ordinal) is >= 0 and int at ? Key[(at + 1)..] : "";

    public void Settle(AssetStore assets, ObjectNode owner)
    {
        foreach ((RecordValue values, ObjectNode top) in Layers)
            Values = (RecordValue)values.Settle(new Surroundings(assets, owner, top)).Over(Values);

        Layers.Clear();
    }
}
