using System.Text;

namespace Korvalo.Common.Packing;

/// <summary>Packs texts and values into short texts, as they are stored and sent.</summary>
public static class PackedText
{
    public static string Pack(string text) => Convert.ToBase64String(Gzip.Compress(Encoding.UTF8.GetBytes(text)));

    public static string PackValue<T>(T value) => Pack(PlainJson.Serialize(value));

    /// <param name="limit">Bytes that it may unpack to.</param>
    /// <exception cref="FormatException">This is no packed text.</exception>
    /// <exception cref="InvalidDataException">What it packs is damaged, or longer than the limit.</exception>
    public static string Unpack(string packed, int limit = Gzip.LargestResult) =>
        Encoding.UTF8.GetString(Gzip.Decompress(Convert.FromBase64String(packed), limit));
}
