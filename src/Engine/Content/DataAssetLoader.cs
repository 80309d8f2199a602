/*
 * Turns a JSON file in the data folder into a DataAsset whose type is named by a property of that
 * file. Read may run on any thread, so it only creates the object and parks its parsed members in
 * Values. GetNeeds lists the assets those members name, and Finish settles them on the main
 * thread, fills the object and calls OnLoaded.
 */
using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Content.Reading;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content;

/// <summary>Reads { "TYPE": { members } }.</summary>
internal sealed class DataAssetLoader : AssetLoader<DataAsset>
{
    public override IReadOnlyList<string> Endings => [".json"];

    public override IReadOnlyList<string> Folders => ["data"];

    protected override DataAsset Read(AssetFile file)
    {
        var values = new ValueReader(file.Store, file.Path);
        // The first property not called "note" names the type: { "note": "x", "Bike": {} } gives
        // Bike.
        JProperty? record = ContentText.Read(file)?.Properties().FirstOrDefault(static property => property.Name != "note");
        if (record is null) return CreateFallback(file);

        if (file.Store.Types.Find(record.Name, typeof(DataAsset)) is not { } type)
        {
            values.Report(record, file.Store.Types.Explain(record.Name, typeof(DataAsset)));
            return CreateFallback(file);
        }

        var asset = (DataAsset)StoredType.Of(type).Create();
        asset.AssetPath = file.Path;
        asset.Values = values.TryReadRecord(record.Value, StoredType.Of(type));
        return asset;
    }

    protected override DataAsset CreateFallback(AssetFile file)
    {
        // The requested type can be abstract, as DataAsset itself is when CheckAll asks.
        var type = StoredType.Of(file.Type);
        DataAsset asset = type.CanBeMade ? (DataAsset)type.Create() : new UnknownData();
        asset.AssetPath = file.Path;
        return asset;
    }

    protected override IEnumerable<AssetReference> GetNeeds(DataAsset asset) => asset.Values?.GetNeeds() ?? [];

    protected override void Finish(DataAsset asset, AssetFile file)
    {
        var values = (RecordValue?)asset.Values?.Settle(new Surroundings(file.Store, null, null));
        asset.Values = null;
        values?.Fill(asset, []);
        asset.OnLoaded();
    }

    /// <summary>Stands in where not even the type is known.</summary>
    private sealed class UnknownData : DataAsset;
}
