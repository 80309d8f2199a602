namespace Korvalo.Engine.Content;

/// <summary>For components, data assets and nested records that hold in files something else than what they work with.</summary>
public interface IStorageHooks
{
    /// <summary>Right before its members are written to a file.</summary>
    void BeforeSaving();

    /// <summary>Right after its members have been read from a file, before anything wakes.</summary>
    void AfterLoading();
}
