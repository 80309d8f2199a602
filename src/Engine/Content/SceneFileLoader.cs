/*
 * Reads scene files into plans, from which SceneFile makes the objects. Unknown keys are reported,
 * but the rest is still read. JSON that can't be read gives the fallback without plans, which
 * counts as broken, while a file without "objects" gives an empty scene.
 */
using Korvalo.Engine.Content.Reading;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content;

/// <summary>Reads { "objects": [ ... ] }.</summary>
internal sealed class SceneFileLoader : AssetLoader<SceneFile>
{
    private static readonly string[] Keys = ["note", "objects"];

    public override IReadOnlyList<string> Endings => [".json"];

    public override IReadOnlyList<string> Folders => ["levels", "scenes"];

    protected override SceneFile Read(AssetFile file)
    {
        if (ContentText.Read(file) is not { } json) return CreateFallback(file);

        var values = new ValueReader(file.Store, file.Path);
        foreach (JProperty property in json.Properties())
        {
            if (Keys.Contains(property.Name)) continue;
            values.Report(property, $"A scene has no \"{property.Name}\".{Spelling.Suggest(property.Name, Keys)}");
        }

        return new SceneFile(file.Store, new ObjectReader(values).ReadList(json["objects"]));
    }

    protected override SceneFile CreateFallback(AssetFile file) => new(file.Store, null);

    protected override void Check(SceneFile asset)
    {
        // Made only to bring out mistakes in templates and paths; a broken file would throw here.
        if (!asset.IsBroken) asset.Make();
    }

    protected override IEnumerable<AssetReference> GetNeeds(SceneFile asset) => asset.Needs;
}
