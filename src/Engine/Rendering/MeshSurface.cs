using System.Numerics;

namespace Korvalo.Engine.Rendering;

/// <summary>Corners of a merged mesh that came from one material.</summary>
/// <param name="Name">The material's name, by which a colour scheme finds it.</param>
/// <param name="Colour">The material's colour in amounts of light, as it went into the corners.</param>
public readonly record struct MeshSurface(string Name, int FirstCorner, int CornerCount, Vector4 Colour);
