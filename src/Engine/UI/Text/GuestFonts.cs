using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.UI.Text;

/// <summary>
/// The fonts for players' names in all kinds of writing. Each is read beside the game when the first letter of it is to be
/// shown, and costs nothing before.
/// </summary>
internal static class GuestFonts
{
    private const string Pictures = "emoji";
    private const string EastAsian = "east-asian";

    /// <summary>Asks for the picture of a sign, where it can be a letter, too.</summary>
    private const char PictureChooser = '\uFE0F';

    /// <summary>Puts a digit on a key.</summary>
    private const char KeyCap = '\u20E3';

    private static readonly (int First, int Last, string Font)[] Blocks =
    [
        (0x0530, 0x058F, "armenian"), (0x0590, 0x05FF, "hebrew"), (0x0600, 0x06FF, "arabic"), (0x0750, 0x077F, "arabic"), (0x08A0, 0x08FF, "arabic"),
        (0x0900, 0x097F, "devanagari"), (0x0980, 0x09FF, "bengali"), (0x0A00, 0x0A7F, "gurmukhi"), (0x0A80, 0x0AFF, "gujarati"), (0x0B80, 0x0BFF, "tamil"),
        (0x0C00, 0x0C7F, "telugu"), (0x0C80, 0x0CFF, "kannada"), (0x0D00, 0x0D7F, "malayalam"), (0x0D80, 0x0DFF, "sinhala"), (0x0E00, 0x0E7F, "thai"),
        (0x0E80, 0x0EFF, "lao"), (0x1000, 0x109F, "myanmar"), (0x10A0, 0x10FF, "georgian"), (0x1200, 0x139F, "ethiopic"), (0x1780, 0x17FF, "khmer"),
        (0x1C90, 0x1CBF, "georgian"), (0x2E80, 0x9FFF, EastAsian), (0xAC00, 0xD7A3, EastAsian), (0xFB1D, 0xFB4F, "hebrew"), (0xFB50, 0xFDFF, "arabic"),
        (0xFE70, 0xFEFC, "arabic"), (0xFF00, 0xFFEF, EastAsian), (0x1F000, 0x1FAFF, Pictures), (0x20000, 0x3FFFF, EastAsian),
    ];

    private static readonly ConcurrentDictionary<string, Lazy<Task<GuestFont?>>> Fonts = new();

    /// <summary>The font that a letter with all its signs asks for, or null for the game's own typeface.</summary>
    public static string? FindName(ReadOnlySpan<char> letter)
    {
        Rune.DecodeFromUtf16(letter, out Rune first, out _);
        if (letter.Contains(KeyCap) || (letter.Contains(PictureChooser) && !Rune.IsLetter(first))) return Pictures;
        foreach ((int from, int to, string font) in Blocks)
        {
            if (first.Value >= from && first.Value <= to) return font;
        }

        bool isSign = first.Value is >= 0x2000 and < 0x2E80;
        return isSign && Typeface.Shared.FindGlyph(first.Value) == 0 ? Pictures : null;
    }

    /// <summary>Lines may end after each letter of it.</summary>
    public static bool BreaksAnywhere(string name) => name == EastAsian;

    public static bool ReadsToLeft(string name) => name is "arabic" or "hebrew";

    /// <summary>Reads a font if nobody has asked for it yet. Without one in the end, there is none to be had.</summary>
    public static Task<GuestFont?> Load(string name) => Fonts.GetOrAdd(name, static name => new Lazy<Task<GuestFont?>>(() => Task.Run(() => Read(name)))).Value;

    private static GuestFont? Read(string name)
    {
        try
        {
            using FileStream file = File.OpenRead(ContentFolder.Find($"fonts/{name}.ttf.br"));
            using var unpacked = new MemoryStream();
            using (var packed = new BrotliStream(file, CompressionMode.Decompress)) packed.CopyTo(unpacked);
            byte[] data = GC.AllocateUninitializedArray<byte>((int)unpacked.Length, pinned: true);
            unpacked.GetBuffer().AsSpan(0, data.Length).CopyTo(data);
            return new GuestFont(data);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, name, "The font can't be read, and its letters are shown as empty boxes.");
            return null;
        }
    }
}
