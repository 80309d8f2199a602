using System.Reflection;
using Korvalo.Engine.Content.Formats;
using Korvalo.Engine.Content.Reading;

namespace Korvalo.Engine.Content;

/// <summary>The types that content can name, and those that serve it. Each assembly is searched once.</summary>
public sealed class ContentTypes
{
    private static readonly Lazy<ContentTypes> Program = new(static () => new ContentTypes([.. FindAssemblies()]));

    private readonly List<Type> _types = [];
    private readonly ILookup<string, Type> _byName;
    private readonly Dictionary<Type, ContentFormat> _formats;

    public ContentTypes(params Assembly[] assemblies)
    {
        foreach (Type type in assemblies.SelectMany(static assembly => assembly.GetTypes()))
        {
            if (type.IsClass && !type.IsAbstract && !type.IsGenericTypeDefinition) _types.Add(type);
        }

        _byName = _types.SelectMany(static type => GetNames(type).Select(name => (Name: name, Type: type))).ToLookup(static pair => pair.Name, static pair => pair.Type);
        _formats = CreateAll<ContentFormat>().ToDictionary(static format => format.Type);
    }

    /// <summary>The types of the engine and of everything in this program that builds on it.</summary>
    public static ContentTypes OfProgram => Program.Value;

    /// <summary>The one type of a name, present or former, that derives from another. None if there are several.</summary>
    public Type? Find(string name, Type basis)
    {
        Type[] found = [.. _byName[name].Where(type => type.IsAssignableTo(basis))];
        return found.Length == 1 ? found[0] : null;
    }

    /// <summary>Says why a name gives no type.</summary>
    internal string Explain(string name, Type basis)
    {
        Type[] found = [.. _byName[name].Where(type => type.IsAssignableTo(basis))];
        if (found.Length > 1) return $"There are several types called \"{name}\": {string.Join(", ", found.Select(static type => type.FullName))}.";
        return $"There is no {basis.Name} \"{name}\".{Spelling.Suggest(name, _types.Where(type => type.IsAssignableTo(basis)).Select(static type => type.Name))}";
    }

    internal ContentFormat? FindFormat(Type type) => _formats.GetValueOrDefault(type);

    /// <summary>Makes one of each type that derives from T and needs no arguments.</summary>
    internal IEnumerable<T> CreateAll<T>()
        where T : class =>
        _types.Where(static type => type.IsAssignableTo(typeof(T)) && type.GetConstructor(Type.EmptyTypes) is not null)
            .Select(static type => (T)Activator.CreateInstance(type)!);

    private static IEnumerable<string> GetNames(Type type) =>
        type.GetCustomAttributes<FormerNameAttribute>(inherit: false).Select(static former => former.Name).Prepend(type.Name);

    /// <summary>The program's assemblies whose names begin as the engine's does, whether they are at work already or not.</summary>
    private static IEnumerable<Assembly> FindAssemblies()
    {
        string house = typeof(ContentTypes).Assembly.GetName().Name!.Split('.')[0];
        string files = (string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "";
        return files.Split(Path.PathSeparator)
            .Select(Path.GetFileNameWithoutExtension)
            .Where(name => name == house || name?.StartsWith(house + ".", StringComparison.Ordinal) == true)
            .Select(static name => Assembly.Load(name!));
    }
}
