/*
 * Takes a binary glTF file apart in memory and serves arrays of numbers from it. The constructor
 * unpacks it if need be, checks how it begins, and keeps the JSON description as _root and the
 * data behind it as _numbers. Read and ReadWholes both ask Find, which follows an accessor to its
 * buffer view and returns a slice that starts at the first element. Read then lets Convert walk
 * that slice row by row and turn each stored number into a float.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Korvalo.Engine.Models;

/// <summary>
/// A .glb file: lists of things that refer to each other by number, and the block of numbers that they are made of. The game's own are
/// packed with gzip.
/// </summary>
internal sealed class GlbFile
{
    private const int JsonChunk = 0x4E4F534A;
    private const int HeaderSize = 12;
    private const int ChunkHeaderSize = 8;
    private const int SignedBytes = 5120;
    private const int Bytes = 5121;
    private const int Words = 5123;
    private const int LongWords = 5125;
    private const int Floats = 5126;

    private readonly JsonElement _root;
    /// <summary>
    /// List fills this on first use, so that looking up an accessor by its number doesn't walk the
    /// JSON again. Reading therefore changes the object, and calls on one instance must not
    /// overlap.
    /// </summary>
    private readonly Dictionary<string, JsonElement[]> _lists = [];
    private readonly ReadOnlyMemory<byte> _numbers;

    public GlbFile(byte[] file)
    {
        if (IsPacked(file)) file = Unpack(file);
        if (!file.AsSpan().StartsWith("glTF"u8)) throw new InvalidDataException("It is no .glb file.");
        // The first chunk's length is at byte 12, its kind at 16 and its JSON from 20 on. With a
        // length of 100, end is 120 and the numbers begin at 128, after the header of the second
        // chunk. If the file stops at end, _numbers stays empty.
        int length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(HeaderSize));
        if (BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(HeaderSize + 4)) != JsonChunk)
            throw new InvalidDataException("It begins without its description.");
        int end = HeaderSize + ChunkHeaderSize + length;
        _root = JsonElement.Parse(file.AsSpan(HeaderSize + ChunkHeaderSize, length));
        if (end < file.Length) _numbers = file.AsMemory(end + ChunkHeaderSize);
    }

    /// <summary>The number of the scene that it shows.</summary>
    public int Scene => _root.FindNumber("scene") ?? 0;

    public static bool IsPacked(ReadOnlySpan<byte> file) => file is [0x1F, 0x8B, ..];

    /// <summary>One of its lists, such as "nodes"; empty where it has none.</summary>
    public JsonElement[] List(string name)
    {
        if (!_lists.TryGetValue(name, out JsonElement[]? list)) _lists[name] = list = [.. _root.FindAll(name)];
        return list;
    }

    /// <summary>Values that are made of floats, whatever they are stored as.</summary>
    public T[] Read<T>(int accessor)
        where T : unmanaged
    {
        (ReadOnlyMemory<byte> data, int stride, int kind, bool isShare, int count) = Find(accessor);
        var values = new T[count];
        // The array is filled through a view of it as floats, so T must consist of nothing but
        // floats: a Vector3 has 3 parts, a Matrix4x4 has 16.
        Span<float> floats = MemoryMarshal.Cast<T, float>(values.AsSpan());
        int parts = Unsafe.SizeOf<T>() / sizeof(float);
        switch (kind)
        {
            // Normalized whole numbers are divided by the greatest value of their type, so a byte
            // of 51 becomes 0.2. Without that flag they keep their value, as numbers of bones
            // need.
            case SignedBytes: Convert<sbyte>(data.Span, stride, floats, parts, isShare ? sbyte.MaxValue : 1f); break;
            case Bytes: Convert<byte>(data.Span, stride, floats, parts, isShare ? byte.MaxValue : 1f); break;
            case Words: Convert<ushort>(data.Span, stride, floats, parts, isShare ? ushort.MaxValue : 1f); break;
            case Floats: Convert<float>(data.Span, stride, floats, parts, 1f); break;
            default: throw CreateComplaint(kind);
        }

        return values;
    }

    /// <summary>
    /// Leaves out the stride that Find returns, so the values must lie next to each other, as the
    /// indices of triangles do.
    /// </summary>
    public int[] ReadWholes(int accessor)
    {
        (ReadOnlyMemory<byte> data, _, int kind, _, int count) = Find(accessor);
        var values = new int[count];
        for (int i = 0; i < count; i++)
        {
            values[i] = kind switch
            {
                Bytes => data.Span[i],
                Words => MemoryMarshal.Cast<byte, ushort>(data.Span)[i],
                LongWords => MemoryMarshal.Cast<byte, int>(data.Span)[i],
                _ => throw CreateComplaint(kind),
            };
        }

        return values;
    }

    private static void Convert<T>(ReadOnlySpan<byte> data, int stride, Span<float> values, int parts, float whole)
        where T : unmanaged, INumberBase<T>
    {
        // A stride of 0 means that rows touch. With a stride of 32, a row of three floats reads 12
        // bytes and passes over the other 20.
        int rowStride = stride > 0 ? stride : parts * Unsafe.SizeOf<T>();
        for (int first = 0; first < values.Length; first += parts)
        {
            ReadOnlySpan<T> row = MemoryMarshal.Cast<byte, T>(data[..(parts * Unsafe.SizeOf<T>())]);
            for (int part = 0; part < row.Length; part++) values[first + part] = float.CreateTruncating(row[part]) / whole;
            // The last row may end before a full stride does, where an uncut step would slice past
            // the end and throw.
            data = data[Math.Min(rowStride, data.Length)..];
        }
    }

    private static InvalidDataException CreateComplaint(int kind) => new($"Its numbers are of the unknown kind {kind}.");

    /// <summary>The last four bytes of such a file say how long it was.</summary>
    private static byte[] Unpack(byte[] file)
    {
        // ReadExactly fills the whole array or throws, so a stream shorter than this number
        // doesn't pass.
        var unpacked = new byte[BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(file.Length - sizeof(int)))];
        using var stream = new GZipStream(new MemoryStream(file), CompressionMode.Decompress);
        stream.ReadExactly(unpacked);
        return unpacked;
    }

    private (ReadOnlyMemory<byte> Data, int Stride, int Kind, bool IsShare, int Count) Find(int accessor)
    {
        JsonElement description = List("accessors")[accessor];
        if (description.TryGetProperty("sparse", out _)) throw new InvalidDataException("Its numbers must all be there: export it without sparse data.");
        JsonElement view = List("bufferViews")[description.GetProperty("bufferView").GetInt32()];
        // Both offsets add up: a view at 1000 and an accessor at 12 within it start at 1012. The
        // slice runs on to the end of all numbers, so only the count tells where the accessor's
        // own values stop.
        int start = (view.FindNumber("byteOffset") ?? 0) + (description.FindNumber("byteOffset") ?? 0);
        bool isShare = description.Find("normalized")?.GetBoolean() ?? false;
        return (_numbers[start..], view.FindNumber("byteStride") ?? 0, description.GetProperty("componentType").GetInt32(), isShare, description.GetProperty("count").GetInt32());
    }
}
