using System.Numerics;
using Korvalo.Engine.Rendering.Gpu;

namespace Korvalo.Engine.Rendering;

/// <summary>One of many copies of a mesh that are drawn with a single call.</summary>
/// <param name="Colour">Amounts of light and opacity, multiplied with the mesh's own.</param>
public readonly record struct MeshCopy(InstancePlace Place, Vector4 Colour)
{
    internal const int Size = 64;

    /// <summary>A copy by its axes, whose lengths are its size.</summary>
    public static MeshCopy At(Vector3 place, Vector3 right, Vector3 up, Vector3 ahead, Vector4 colour) =>
        new(new InstancePlace(new Vector4(right.X, up.X, ahead.X, place.X), new Vector4(right.Y, up.Y, ahead.Y, place.Y), new Vector4(right.Z, up.Z, ahead.Z, place.Z)), colour);
}
