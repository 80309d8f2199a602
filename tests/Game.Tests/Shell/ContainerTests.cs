/*
 * Loads a small JSON asset from a temporary folder through AssetStore, to pin down how
 * dictionaries and nested arrays are written in content files. Both assemblies are handed over so
 * that the store can find the Prices type declared here.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Tests.Shell;

public sealed class ContainerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("korvalo-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ContentHoldsDictionariesAsTwoLists()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "data"));
        File.WriteAllText(Path.Combine(_folder, "data", "prices.json"), """
            { "Prices": { "table": { "keys": ["A", "B", "A", "C"], "values": [1, 2, 3] }, "steps": [{ "array": [1, 2] }, { "array": [] }] } }
            """);
        var store = new AssetStore(_folder, new ContentTypes(typeof(AssetStore).Assembly, typeof(Prices).Assembly));

        Prices prices = store.Load<Prices>("data/prices.json");
        // Keys and values pair up by position. The second A is ignored, so the first value stays,
        // and C is dropped because it has no value.
        Assert.Equal([new("A", 1), new("B", 2)], prices.Table);
        Assert.Equal([2, 0], prices.Steps.Select(static step => step.Array.Length));
    }

    public sealed class Prices : DataAsset
    {
        public SerializableDictionary<string, int> Table = [];
        public NestedArray<int>[] Steps = [];
    }
}
