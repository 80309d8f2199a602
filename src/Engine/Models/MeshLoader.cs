using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Models;

/// <summary>Hands out the meshes of models: "models/bike.glb#fork", or without a name the first one.</summary>
public sealed class MeshLoader : AssetLoader<Mesh>
{
    public override IReadOnlyList<string> Endings => [ModelLoader.Ending];

    public override bool Owns(string path) => false;

    protected override Mesh Read(AssetFile file)
    {
        Mesh[] meshes = [.. file.Store.ReadWhole<Model>(file).Root.All.Select(static node => node.Mesh).OfType<Mesh>()];
        return (file.Part.Length == 0 ? meshes.FirstOrDefault() : Array.Find(meshes, mesh => mesh.Name == file.Part))
            ?? throw new KeyNotFoundException($"Its meshes are called {string.Join(", ", meshes.Select(static mesh => mesh.Name))}.");
    }

    protected override Mesh CreateFallback(AssetFile file) => Shapes.Box(Vector3.One);

    /// <summary>Only the finished model gives its meshes their far versions.</summary>
    protected override void Finish(Mesh asset, AssetFile file) => file.Store.Load<Model>(file.Path);
}
