namespace Korvalo.Engine.Audio;

/// <summary>Sound as samples of 16 bits, the channels of one moment side by side.</summary>
internal sealed record SoundData(short[] Samples, int Channels, int Rate)
{
    public double Seconds { get; init; } = Samples.Length / (double)(Channels * Rate);

    /// <summary>The file of a long sound, which has no samples here but is unpacked while it plays.</summary>
    public byte[]? Packed { get; init; }
}
