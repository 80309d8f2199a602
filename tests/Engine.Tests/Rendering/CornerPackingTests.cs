/*
 * Checks that corner data is packed into the bit layouts expected here: four 16-bit floats in a
 * ulong, lowest first, and three signed ten-bit numbers in a uint.
 */
using System.Numerics;
using Korvalo.Engine.Rendering.Gpu;

namespace Korvalo.Engine.Tests.Rendering;

public sealed class CornerPackingTests
{
    [Fact]
    public void NumbersOfSixteenBitsAreThoseThatAllGraphicsCardsRead()
    {
        Vector4[] values = [new(0f, 1f, -1f, 0.35f), new(2.71828f, 1e-3f, -0.85f, 65504f), new(1e-7f, 1e9f, -1e9f, 7.001f)];
        var packed = new ulong[values.Length];
        CornerPacking.ToHalves(values, packed);
        for (int i = 0; i < values.Length * 4; i++)
        {
            float value = values[i / 4][i % 4], read = (float)BitConverter.UInt16BitsToHalf((ushort)(packed[i / 4] >> (i % 4 * 16)));
            // Too large values stop at 65504, the largest half. Rounding to 11 significant bits
            // errs by at most 1/2048 of the value, and the fixed 1e-6 covers tiny ones.
            Assert.Equal(Math.Clamp(value, -65504f, 65504f), read, MathF.Max(1e-6f, MathF.Abs(read) / 2048f));
        }
    }

    [Fact]
    public void DirectionsKeepTheirSignsAndAxes()
    {
        var packed = new uint[2];
        CornerPacking.ToTenBits([new Vector3(-1f, 0.5f, 0f), new Vector3(0f, -0.002f, 1.2f)], packed);
        // One is stored as 511 and negatives in two's complement: -1 becomes 1024 - 511 = 513, 0.5
        // becomes 256, -0.002 becomes -1 or 1023, and 1.2 is cut to 511.
        Assert.Equal([513u | 256u << 10, 1023u << 10 | 511u << 20], packed);
    }
}
