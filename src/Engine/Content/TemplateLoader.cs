using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Content.Reading;
using Korvalo.Engine.Models;

namespace Korvalo.Engine.Content;

/// <summary>Reads what people wrote, and hands out models as templates.</summary>
internal sealed class TemplateLoader : AssetLoader<Template>
{
    public override IReadOnlyList<string> Endings => [".json", ModelLoader.Ending];

    public override IReadOnlyList<string> Folders => ["templates", "effects"];

    protected override Template Read(AssetFile file)
    {
        if (file.Path.EndsWith(ModelLoader.Ending, StringComparison.OrdinalIgnoreCase)) return file.Store.ReadWhole<Model>(file).Template;
        if (ContentText.Read(file) is not { } json) return CreateFallback(file);
        return new Template(file.Store, file.Path, new ObjectReader(new ValueReader(file.Store, file.Path)).Read(json)!);
    }

    protected override Template CreateFallback(AssetFile file) =>
        new(file.Store, file.Path, new ObjectPlan { Place = new ContentPlace(file.Path, 0), Name = file.Name });

    protected override void Check(Template asset) => asset.Create();

    protected override IEnumerable<AssetReference> GetNeeds(Template asset) => asset.Plan.GetNeeds();
}
