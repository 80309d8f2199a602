using System.Numerics;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Where one copy of a mesh stands in the world, as shaders read it: x, y and z each as a sum over the mesh's own x, y, z and 1.
/// </summary>
public readonly record struct InstancePlace(Vector4 X, Vector4 Y, Vector4 Z)
{
    public static InstancePlace Of(in Matrix4x4 m) =>
        new(new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M13, m.M23, m.M33, m.M43));
}
