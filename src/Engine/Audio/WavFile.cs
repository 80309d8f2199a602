/*
 * Turns the bytes of a WAV file into 16-bit samples, and writes float samples to a new WAV file.
 * Read checks the header, then walks the chunks: "fmt " fills in the format, and the first "data"
 * chunk goes through Convert and ends the walk. The format therefore has to come before the sound.
 * Write puts down a fixed header and then the samples unchanged, in the order given.
 */
using System.Buffers.Binary;

namespace Korvalo.Engine.Audio;

/// <summary>Reads and writes WAV files: whole numbers of 8 to 32 bits, or floats.</summary>
internal static class WavFile
{
    private const int FloatFormat = 3;
    private const int ExtendedFormat = 0xFFFE;

    public static SoundData Read(ReadOnlySpan<byte> file)
    {
        bool isWav = file.Length >= 12 && file.StartsWith("RIFF"u8) && file[8..].StartsWith("WAVE"u8);
        if (!isWav) throw new InvalidDataException("It is neither a WAV nor an OGG file.");

        int format = 0;
        int channels = 0;
        int rate = 0;
        int bits = 0;
        // The position is a long because a chunk's length can reach 4 GB, which would overflow an
        // int. The loop goes on only while a name and a length still fit.
        for (long at = 12; at + 8 <= file.Length;)
        {
            ReadOnlySpan<byte> name = file.Slice((int)at, 4);
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(file[((int)at + 4)..]);
            ReadOnlySpan<byte> body = file[((int)at + 8)..];
            // A length beyond the end of the file is cut to the bytes that are there, so a
            // truncated file still gives its sound.
            body = body[..(int)Math.Min(length, (uint)body.Length)];
            if (name.SequenceEqual("fmt "u8) && body.Length >= 16)
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(body);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(body[14..]);
                // The extended format keeps the real format number at byte 24 of the chunk;
                // without this, extended float files would be converted as integers.
                if (format == ExtendedFormat && body.Length >= 26) format = BinaryPrimitives.ReadUInt16LittleEndian(body[24..]);
            }
            else if (name.SequenceEqual("data"u8))
            {
                // Without an earlier "fmt " chunk both values are still 0, so such a file is
                // refused here.
                bool isPlayable = channels is 1 or 2 && rate > 0;
                if (!isPlayable) throw new InvalidDataException($"{channels} channels at {rate} Hz can't be played.");
                return new SoundData(Convert(body, bits, format == FloatFormat, channels), channels, rate);
            }

            // Parts of odd length are followed by an empty byte.
            at += 8L + length + (length & 1);
        }

        throw new InvalidDataException("The WAV file has no sound in it.");
    }

    /// <summary>Writes floats from -1 to 1 as they are.</summary>
    public static void Write(string path, ReadOnlySpan<float> samples, int channels, int rate)
    {
        using var writer = new BinaryWriter(File.Create(path));
        int bytes = samples.Length * sizeof(float);
        writer.Write("RIFF"u8);
        // Counts what follows this field: 4 bytes for "WAVE", 24 for the format chunk, 8 for the
        // data header, then the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)FloatFormat);
        writer.Write((short)channels);
        writer.Write(rate);
        writer.Write(rate * channels * sizeof(float));
        writer.Write((short)(channels * sizeof(float)));
        writer.Write((short)32);
        writer.Write("data"u8);
        writer.Write(bytes);
        writer.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples));
    }

    private static short[] Convert(ReadOnlySpan<byte> body, int bits, bool isFloat, int channels)
    {
        int size = bits / 8;
        if (size is < 1 or > 4 || (isFloat && size != 4)) throw new InvalidDataException($"A WAV file of {bits} bits can't be played.");

        // The division drops an incomplete last frame: 10 bytes of 16-bit stereo give 10 / 4 = 2
        // frames, so 4 samples.
        var samples = new short[body.Length / (size * channels) * channels];
        for (int i = 0; i < samples.Length; i++)
        {
            ReadOnlySpan<byte> sample = body.Slice(i * size, size);
            // Single bytes are unsigned with silence at 128, so 192 becomes 16384. Wider integers
            // keep just their two highest bytes, which come last: 24 bits skip one byte, 32 bits
            // two.
            samples[i] = size switch
            {
                1 => (short)((sample[0] - 128) << 8),
                4 when isFloat => (short)MathF.Round(Math.Clamp(BinaryPrimitives.ReadSingleLittleEndian(sample), -1f, 1f) * short.MaxValue),
                _ => BinaryPrimitives.ReadInt16LittleEndian(sample[(size - 2)..]),
            };
        }

        return samples;
    }
}
