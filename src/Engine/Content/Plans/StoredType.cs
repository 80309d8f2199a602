/*
 * Works out by reflection which members of a type content files can fill, and how to make an
 * instance to hold them. Of is the way in: it keeps one description for each type, which threads
 * share. The constructor pairs the members from FindMembers with a constructor without parameters;
 * where there is none, it looks for a record's constructor and takes both from that. Find leads
 * from a name in a file to its member, and Create counts on CanBeMade being true.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Korvalo.Engine.Content.Plans;

/// <summary>What content files hold of a type, and how to make one.</summary>
internal sealed class StoredType
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, StoredType> Known = [];

    private readonly ConstructorInfo? _constructor;
    private readonly object?[] _arguments = [];

    private StoredType(Type type)
    {
        Type = type;
        Members = [.. FindMembers(type)];
        _constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
        if (_constructor is not null || FindRecordConstructor(type) is not { } record) return;

        // Small records name their members in their constructor, with the defaults.
        _constructor = record;
        _arguments = [.. record.GetParameters().Select(GetDefault)];
        // IsStored takes no private field without the attribute, so these replace what FindMembers
        // gave. A name such as "<Length>k__BackingField" is of no use in a file, so the
        // parameter's is passed: "Length" becomes "length".
        Members = [.. record.GetParameters().Select(parameter => new StoredMember(FindRecordField(type, parameter)!, parameter.Name))];
    }

    public Type Type { get; }

    /// <summary>Those of its base types first, each in the order of the code.</summary>
    public IReadOnlyList<StoredMember> Members { get; }

    public IEnumerable<string> MemberNames => Members.Select(static member => member.Name);

    public bool CanBeMade => !Type.IsAbstract && (Type.IsValueType || _constructor is not null);

    public static StoredType Of(Type type) => Known.GetOrAdd(type, static kind => new StoredType(kind));

    /// <summary>
    /// A former name counts as much as the present one. Where two members share a name, the one of
    /// the base type wins, as it comes first.
    /// </summary>
    public StoredMember? Find(string name)
    {
        foreach (StoredMember member in Members)
        {
            if (member.Name == name || member.FormerNames.Contains(name)) return member;
        }

        return null;
    }

    public object Create() => _constructor is not null ? _constructor.Invoke(_arguments) : Activator.CreateInstance(Type)!;

    private static List<StoredMember> FindMembers(Type type)
    {
        List<StoredMember> members = type.BaseType is { } above ? FindMembers(above) : [];
        // Own leaves out inherited members, which the recursion has added already.
        foreach (MemberInfo member in type.GetFields(Own).Concat<MemberInfo>(type.GetProperties(Own)).OrderBy(static member => member.MetadataToken))
        {
            if (IsStored(member)) members.Add(new StoredMember(member));
        }

        return members;
    }

    /// <summary>
    /// The order of the arms matters: a readonly field or a delegate is refused before
    /// StoredAttribute is looked for.
    /// </summary>
    private static bool IsStored(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: true } => false,
        FieldInfo field when field.FieldType.IsAssignableTo(typeof(Delegate)) => false,
        FieldInfo { IsPublic: true } field => !field.IsDefined(typeof(NotStoredAttribute)),
        FieldInfo field => field.IsDefined(typeof(StoredAttribute)),
        PropertyInfo property => property.IsDefined(typeof(StoredAttribute)),
        _ => false,
    };

    private static ConstructorInfo? FindRecordConstructor(Type type) => Array.Find(
        type.GetConstructors(),
        constructor => Array.TrueForAll(constructor.GetParameters(), parameter => FindRecordField(type, parameter) is not null));

    /// <summary>Where a record keeps what its constructor was given.</summary>
    private static FieldInfo? FindRecordField(Type type, ParameterInfo parameter) =>
        type.GetField($"<{parameter.Name}>k__BackingField", Own);

    /// <summary>
    /// A struct's default, as in "Vector3 at = default", shows as null in reflection and so ends as
    /// a zeroed value.
    /// </summary>
    private static object? GetDefault(ParameterInfo parameter)
    {
        if (parameter is { HasDefaultValue: true, DefaultValue: { } value }) return value;
        return parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null;
    }
}
