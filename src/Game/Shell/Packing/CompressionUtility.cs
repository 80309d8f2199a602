using Korvalo.Common.Packing;

namespace Korvalo.Game.Shell.Packing;

/// <summary>Packs bytes.</summary>
public static class CompressionUtility
{
    public static byte[] Compress(byte[] data) => Gzip.Compress(data);

    /// <exception cref="InvalidDataException">The data is damaged, or holds far more than the game ever packs.</exception>
    public static byte[] Decompress(byte[] data) => Gzip.Decompress(data);
}
