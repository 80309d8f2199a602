using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>One list of triangles with its material and place.</summary>
/// <param name="CopyCount">0 for a single thing; otherwise that many copies from <paramref name="FirstCopy"/> on take its place.</param>
public readonly record struct DrawItem(Drawable Source, Mesh Mesh, int SubMesh, Material Material, Matrix4x4 ToWorld, Matrix4x4[]? Bones, int FirstCopy = 0, int CopyCount = 0);
