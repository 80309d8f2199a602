/*
 * Encodes raw pixels as a PNG. The path overload opens the file and passes it to the stream
 * overload, which compresses the rows in memory, then writes the signature and the chunks in the
 * order PNG demands. WriteChunk frames each one with its length and a checksum from Crc.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Korvalo.Engine.Rendering;

/// <summary>Writes pictures as PNG files.</summary>
public static class PngWriter
{
    private static readonly byte[] Signature = [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    /// <param name="pixels">Four bytes a pixel, bottom row first.</param>
    public static void Write(Stream output, ReadOnlySpan<byte> pixels, int width, int height)
    {
        Span<byte> header = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header[4..], height);
        header[8] = 8;
        header[9] = 6;

        using var packed = new MemoryStream();
        // Disposing the zlib stream flushes its last data, so packed is complete only after this
        // block.
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            int stride = width * 4;
            // PNG wants the top row first: with height 2, row 1 goes before row 0.
            for (int row = height - 1; row >= 0; row--)
            {
                // Filter type that must precede each row; 0 leaves its bytes as they are.
                zlib.WriteByte(0);
                zlib.Write(pixels.Slice(row * stride, stride));
            }
        }

        output.Write(Signature);
        WriteChunk(output, "IHDR", header);
        WriteChunk(output, "IDAT", packed.GetBuffer().AsSpan(0, (int)packed.Length));
        WriteChunk(output, "IEND", []);
    }

    public static void Write(string path, ReadOnlySpan<byte> pixels, int width, int height)
    {
        // A bare file name gives an empty folder, which CreateDirectory would reject.
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using FileStream file = File.Create(path);
        Write(file, pixels, width, height);
    }

    private static void WriteChunk(Stream output, string kind, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        output.Write(number);

        byte[] name = Encoding.ASCII.GetBytes(kind);
        output.Write(name);
        output.Write(content);

        // Covers name and content but not the length; the first sum carries on into the second.
        uint check = Crc(Crc(0xFFFFFFFF, name), content) ^ 0xFFFFFFFF;
        BinaryPrimitives.WriteUInt32BigEndian(number, check);
        output.Write(number);
    }

    private static uint Crc(uint sum, ReadOnlySpan<byte> content)
    {
        foreach (byte next in content)
        {
            sum ^= next;
            for (int bit = 0; bit < 8; bit++) sum = (sum & 1) != 0 ? 0xEDB88320 ^ (sum >> 1) : sum >> 1;
        }

        return sum;
    }
}
