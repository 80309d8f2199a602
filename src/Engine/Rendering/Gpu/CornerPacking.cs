using System.Numerics;
using System.Runtime.Intrinsics;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Makes what is known at corners small enough for the graphics card, where nobody sees the difference.</summary>
internal static class CornerPacking
{
    /// <summary>The largest number that 16 bits can hold, and the smallest that they hold with all its digits.</summary>
    private const float Largest = 65504f, Smallest = 1f / 16384f;

    /// <summary>Numbers of 16 bits, a third of which count for the size and the others for three digits.</summary>
    public static void ToHalves(ReadOnlySpan<Vector4> values, Span<ulong> packed)
    {
        for (int i = 0; i < values.Length; i++)
        {
            Vector128<float> value = Vector128.Min(Vector128.Max(values[i].AsVector128(), Vector128.Create(-Largest)), Vector128.Create(Largest));
            Vector128<uint> bits = value.AsUInt32();
            Vector128<uint> sign = (bits >> 16) & Vector128.Create(0x8000u);
            Vector128<uint> size = ((bits & Vector128.Create(0x7FFFFFFFu)) - Vector128.Create(0x37FFF000u)) >> 13;
            Vector128<uint> half = sign | (size & Vector128.GreaterThanOrEqual(Vector128.Abs(value), Vector128.Create(Smallest)).AsUInt32());
            packed[i] = Vector128.Narrow(half, half).AsUInt64().ToScalar();
        }
    }

    /// <summary>Directions with ten bits for each axis.</summary>
    public static void ToTenBits(ReadOnlySpan<Vector3> directions, Span<uint> packed)
    {
        for (int i = 0; i < directions.Length; i++)
        {
            Vector128<int> steps = Vector128.ConvertToInt32(Vector128.Round(Vector128.Min(Vector128.Max(directions[i].AsVector128() * 511f, Vector128.Create(-511f)), Vector128.Create(511f))));
            packed[i] = (uint)((steps[0] & 1023) | ((steps[1] & 1023) << 10) | ((steps[2] & 1023) << 20));
        }
    }
}
