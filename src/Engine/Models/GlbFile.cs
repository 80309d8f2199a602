using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Korvalo.Engine.Models;

/// <summary>A .glb file: lists of things that refer to each other by number, and the block of numbers that they are made of.</summary>
internal sealed class GlbFile
{
    private const int JsonChunk = 0x4E4F534A;
    private const int HeaderSize = 12;
    private const int ChunkHeaderSize = 8;
    private const int Bytes = 5121;
    private const int Words = 5123;
    private const int LongWords = 5125;
    private const int Floats = 5126;

    private readonly JsonElement _root;
    private readonly Dictionary<string, JsonElement[]> _lists = [];
    private readonly ReadOnlyMemory<byte> _numbers;

    public GlbFile(byte[] file)
    {
        if (!file.AsSpan().StartsWith("glTF"u8)) throw new InvalidDataException("It is no .glb file.");
        int length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(HeaderSize));
        if (BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(HeaderSize + 4)) != JsonChunk)
            throw new InvalidDataException("It begins without its description.");
        int end = HeaderSize + ChunkHeaderSize + length;
        _root = JsonElement.Parse(file.AsSpan(HeaderSize + ChunkHeaderSize, length));
        if (end < file.Length) _numbers = file.AsMemory(end + ChunkHeaderSize);
    }

    /// <summary>The number of the scene that it shows.</summary>
    public int Scene => _root.FindNumber("scene") ?? 0;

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
        (JsonElement description, ReadOnlyMemory<byte> data, int kind, int count) = Find(accessor);
        int parts = Unsafe.SizeOf<T>() / sizeof(float);
        var values = new T[count];
        Span<float> floats = MemoryMarshal.Cast<T, float>(values.AsSpan());
        if (kind == Floats)
        {
            MemoryMarshal.Cast<byte, float>(data.Span)[..(count * parts)].CopyTo(floats);
            return values;
        }

        float unit = description.TryGetProperty("normalized", out JsonElement isShare) && isShare.GetBoolean() ? kind == Bytes ? 255f : 65535f : 1f;
        for (int i = 0; i < floats.Length; i++) floats[i] = ReadWhole(data.Span, kind, i) / unit;
        return values;
    }

    public int[] ReadWholes(int accessor)
    {
        (_, ReadOnlyMemory<byte> data, int kind, int count) = Find(accessor);
        var values = new int[count];
        for (int i = 0; i < count; i++) values[i] = ReadWhole(data.Span, kind, i);
        return values;
    }

    private static int ReadWhole(ReadOnlySpan<byte> data, int kind, int place) => kind switch
    {
        Bytes => data[place],
        Words => BinaryPrimitives.ReadUInt16LittleEndian(data[(place * 2)..]),
        LongWords => BinaryPrimitives.ReadInt32LittleEndian(data[(place * 4)..]),
        _ => throw new InvalidDataException($"Its numbers are of the unknown kind {kind}."),
    };

    private (JsonElement Description, ReadOnlyMemory<byte> Data, int Kind, int Count) Find(int accessor)
    {
        JsonElement description = List("accessors")[accessor];
        JsonElement view = List("bufferViews")[description.GetProperty("bufferView").GetInt32()];
        if (view.TryGetProperty("byteStride", out _) || description.TryGetProperty("sparse", out _))
            throw new InvalidDataException("Its numbers must lie side by side: export it without interleaved or sparse data.");
        int start = (view.FindNumber("byteOffset") ?? 0) + (description.FindNumber("byteOffset") ?? 0);
        return (description, _numbers[start..], description.GetProperty("componentType").GetInt32(), description.GetProperty("count").GetInt32());
    }
}
