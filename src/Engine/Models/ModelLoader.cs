using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>Reads .glb files. "bike_far.glb" holds simpler meshes for "bike.glb", by the names of their nodes.</summary>
public sealed class ModelLoader : AssetLoader<Model>
{
    public const string Ending = ".glb";

    /// <summary>Far meshes serve where the whole model takes less than this share of the picture's height.</summary>
    private const float FarSize = 0.12f;

    public override IReadOnlyList<string> Endings => [Ending];

    /// <summary>Whether a file has the game's own form, which takes a quarter of the room.</summary>
    public static bool IsSmall(string file)
    {
        using FileStream stream = File.OpenRead(file);
        Span<byte> start = stackalloc byte[2];
        return stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) == start.Length && GlbFile.IsPacked(start);
    }

    protected override Model Read(AssetFile file) => new ModelReader(file).Read();

    protected override Model CreateFallback(AssetFile file) =>
        new(file.Store, file.Path, new ModelNode(file.Name) { Mesh = Shapes.Box(Vector3.One) }, []);

    protected override IEnumerable<AssetReference> GetNeeds(Model asset) =>
        FindFar(asset) is { } far ? [new AssetReference(typeof(Model), far)] : [];

    protected override void Finish(Model asset, AssetFile file)
    {
        if (FindFar(asset) is not { } path) return;
        Model far = file.Store.Load<Model>(path);
        float size = asset.Root.All.Max(static node => Measure(node.Mesh));
        foreach (ModelNode node in asset.Root.All)
        {
            // A part that is the whole model bears the name of its file.
            ModelNode? same = node == asset.Root ? far.Root : far.Root.Find(node.Name);
            if (node.Mesh is not { } mesh || same?.Mesh is not { } simple) continue;
            mesh.Far = simple;
            mesh.FarSize = FarSize * Measure(mesh) / size;
        }
    }

    private static float Measure(Mesh? mesh)
    {
        Vector3 size = mesh?.Bounds.Size ?? Vector3.Zero;
        return MathF.Max(size.X, MathF.Max(size.Y, size.Z));
    }

    private static string? FindFar(Model model)
    {
        string path = model.Template.Path[..^Ending.Length] + "_far" + Ending;
        return model.Assets.Has(path) ? path : null;
    }
}
