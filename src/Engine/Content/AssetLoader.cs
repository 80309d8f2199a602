namespace Korvalo.Engine.Content;

/// <summary>Turns files into assets of one kind. Derive from <see cref="AssetLoader{T}"/>.</summary>
public abstract class AssetLoader
{
    private protected AssetLoader()
    {
    }

    /// <summary>What it makes; it serves requests for types that derive from this one, too.</summary>
    public abstract Type Type { get; }

    /// <summary>The endings of the files that it reads, such as ".png".</summary>
    public abstract IReadOnlyList<string> Endings { get; }

    /// <summary>The folders that hold nothing but such files. Without any, the ending alone tells.</summary>
    public virtual IReadOnlyList<string> Folders => [];

    /// <summary>Whether a file of the content is one of its kind, by folder and ending.</summary>
    public virtual bool Owns(string path) =>
        Reads(path) && (Folders.Count == 0 || Folders.Any(folder => path.StartsWith(folder + "/", StringComparison.Ordinal)));

    internal abstract object ReadAny(AssetFile file);

    internal abstract object CreateAnyFallback(AssetFile file);

    internal abstract IEnumerable<AssetReference> GetAnyNeeds(object asset);

    internal abstract void FinishAny(object asset, AssetFile file);

    internal abstract void PrepareAny(object asset);

    internal abstract void CheckAny(object asset);

    internal bool Reads(string path) => Endings.Any(ending => path.EndsWith(ending, StringComparison.OrdinalIgnoreCase));
}

/// <summary>
/// Turns files into assets of one kind. Every store finds loaders that need no arguments by itself;
/// others are handed to <see cref="AssetStore.Register"/>.
/// </summary>
public abstract class AssetLoader<T> : AssetLoader
    where T : class
{
    public sealed override Type Type => typeof(T);

    /// <summary>Reads and decodes a file. It may run on any thread and loads no other assets.</summary>
    protected abstract T Read(AssetFile file);

    /// <summary>Stands in for a file that is missing or can't be read.</summary>
    protected abstract T CreateFallback(AssetFile file);

    /// <summary>The other assets that this one will ask for, so that they can be read in the background as well.</summary>
    protected virtual IEnumerable<AssetReference> GetNeeds(T asset) => [];

    /// <summary>Completes it on the main thread, before anybody gets it. Here it may load others, even in circles.</summary>
    protected virtual void Finish(T asset, AssetFile file)
    {
    }

    /// <summary>
    /// Does ahead what its first use would have to wait for. Asked for what is loaded in the background for its own sake, on any thread.
    /// </summary>
    protected virtual void Prepare(T asset)
    {
    }

    /// <summary>Does what else happens only when it is used, so that all mistakes in it are logged now.</summary>
    protected virtual void Check(T asset)
    {
    }

    internal sealed override object ReadAny(AssetFile file) => Read(file);

    internal sealed override object CreateAnyFallback(AssetFile file) => CreateFallback(file);

    internal sealed override IEnumerable<AssetReference> GetAnyNeeds(object asset) => GetNeeds((T)asset);

    internal sealed override void FinishAny(object asset, AssetFile file) => Finish((T)asset, file);

    internal sealed override void PrepareAny(object asset) => Prepare((T)asset);

    internal sealed override void CheckAny(object asset) => Check((T)asset);
}
