using System.Globalization;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    /// <summary>Seconds with so many decimals, as "65.43".</summary>
    public static string FormatRaceTime(float time, int decimalAmount = 2) =>
        time.ToString(decimalAmount <= 0 ? "0" : "0." + new string('0', decimalAmount), CultureInfo.InvariantCulture);

    /// <summary>"1st", "2nd", "11th"; numbers below 1 stay as they are.</summary>
    public static string FormatPlacement(int placement)
    {
        if (placement <= 0) return $"{placement}";
        if (placement % 100 is 11 or 12 or 13) return $"{placement}th";
        return (placement % 10) switch
        {
            1 => $"{placement}st",
            2 => $"{placement}nd",
            3 => $"{placement}rd",
            _ => $"{placement}th",
        };
    }

    public static string FormatTimeValue(int i) => i.ToString(CultureInfo.InvariantCulture);

    public static string GetStringInSmallerSizeByPercent(int percent, string text) => $"<size={percent}%>{text}</size>";

    /// <summary>What other people have written, so that it can stand in a text with marks and none of its own works.</summary>
    public static string GetPlainText(string? text) => (text ?? "").Replace("<", "<\u200B", StringComparison.Ordinal);

    /// <summary>Reads a number with a point or a comma before its decimals.</summary>
    public static bool TryParseFloat(string input, out float result)
    {
        string number = input.Replace(',', '.');
        if (float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out result)) return true;
        Console.WriteLine($"Invalid number format: {number}");
        return false;
    }

    /// <summary>Replaces a part wherever it stands. Without a text, a part or something in its place nothing changes.</summary>
    public static string? ParseString(string? s, string? replace, string? with) =>
        s.IsNullOrEmpty() || replace.IsNullOrEmpty() || with.IsNullOrEmpty() ? s : s.Replace(replace, with, StringComparison.Ordinal);

    public static string FirstCharToUpper(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        if (input.Length == 0) throw new ArgumentException("input cannot be empty", nameof(input));
        return char.ToUpper(input[0], CultureInfo.CurrentCulture) + input[1..];
    }

    /// <summary>The version of the game as a number: later ones are higher.</summary>
    public static float GetGameVersion()
    {
        if (float.TryParse(GameVersion.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out float version)) return version;
        D.LogError("WTF?? " + GameVersion.Text);
        return 0f;
    }

    /// <summary>Compares versions such as "1_10": 1 if the first is later, 2 if the second is, 0 if they are the same.</summary>
    public static int CompareVersions(string version1, string version2)
    {
        string[] first = version1.Split('_');
        string[] second = version2.Split('_');
        for (int i = 0; i < Math.Max(first.Length, second.Length); i++)
        {
            int a = Read(first, i);
            int b = Read(second, i);
            if (a != b) return a > b ? 1 : 2;
        }

        return 0;

        static int Read(string[] parts, int index) => index < parts.Length ? int.Parse(parts[index], CultureInfo.InvariantCulture) : 0;
    }

    /// <summary>Where a time doesn't say what zone it is of, it is taken for UTC.</summary>
    public static DateTime ConvertDateTimeToLocalTime(DateTime time) => time.ToLocalTime();
}
