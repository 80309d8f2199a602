/*
 * Packs the sculpted heights and four paint layers into compact arrays before saving, and unpacks
 * them into floats after loading. Each pair is meant to have one side in use: packing empties the
 * float array, and unpacking fills it only while it is null. RestoreTerrainFromCompact also runs
 * when a build is planned, since a save leaves the float arrays null.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Terrain.Land;

namespace Korvalo.Game.Terrain;

/// <summary>Files hold sculpted and painted land in a small form.</summary>
public sealed partial class MeshGenerator : IStorageHooks
{
    public void BeforeSaving()
    {
        Pack(ref terrainOffsets, ref terrainOffsetsSer, CompactLand.TerrainQuantizeOffsets);
        Pack(ref terrainPaintGrass, ref terrainPaintGrassSer, CompactLand.TerrainQuantizePaint);
        Pack(ref terrainPaintRock, ref terrainPaintRockSer, CompactLand.TerrainQuantizePaint);
        Pack(ref terrainPaintDirt, ref terrainPaintDirtSer, CompactLand.TerrainQuantizePaint);
        Pack(ref terrainPaintSnow, ref terrainPaintSnowSer, CompactLand.TerrainQuantizePaint);
    }

    /// <summary>Land must look the same before and after it was stored, so that all of it goes through the small form.</summary>
    public void AfterLoading()
    {
        // Floats that came straight from a file are packed first, so they get the same rounding as
        // stored ones.
        BeforeSaving();
        RestoreTerrainFromCompact();
    }

    private void RestoreTerrainFromCompact()
    {
        Unpack(ref terrainOffsets, terrainOffsetsSer, CompactLand.TerrainDequantizeOffsets);
        Unpack(ref terrainPaintGrass, terrainPaintGrassSer, CompactLand.TerrainDequantizePaint);
        Unpack(ref terrainPaintRock, terrainPaintRockSer, CompactLand.TerrainDequantizePaint);
        Unpack(ref terrainPaintDirt, terrainPaintDirtSer, CompactLand.TerrainDequantizePaint);
        Unpack(ref terrainPaintSnow, terrainPaintSnowSer, CompactLand.TerrainDequantizePaint);
    }

    private static void Pack<T>(ref float[]? values, ref T[]? packed, Func<float[], T[]> pack)
    {
        // Null or empty values leave the packed array untouched, so saving twice doesn't wipe it.
        if (values is { Length: > 0 }) packed = pack(values);
        values = null;
    }

    private static void Unpack<T>(ref float[]? values, T[]? packed, Func<T[], float[]> unpack)
    {
        // Floats already in use win over the packed copy.
        if (values is null && packed is { Length: > 0 }) values = unpack(packed);
    }
}
