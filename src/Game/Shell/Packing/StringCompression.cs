using Korvalo.Common.Packing;

namespace Korvalo.Game.Shell.Packing;

/// <summary>Packs texts and values into short texts, as they are stored and sent.</summary>
public static class StringCompression
{
    public static string Compress(string input) => PackedText.Pack(input);

    public static string Compress(object? o) => PackedText.PackValue(o);

    /// <exception cref="FormatException">This is no packed text.</exception>
    /// <exception cref="InvalidDataException">What it packs is damaged.</exception>
    public static string Decompress(string compressedInput) => PackedText.Unpack(compressedInput);

    /// <summary>Unpacks a value. If its content doesn't fit, that is logged and gives the default.</summary>
    /// <inheritdoc cref="Decompress(string)"/>
    public static T? Decompress<T>(string compressedInput) => JsonHelpers.DeserializeObject<T>(Decompress(compressedInput));

    /// <summary>Unpacks a value, or gives the default value for no text at all.</summary>
    /// <inheritdoc cref="Decompress{T}(string)"/>
    public static T? Decompress<T>(string? compressedInput, T defaultValue) => string.IsNullOrEmpty(compressedInput) ? defaultValue : Decompress<T>(compressedInput);
}
