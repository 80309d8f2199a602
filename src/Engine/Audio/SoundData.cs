namespace Korvalo.Engine.Audio;

/// <summary>Sound as samples of 16 bits, the channels of one moment side by side.</summary>
internal sealed record SoundData(short[] Samples, int Channels, int Rate)
{
    public double Seconds => Samples.Length / (double)(Channels * Rate);
}
