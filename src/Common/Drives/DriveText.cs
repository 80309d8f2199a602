using System.Globalization;
using System.Text;

namespace Korvalo.Common.Drives;

/// <summary>
/// How the numbers and controls of a drive are written. Drives are kept for years and sent to other players, so every text must
/// stay as it is.
/// </summary>
public static class DriveText
{
    private const char Separator = '_';
    private const string Letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Makes a whole number of so many times the value. From halfway it goes to the even one.</summary>
    public static int CompressFloat(float f, float accuracy) => (int)Math.Round((double)(f * accuracy), MidpointRounding.ToEven);

    /// <summary>Nothing is written for 0.</summary>
    public static string Stringify(int i) => i == 0 ? "" : i.ToString(CultureInfo.InvariantCulture);

    /// <summary>Writes values to a ten-thousandth, each as it is.</summary>
    public static string StringifyFloatArray(float[]? data) => JoinValues(data ?? [], 10000f);

    /// <summary>Writes values as they are, with a separator between them.</summary>
    public static string JoinValues(ReadOnlySpan<float> values, float accuracy)
    {
        var text = new StringBuilder();
        for (int i = 0; i < values.Length; i++) Append(text, i, values[i], accuracy);
        return text.ToString();
    }

    /// <summary>Writes the first value as it is, then what each differs from the one before.</summary>
    public static string JoinDifferences(ReadOnlySpan<float> values, float accuracy)
    {
        var text = new StringBuilder();
        for (int i = 0; i < values.Length; i++) Append(text, i, i == 0 ? values[0] : values[i] - values[i - 1], accuracy);
        return text.ToString();
    }

    public static string JoinInputs(ReadOnlySpan<TrackDataPoint> points)
    {
        var text = new StringBuilder();
        for (int i = 0; i < points.Length; i++) text.Append(i == 0 ? "" : "_").Append(GetInput(points[i]));
        return text.ToString();
    }

    /// <summary>One letter for all that is pressed.</summary>
    public static string GetInput(in TrackDataPoint point) => IntToString(
        (point.Gas ? 16 : 0) | (point.Brake ? 8 : 0) | (point.FlipF ? 4 : 0) | (point.FlipB ? 2 : 0) | (point.Jump ? 1 : 0));

    /// <summary>A letter, or digits with a bar behind them where the letters don't reach.</summary>
    public static string IntToString(int value) =>
        value >= 0 && value < Letters.Length ? Letters[value].ToString() : value.ToString(CultureInfo.InvariantCulture) + "|";

    /// <summary>The number that a letter stands for, or -1.</summary>
    public static int StringInt(ReadOnlySpan<char> value) => value.IsEmpty ? -1 : Letters.IndexOf(value[0]);

    /// <exception cref="FormatException">This is no whole number.</exception>
    /// <exception cref="OverflowException">No drive has a number of this size.</exception>
    public static float ParseFloat(ReadOnlySpan<char> s, float accuracy) =>
        s.IsEmpty ? 0f : int.Parse(s, NumberStyles.Integer, CultureInfo.InvariantCulture) / accuracy;

    /// <summary>Reads a list of numbers as they stand there.</summary>
    /// <inheritdoc cref="ParseFloat"/>
    public static float[] GetFloatArray(string list, float accuracy)
    {
        float[] values = new float[CountEntries(list)];
        int i = 0;
        foreach (Range entry in list.AsSpan().Split(Separator)) values[i++] = ParseFloat(list.AsSpan()[entry], accuracy);
        return values;
    }

    /// <summary>Sets the controls of as many moments as there are letters.</summary>
    /// <exception cref="FormatException">There is no such control.</exception>
    public static void ReadInputs(string list, Span<TrackDataPoint> points)
    {
        int i = 0;
        foreach (Range entry in list.AsSpan().Split(Separator))
        {
            int pressed = StringInt(list.AsSpan()[entry]);
            if (pressed is < 0 or > 31) throw new FormatException($"'{list[entry]}' stands for no controls.");
            ref TrackDataPoint point = ref points[i++];
            point.Gas = (pressed & 16) != 0;
            point.Brake = (pressed & 8) != 0;
            point.FlipF = (pressed & 4) != 0;
            point.FlipB = (pressed & 2) != 0;
            point.Jump = (pressed & 1) != 0;
        }
    }

    /// <summary>The same whole numbers, each as <see cref="Stringify"/> writes it.</summary>
    /// <inheritdoc cref="ParseFloat"/>
    public static string WriteAnew(string list) => string.Join(
        Separator,
        list.Split(Separator).Select(static entry => entry.Length == 0 ? "" : Stringify(int.Parse(entry, NumberStyles.Integer, CultureInfo.InvariantCulture))));

    public static int CountEntries(string list) => list.AsSpan().Count(Separator) + 1;

    private static void Append(StringBuilder text, int index, float value, float accuracy)
    {
        if (index > 0) text.Append(Separator);
        text.Append(Stringify(CompressFloat(value, accuracy)));
    }
}
