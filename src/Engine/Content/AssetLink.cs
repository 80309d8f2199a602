namespace Korvalo.Engine.Content;

/// <summary>What all links have in common.</summary>
public abstract class AssetLink
{
    private protected AssetLink(string path) => Path = path;

    /// <summary>Its place in the content folder.</summary>
    public string Path { get; }

    public override string ToString() => Path;
}

/// <summary>
/// Names an asset that is read only when somebody asks for it, and doesn't hold it: for long lists of which few things are used at a time.
/// </summary>
public sealed class AssetLink<T> : AssetLink
    where T : class
{
    private readonly AssetStore _assets;

    public AssetLink(AssetStore assets, string path)
        : base(path) => _assets = assets;

    public T Load() => _assets.Load<T>(Path);

    /// <summary>Starts to read it on other threads, so that <see cref="Load"/> needn't wait for that later.</summary>
    public AssetLoading<T> LoadInBackground() => _assets.LoadInBackground<T>(Path);
}
