using System.Reflection;

namespace Korvalo.Engine.Content.Plans;

/// <summary>A member that content files hold. Its name there begins small: "Length" is "length", and so is "_length".</summary>
internal sealed class StoredMember
{
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    public StoredMember(MemberInfo member, string? name = null)
    {
        _field = member as FieldInfo;
        _property = member as PropertyInfo;
        Type = _field?.FieldType ?? _property!.PropertyType;
        Name = ToFileName(name ?? member.Name);
        FormerNames = [.. member.GetCustomAttributes<FormerNameAttribute>().Select(static former => ToFileName(former.Name))];
    }

    public string Name { get; }

    public IReadOnlyList<string> FormerNames { get; }

    public Type Type { get; }

    public object? Get(object owner) => _field is not null ? _field.GetValue(owner) : _property!.GetValue(owner);

    // A field set so takes 25 ns. Compiled code would take 3, but 200 µs to make, which content never earns back.
    public void Set(object owner, object? value)
    {
        if (_field is not null) _field.SetValue(owner, value);
        else _property!.SetValue(owner, value);
    }

    private static string ToFileName(string name)
    {
        string plain = name.TrimStart('_');
        return char.ToLowerInvariant(plain[0]) + plain[1..];
    }
}
