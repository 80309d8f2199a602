using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering;

/// <summary>A value for shaders. Colours are kept as designers write them and reach shaders as amounts of light.</summary>
internal readonly record struct PropertyValue(Vector4 Value, bool IsColour)
{
    public Vector4 ForShader => IsColour ? new Colour(Value.X, Value.Y, Value.Z, Value.W).ToLinear() : Value;
}
