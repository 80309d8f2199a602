using System.Diagnostics;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Sends meshes to the graphics card before a camera sees them, a little in each frame, so that the first view of a land
/// doesn't have to wait.
/// </summary>
internal sealed class UploadAhead(MeshStore meshes)
{
    private int _next;

    public void Run(Picture picture)
    {
        if (picture.UploadTime <= 0f) return;
        long began = Stopwatch.GetTimestamp();
        for (int i = 0; i < picture.Drawables.Count; i++)
        {
            if (Stopwatch.GetElapsedTime(began).TotalMilliseconds >= picture.UploadTime) return;
            _next = (_next + 1) % picture.Drawables.Count;
            Mesh? mesh = (picture.Drawables[_next] as MeshDrawable)?.Mesh;
            for (; mesh is { IsDestroyed: false }; mesh = mesh.Far) meshes.Get(mesh).Bind(mesh);
        }
    }
}
