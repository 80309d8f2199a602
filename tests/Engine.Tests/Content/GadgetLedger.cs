using Korvalo.Engine.Content;

namespace Korvalo.Engine.Tests.Content;

/// <summary>Works with a dictionary, but files hold a list of names whose numbers count up.</summary>
public sealed class GadgetLedger : Dictionary<string, int>, IStorageHooks
{
    public List<string> Names = [];

    public void BeforeSaving() => Names = [.. Keys];

    public void AfterLoading()
    {
        foreach (string name in Names) TryAdd(name, Count);
    }
}
