using System.Collections;
using System.Globalization;
using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Writing;

/// <summary>Writes values as content files hold them.</summary>
internal sealed class ValueWriter(AssetStore assets, string file)
{
    /// <summary>What can't be written. Whoever compares takes back what was said of values that stay out of the file anyway.</summary>
    private readonly List<string> _losses = [];

    /// <summary>Writes the members of a record that differ from those of another of its type, or from the defaults.</summary>
    /// <param name="home">The object that the record belongs to, from which references start.</param>
    public JObject WriteMembers(object record, object? basis, SceneObject? home = null, SceneObject? basisHome = null)
    {
        JObject json = Compare(record, basis, home, basisHome);
        ReportLosses();
        return json;
    }

    public JToken Write<T>(T value)
    {
        JToken json = TryWrite(value, null, typeof(T), null)!;
        ReportLosses();
        return json;
    }

    private void ReportLosses()
    {
        foreach (string loss in _losses) Log.Warning(loss, file);
        _losses.Clear();
    }

    private JObject Compare(object record, object? basis, SceneObject? home, SceneObject? basisHome)
    {
        var json = new JObject();
        if (ReferenceEquals(record, basis) && home == basisHome) return json;
        var type = StoredType.Of(record.GetType());
        basis ??= type.Create();
        (record as IStorageHooks)?.BeforeSaving();
        (basis as IStorageHooks)?.BeforeSaving();

        foreach (StoredMember member in type.Members)
        {
            int known = _losses.Count;
            (object? value, object? usual) = (member.Get(record), member.Get(basis));
            JToken? unchanged = TryWrite(usual, usual, member.Type, basisHome, basisHome);
            _losses.RemoveRange(known, _losses.Count - known);
            JToken? written = TryWrite(value, usual, member.Type, home, basisHome);
            bool isUsual = JToken.DeepEquals(written, unchanged) && (written is not null || ReferenceEquals(value, usual));
            if (isUsual) _losses.RemoveRange(known, _losses.Count - known);
            else if (written is not null) json[member.Name] = written;
        }

        return json;
    }

    /// <summary>None if the value can't stand in a file: something made in play, or an object that the file leaves out.</summary>
    /// <param name="usual">What a record of the same place holds by itself, so that only the difference is written.</param>
    private JToken? TryWrite(object? value, object? usual, Type declared, SceneObject? home, SceneObject? usualHome = null)
    {
        if (!value.IsAlive()) return JValue.CreateNull();

        Type type = value.GetType();
        if (assets.Types.FindFormat(type) is { } format) return format.WriteAny(value);
        if (type.IsEnum) return value.ToString();
        if (value is IConvertible) return new JValue(value);
        if (value is SceneObject or Transform or Component) return WriteReference(value, declared, home);
        if (value is AssetLink link) return new JValue(link.Path);
        if (assets.FindLoader(type) is not null) return WriteAsset(value);
        if (type.IsArray) return WriteList((IList)value, type.GetElementType()!, home);

        // Types that derive from a list or dictionary say themselves what files hold of them.
        Type? general = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (general == typeof(List<>)) return WriteList((IList)value, type.GetGenericArguments()[0], home);
        if (general == typeof(Dictionary<,>)) return WriteDictionary((IDictionary)value, type.GetGenericArguments()[1], home);
        return WriteRecord(value, usual, declared, home, usualHome);
    }

    private JValue? WriteReference(object value, Type declared, SceneObject? home)
    {
        SceneObject target = value switch
        {
            SceneObject thing => thing,
            Transform transform => transform.Object,
            _ => ((Component)value).Object,
        };
        if (home is null || ScenePath.Find(home, target) is not { } path) return null;
        if (value is not Component component || target.Components.First(declared.IsInstanceOfType) == component) return new JValue(path);
        return new JValue($"{path}:{component.Key}");
    }

    private JValue? WriteAsset(object asset)
    {
        string? path = assets.FindPath(asset);
        if (path is null) _losses.Add($"\"{asset}\" was made in code and can't be named in a file, so it is left out.");
        return path is null ? null : new JValue(path);
    }

    private JArray WriteList(IList items, Type elementType, SceneObject? home)
    {
        var json = new JArray();
        foreach (object? item in items)
        {
            if (TryWrite(item, null, elementType, home) is { } written) json.Add(written);
        }

        return json;
    }

    private JObject WriteDictionary(IDictionary entries, Type valueType, SceneObject? home)
    {
        var json = new JObject();
        foreach (DictionaryEntry entry in entries)
            json[Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!] = TryWrite(entry.Value, null, valueType, home);

        return json;
    }

    private JObject? WriteRecord(object value, object? usual, Type declared, SceneObject? home, SceneObject? usualHome)
    {
        var type = StoredType.Of(value.GetType());
        if (!type.CanBeMade || (type.Members.Count == 0 && type.Type == declared)) return null;
        JObject members = Compare(value, usual?.GetType() == type.Type ? usual : null, home, usualHome);
        return type.Type == (Nullable.GetUnderlyingType(declared) ?? declared) ? members : new JObject { [type.Type.Name] = members };
    }
}
