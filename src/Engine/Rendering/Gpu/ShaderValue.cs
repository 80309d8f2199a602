using System.Numerics;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>A value or picture of a material that a compiled shader reads.</summary>
/// <param name="Parts">How many numbers it has; 0 for a picture.</param>
/// <param name="Unit">The texture unit of a picture.</param>
/// <param name="Preset">What the shader itself says where the material says nothing.</param>
internal readonly record struct ShaderValue(string Name, int Location, int Parts, int Unit, Vector4 Preset);
