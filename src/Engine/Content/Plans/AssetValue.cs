/*
 * Stands for an asset by its reference until Settle loads it and returns a ConstantValue, which
 * hands the same asset to each object made. Make throws here, so Settle has to come first.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

internal sealed class AssetValue(AssetReference reference, ContentPlace place) : StoredValue
{
    public override StoredValue Settle(in Surroundings around)
    {
        object asset = around.Assets.Load(reference, place);
        if (reference.Type.IsInstanceOfType(asset)) return new ConstantValue(asset);

        // An asset of the wrong type is logged and becomes null, so that the rest still loads.
        Log.Error($"\"{reference.Path}\" is a {asset.GetType().Name}, not a {reference.Type.Name}, and is left out.", place);
        return new ConstantValue(null);
    }

    public override IEnumerable<AssetReference> GetNeeds() => [reference];

    public override object Make(object? present, SceneObject[] built) =>
        throw new InvalidOperationException($"{place}: {reference} has not been loaded.");
}
