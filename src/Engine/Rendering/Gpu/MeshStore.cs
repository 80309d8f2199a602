namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Keeps meshes on the graphics card for as long as they live.</summary>
internal sealed class MeshStore(GraphicsDevice device) : IDisposable
{
    private readonly Dictionary<int, GpuMesh> _meshes = [];
    private readonly List<int> _gone = [];

    public GpuMesh Get(Mesh mesh)
    {
        if (!_meshes.TryGetValue(mesh.Id, out GpuMesh? known)) _meshes[mesh.Id] = known = new GpuMesh(device, mesh);
        return known;
    }

    /// <summary>Gives back the room of meshes that nobody holds any more.</summary>
    public void Tidy()
    {
        foreach ((int key, GpuMesh known) in _meshes)
        {
            if (!known.Source.TryGetTarget(out Mesh? source) || source.IsDestroyed) _gone.Add(key);
        }

        foreach (int key in _gone)
        {
            _meshes[key].Dispose();
            _meshes.Remove(key);
        }

        _gone.Clear();
    }

    public void Dispose()
    {
        foreach (GpuMesh mesh in _meshes.Values) mesh.Dispose();
        _meshes.Clear();
    }
}
