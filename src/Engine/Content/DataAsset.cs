using Korvalo.Engine.Content.Plans;

namespace Korvalo.Engine.Content;

/// <summary>
/// Values that designers set, in a file of their own: one record shared by all who name the file, and known by identity.
/// </summary>
public abstract class DataAsset
{
    /// <summary>The path of its file, or nothing for one that was made in code.</summary>
    public string AssetPath { get; internal set; } = "";

    /// <summary>What its file says, until that has been set.</summary>
    internal RecordValue? Values { get; set; }

    public override string ToString() => AssetPath.Length > 0 ? AssetPath : GetType().Name;

    /// <summary>Once, when it has been loaded and everything that it names is there.</summary>
    protected internal virtual void OnLoaded()
    {
    }
}
