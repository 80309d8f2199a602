using System.Buffers.Binary;
using System.IO.Compression;

namespace Korvalo.Common.Packing;

/// <summary>Packs bytes in the gzip format, the same bytes on every system.</summary>
public static class Gzip
{
    /// <summary>More than any honest packet holds; a small file can unpack to a thousand times its size.</summary>
    public const int LargestResult = 64 * 1024 * 1024;

    private const int SpeedPlace = 8;
    private const int SystemPlace = 9;
    private const byte UnixSystem = 3;

    /// <summary>What packing nothing gives. The library would give no bytes at all, which is no packet.</summary>
    private static ReadOnlySpan<byte> Nothing => [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, UnixSystem, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static byte[] Compress(ReadOnlySpan<byte> data)
    {
        if (data.IsEmpty) return Nothing.ToArray();

        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true)) gzip.Write(data);

        // The header names the system and the effort; they must not tell one machine from another.
        byte[] result = packed.ToArray();
        result[SpeedPlace] = 0;
        result[SystemPlace] = UnixSystem;
        return result;
    }

    /// <exception cref="InvalidDataException">The data is damaged, or unpacks to more than the limit.</exception>
    public static byte[] Decompress(byte[] data, int limit = LargestResult)
    {
        using var unpacked = new MemoryStream();
        using var gzip = new GZipStream(new MemoryStream(data, writable: false), CompressionMode.Decompress);
        byte[] portion = new byte[16 * 1024];
        for (int count = gzip.Read(portion); count > 0; count = gzip.Read(portion))
        {
            if (unpacked.Length + count > limit) throw new InvalidDataException($"The packed data holds more than {limit} bytes.");
            unpacked.Write(portion, 0, count);
        }

        // The library takes the end of the data for the end of the packet. The packet ends with the length of its content.
        bool isWhole = data.Length >= Nothing.Length && BinaryPrimitives.ReadUInt32LittleEndian(data.AsSpan()[^4..]) == unpacked.Length;
        return isWhole ? unpacked.ToArray() : throw new InvalidDataException("The packed data is cut short.");
    }
}
