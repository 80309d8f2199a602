using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Land;

/// <summary>What designers sculpted and painted, in the small form that files hold.</summary>
public static class CompactLand
{
    private const float StepsPerMetre = 100f;

    /// <summary>In whole centimetres, up to 327.67 metres.</summary>
    public static short[] TerrainQuantizeOffsets(float[] offsets) =>
        [.. offsets.Select(static offset => (short)Math.Clamp(MathF.Round(offset * StepsPerMetre), short.MinValue, short.MaxValue))];

    public static float[] TerrainDequantizeOffsets(short[] offsets) => [.. offsets.Select(static offset => offset / StepsPerMetre)];

    public static byte[] TerrainQuantizePaint(float[] weights) =>
        [.. weights.Select(static weight => (byte)MathF.Round(Numbers.Clamp01(weight) * byte.MaxValue))];

    public static float[] TerrainDequantizePaint(byte[] weights) => [.. weights.Select(static weight => weight / (float)byte.MaxValue)];
}
