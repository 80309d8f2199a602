using System.Reflection;

namespace Korvalo.Engine.Content;

/// <summary>The types that content can name, and those that serve it. Each assembly is searched once.</summary>
public sealed class ContentTypes
{
    private static readonly Lazy<ContentTypes> Program = new(static () => new ContentTypes([.. FindAssemblies()]));

    private readonly List<Type> _types = [];
    private readonly Dictionary<string, List<Type>> _byName = [];

    public ContentTypes(params Assembly[] assemblies)
    {
        foreach (Type type in assemblies.SelectMany(static assembly => assembly.GetTypes()))
        {
            if (!type.IsClass || type.IsAbstract || type.IsGenericTypeDefinition) continue;
            _types.Add(type);
            if (!_byName.TryGetValue(type.Name, out List<Type>? same)) _byName[type.Name] = same = [];
            same.Add(type);
        }
    }

    /// <summary>The types of the engine and of everything in this program that builds on it.</summary>
    public static ContentTypes OfProgram => Program.Value;

    /// <summary>Makes one of each type that derives from T and needs no arguments.</summary>
    internal IEnumerable<T> CreateAll<T>()
        where T : class =>
        _types.Where(static type => type.IsAssignableTo(typeof(T)) && type.GetConstructor(Type.EmptyTypes) is not null)
            .Select(static type => (T)Activator.CreateInstance(type)!);

    private static HashSet<Assembly> FindAssemblies()
    {
        Assembly engine = typeof(ContentTypes).Assembly;
        var found = new HashSet<Assembly> { engine };
        var open = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies());
        while (open.TryDequeue(out Assembly? assembly))
        {
            AssemblyName[] references = assembly.GetReferencedAssemblies();
            if (!Array.Exists(references, name => name.Name == engine.GetName().Name) || !found.Add(assembly)) continue;
            foreach (AssemblyName name in references) open.Enqueue(Assembly.Load(name));
        }

        return found;
    }
}
