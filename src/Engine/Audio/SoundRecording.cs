using System.Runtime.InteropServices;

namespace Korvalo.Engine.Audio;

/// <summary>What would have come out of the speakers, in stereo, to be measured or saved.</summary>
public sealed class SoundRecording
{
    public const int Rate = 48000;

    private readonly List<float> _samples = [];

    public double Seconds => _samples.Count / (2d * Rate);

    /// <summary>Left and right side by side, from -1 to 1.</summary>
    public ReadOnlySpan<float> Samples => CollectionsMarshal.AsSpan(_samples);

    /// <summary>
    /// How loud a stretch is: 1 would be a full square wave. Balance tells the sides apart: -1 left only, 0 both, 1 right only.
    /// </summary>
    public (float Loudness, float Peak, float Balance) Measure(double from, double to)
    {
        double left = 0d;
        double right = 0d;
        float peak = 0f;
        ReadOnlySpan<float> stretch = Stretch(from, to);
        for (int i = 0; i < stretch.Length; i += 2)
        {
            left += stretch[i] * (double)stretch[i];
            right += stretch[i + 1] * (double)stretch[i + 1];
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(stretch[i]), MathF.Abs(stretch[i + 1])));
        }

        double both = left + right;
        return ((float)Math.Sqrt(both / Math.Max(1, stretch.Length)), peak, both > 0d ? (float)((right - left) / both) : 0f);
    }

    /// <summary>The largest leap from one sample to the next. Where it is far above that of the sound itself, a click is heard.</summary>
    public float LargestLeap(double from, double to)
    {
        float largest = 0f;
        ReadOnlySpan<float> stretch = Stretch(from, to);
        for (int i = 2; i < stretch.Length; i++) largest = MathF.Max(largest, MathF.Abs(stretch[i] - stretch[i - 2]));
        return largest;
    }

    public void Save(string path) => WavFile.Write(path, Samples, 2, Rate);

    internal Span<float> Extend(int frames)
    {
        int start = _samples.Count;
        CollectionsMarshal.SetCount(_samples, start + frames * 2);
        return CollectionsMarshal.AsSpan(_samples)[start..];
    }

    private ReadOnlySpan<float> Stretch(double from, double to)
    {
        int start = Math.Clamp((int)(from * Rate) * 2, 0, _samples.Count);
        int end = Math.Clamp((int)(to * Rate) * 2, start, _samples.Count);
        return Samples[start..end];
    }
}
