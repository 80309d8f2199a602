using System.Runtime.CompilerServices;
using Korvalo.Engine.Content.Reading;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Content;

/// <summary>
/// The assets of the game, by their path in the content folder: "textures/dirt.png", or "models/bike.glb#frame" for one
/// thing among several. Each is loaded once and shared by all who ask. Belongs to the main thread.
/// </summary>
public sealed class AssetStore
{
    private readonly Lock _gate = new();
    private readonly Dictionary<Type, AssetLoader> _loaders = [];
    private readonly Dictionary<(AssetLoader Loader, string Path), AssetEntry> _entries = [];
    private readonly ConditionalWeakTable<object, string> _paths = [];

    /// <summary>The content of this program.</summary>
    public AssetStore()
        : this(ContentFolder.Path, ContentTypes.OfProgram)
    {
    }

    public AssetStore(string folder, ContentTypes types)
    {
        Folder = folder;
        Types = types;
        foreach (AssetLoader loader in types.CreateAll<AssetLoader>()) Register(loader);
    }

    public string Folder { get; }

    /// <summary>The types that files can name.</summary>
    public ContentTypes Types { get; }

    /// <summary>Lets a loader serve all requests for its type and those that derive from it.</summary>
    public void Register(AssetLoader loader) => _loaders[loader.Type] = loader;

    public bool Has(string path) => File.Exists(GetFullPath(GetFile(path)));

    /// <summary>The asset at a path. Where there is none, or a broken one, that is logged once and a stand-in serves.</summary>
    public T Load<T>(string path)
        where T : class
    {
        AssetEntry entry = GetEntry(new AssetReference(typeof(T), path));
        object asset = Finish(entry);
        entry.ReportMissing();
        return asset as T ?? throw new InvalidCastException($"{path} is a {asset.GetType().Name}, not a {typeof(T).Name}.");
    }

    /// <summary>For loaders that hand out parts of something larger in the same file: that one as it was read, on any thread.</summary>
    public T ReadWhole<T>(AssetFile file)
        where T : class => (T)GetEntry(new AssetReference(typeof(T), file.Path)).Read();

    /// <summary>The path of an asset that this store has loaded.</summary>
    public string? FindPath(object asset) => _paths.TryGetValue(asset, out string? path) ? path : null;

    /// <summary>Starts to read an asset, and those that it needs, on other threads.</summary>
    public AssetLoading<T> LoadInBackground<T>(string path)
        where T : class => new(this, path);

    /// <summary>Lets go of an asset that only one holds, who needs it no longer. The next request reads it anew.</summary>
    public void Free(object asset)
    {
        if (FindPath(asset) is not { } path || FindLoader(asset.GetType()) is not { } loader) return;
        lock (_gate) _entries.Remove((loader, path));
    }

    /// <summary>Lets go of all assets that nothing outside the store holds any more. Takes some milliseconds.</summary>
    public void FreeUnused()
    {
        AssetEntry[] entries;
        lock (_gate) entries = [.. _entries.Values];
        foreach (AssetEntry entry in entries) entry.Release();
        GC.Collect();
        foreach (AssetEntry entry in entries) entry.HoldAgain();
    }

    /// <summary>Loads every file of the content that has a loader, and reads all other JSON, so that mistakes are logged.</summary>
    /// <returns>How many files there are.</returns>
    public int CheckAll()
    {
        int count = 0;
        foreach (string path in ListFiles())
        {
            AssetLoader? owner = _loaders.Values.FirstOrDefault(loader => loader.Owns(path));
            if (owner is not null) Check(owner, path);
            else if (path.EndsWith(".json", StringComparison.OrdinalIgnoreCase)) ContentText.Read(GetFullPath(path), path);
            else continue;
            count++;
        }

        return count;
    }

    /// <summary>The paths of all files in the content, in order.</summary>
    public IEnumerable<string> ListFiles() =>
        Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);

    /// <summary>The loader that makes assets of a type, or none.</summary>
    public AssetLoader? FindLoader(Type type)
    {
        for (Type? at = type; at is not null; at = at.BaseType)
        {
            if (_loaders.TryGetValue(at, out AssetLoader? loader)) return loader;
        }

        return null;
    }

    /// <summary>Where a file of the content lies on this machine.</summary>
    public string GetFullPath(string path) => Path.Combine(Folder, path);

    /// <summary>The asset that a line of a file names. If it is missing or broken, that is logged with the line.</summary>
    internal object Load(AssetReference reference, ContentPlace place)
    {
        AssetEntry entry = GetEntry(reference);
        object asset = Finish(entry);
        entry.ReportTrouble(place);
        return asset;
    }

    /// <summary>Reads an asset on the present thread and answers what else it needs.</summary>
    internal IEnumerable<AssetReference> Read(AssetReference reference) => GetEntry(reference).GetNeeds();

    /// <summary>Reads an asset and all that it needs on the present thread.</summary>
    internal void ReadAhead(AssetReference first)
    {
        var known = new HashSet<AssetReference> { first };
        var waiting = new Queue<AssetReference>(known);
        while (waiting.TryDequeue(out AssetReference reference))
        {
            foreach (AssetReference need in Read(reference))
            {
                if (known.Add(need)) waiting.Enqueue(need);
            }
        }
    }

    /// <summary>Lets an asset that was read do ahead what its first use would wait for.</summary>
    internal void Prepare(AssetReference reference) => GetEntry(reference).Prepare();

    private void Check(AssetLoader loader, string path)
    {
        try
        {
            loader.CheckAny(Finish(GetEntry(new AssetReference(loader.Type, path))));
        }
        catch (Exception exception)
        {
            Log.Exception(exception, path, "This file can't be used.");
        }
    }

    private object Finish(AssetEntry entry)
    {
        object asset = entry.Get();
        _paths.TryAdd(asset, entry.Path);
        return asset;
    }

    private static string GetFile(string path)
    {
        int part = path.IndexOf('#', StringComparison.Ordinal);
        return part < 0 ? path : path[..part];
    }

    private AssetEntry GetEntry(AssetReference reference)
    {
        AssetLoader loader = FindLoader(reference.Type)
            ?? throw new InvalidOperationException($"{reference}: no loader makes a {reference.Type.Name}.");
        lock (_gate)
        {
            if (_entries.TryGetValue((loader, reference.Path), out AssetEntry? known)) return known;

            string file = GetFile(reference.Path);
            string part = file.Length < reference.Path.Length ? reference.Path[(file.Length + 1)..] : "";
            var entry = new AssetEntry(loader, new AssetFile(this, file, part, reference.Type));
            _entries.Add((loader, reference.Path), entry);
            return entry;
        }
    }
}
