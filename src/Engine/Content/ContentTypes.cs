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
    private readonly Lazy<ILookup<string, Type>> _byFormerName;
    private readonly Dictionary<Type, ContentFormat> _formats;

    public ContentTypes(params Assembly[] assemblies)
    {
        foreach (Type type in assemblies.SelectMany(static assembly => assembly.GetTypes()))
        {
            if (type.IsClass && !type.IsAbstract && !type.IsGenericTypeDefinition) _types.Add(type);
        }

        _byName = _types.ToLookup(static type => type.Name);
        _byFormerName = new Lazy<ILookup<string, Type>>(FindFormerNames);
        _formats = CreateAll<ContentFormat>().ToDictionary(static format => format.Type);
    }

    /// <summary>The types of the engine and of everything in this program that builds on it.</summary>
    public static ContentTypes OfProgram => Program.Value;

    /// <summary>The one type of a name, present or former, that derives from another. None if there are several.</summary>
    public Type? Find(string name, Type basis)
    {
        List<Type> found = FindAll(name, basis);
        return found.Count == 1 ? found[0] : null;
    }

    /// <summary>Says why a name gives no type.</summary>
    internal string Explain(string name, Type basis)
    {
        List<Type> found = FindAll(name, basis);
        if (found.Count > 1) return $"There are several types called \"{name}\": {string.Join(", ", found)}.";

        IEnumerable<string> known = _types.Where(type => type.IsAssignableTo(basis)).Select(static type => type.Name);
        return $"There is no {basis.Name} \"{name}\".{Spelling.Suggest(name, known)}";
    }

    internal ContentFormat? FindFormat(Type type) => _formats.GetValueOrDefault(type);

    /// <summary>Makes one of each type that derives from T and needs no arguments.</summary>
    internal IEnumerable<T> CreateAll<T>()
        where T : class =>
        _types.Where(static type => type.IsAssignableTo(typeof(T)) && type.GetConstructor(Type.EmptyTypes) is not null)
            .Select(static type => (T)Activator.CreateInstance(type)!);

    private List<Type> FindAll(string name, Type basis)
    {
        List<Type> found = [.. _byName[name].Where(type => type.IsAssignableTo(basis))];
        return found.Count > 0 ? found : [.. _byFormerName.Value[name].Where(type => type.IsAssignableTo(basis))];
    }

    /// <summary>Reading the marks of all types takes a while, and most programs never need them.</summary>
    private ILookup<string, Type> FindFormerNames() =>
        _types
            .SelectMany(static type => type.GetCustomAttributes<FormerNameAttribute>(false), static (type, former) => (former.Name, Type: type))
            .ToLookup(static pair => pair.Name, static pair => pair.Type);

    /// <summary>The program's assemblies whose names begin as the engine's does, whether they are at work already or not.</summary>
    private static IEnumerable<Assembly> FindAssemblies()
    {
        Assembly engine = typeof(ContentTypes).Assembly;
        string house = engine.GetName().Name!.Split('.')[0];
        string files = (string?)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") ?? "";
        IEnumerable<Assembly> found = files.Split(Path.PathSeparator)
            .Select(Path.GetFileNameWithoutExtension)
            .Where(name => name == house || name?.StartsWith(house + ".", StringComparison.Ordinal) == true)
            .Select(static name => Assembly.Load(name!));

        // A program packed into one file lists none.
        return found.Append(engine).Append(Assembly.GetEntryAssembly() ?? engine).Distinct();
    }
}
