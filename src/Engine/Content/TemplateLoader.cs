/*
 * Turns two kinds of file into templates: JSON is read into a plan, while a model file lends the
 * template that its Model already carries. IsModel tells them apart by the ending of the path, and
 * Read, Finish and GetNeeds all branch on it. When no JSON comes back, CreateFallback supplies an
 * empty plan named after the file.
 */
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
        if (IsModel(file.Path)) return file.Store.ReadWhole<Model>(file).Template;
        if (ContentText.Read(file) is not { } json) return CreateFallback(file);
        return new Template(file.Store, file.Path, new ObjectReader(new ValueReader(file.Store, file.Path)).Read(json)!);
    }

    protected override Template CreateFallback(AssetFile file) =>
        new(file.Store, file.Path, new ObjectPlan { Place = new ContentPlace(file.Path, 0), Name = file.Name });

    /// <summary>Only the finished model gives its meshes their far versions.</summary>
    protected override void Finish(Template asset, AssetFile file)
    {
        if (IsModel(file.Path)) file.Store.Load<Model>(file.Path);
    }

    /// <summary>
    /// Builds an object and drops it, so only a failure on the way tells anything.
    /// </summary>
    protected override void Check(Template asset) => asset.Create();

    /// <summary>
    /// A model's template needs the model under its own path.
    /// </summary>
    protected override IEnumerable<AssetReference> GetNeeds(Template asset) =>
        IsModel(asset.Path) ? [new AssetReference(typeof(Model), asset.Path)] : asset.Plan.GetNeeds();

    private static bool IsModel(string path) => path.EndsWith(ModelLoader.Ending, StringComparison.OrdinalIgnoreCase);
}
