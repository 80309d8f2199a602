using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Writing;

/// <summary>Puts new values into a file's old JSON: in the old order, with the old notes and the old way to write what is equal.</summary>
internal static class JsonMerge
{
    public static JToken Merge(JToken old, JToken fresh)
    {
        if (old is JObject oldMembers && fresh is JObject members) return MergeMembers(oldMembers, members);
        if (old is JArray oldItems && fresh is JArray items && items.Any(static item => item is JObject))
            return MergeItems(oldItems, items);

        return JsonLayout.WriteLine(old) == JsonLayout.WriteLine(fresh) ? old.DeepClone() : fresh;
    }

    private static JObject MergeMembers(JObject old, JObject fresh)
    {
        var merged = new List<JProperty>();
        foreach (JProperty member in old.Properties())
        {
            if (fresh[member.Name] is { } value) merged.Add(new JProperty(member.Name, Merge(member.Value, value)));
            else if (member.Name == "note") merged.Add(new JProperty(member));
        }

        // New members stand behind the one that they follow in the usual order.
        int place = 0;
        foreach (JProperty member in fresh.Properties())
        {
            int known = merged.FindIndex(each => each.Name == member.Name);
            if (known < 0) merged.Insert(place, new JProperty(member));
            place = known < 0 ? place + 1 : known + 1;
        }

        return new JObject(merged);
    }

    /// <summary>Each object takes over from the first one of its name that no other has taken.</summary>
    private static JArray MergeItems(JArray old, JArray fresh)
    {
        List<JToken> left = [.. old];
        var merged = new JArray();
        foreach (JToken item in fresh)
        {
            int match = left.FindIndex(each => GetName(each) == GetName(item));
            merged.Add(match < 0 ? item : Merge(left[match], item));
            if (match >= 0) left.RemoveAt(match);
        }

        return merged;
    }

    private static string GetName(JToken item) => item is JObject members ? $"{members["name"]} {members["template"]}" : "";
}
