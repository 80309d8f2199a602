using Korvalo.Engine.Content;

namespace Korvalo.Game.Shell.Packing;

/// <summary>A dictionary that content files hold as a list of keys and one of values.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IStorageHooks
    where TKey : notnull
{
    [Stored]
    private List<TKey> keys = [];

    [Stored]
    private List<TValue> values = [];

    public void BeforeSaving()
    {
        keys.Clear();
        values.Clear();
        foreach ((TKey key, TValue value) in this)
        {
            keys.Add(key);
            values.Add(value);
        }
    }

    /// <summary>Of keys that stand there twice the first counts; what has no partner in the other list is left out.</summary>
    public void AfterLoading()
    {
        Clear();
        for (int i = 0; i < Math.Min(keys.Count, values.Count); i++)
        {
            if (keys[i] is not null) TryAdd(keys[i], values[i]);
        }
    }
}
