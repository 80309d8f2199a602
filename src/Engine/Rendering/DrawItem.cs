using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>One list of triangles with its material and place.</summary>
public readonly record struct DrawItem(Drawable Source, Mesh Mesh, int SubMesh, Material Material, Matrix4x4 ToWorld, Matrix4x4[]? Bones);
