using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Backend.Drives;

/// <summary>Tells whether a recorded drive can have been ridden, and whether the games of others can show it.</summary>
public static class DriveCheck
{
    /// <summary>Characters that a drive may have. The longest drives need a fifth of it.</summary>
    public const int LongestText = 256 * 1024;

    private const int LongestSeconds = 600;
    private const int LongestName = 40;
    private const int MostItems = 20;
    private const int LargestRider = 4096;

    /// <inheritdoc cref="Check"/>
    public static float CheckPacked(string packed, int level, SharedContent content) =>
        Check(Read(() => PackedText.Unpack(packed, LongestText)), level, content);

    /// <summary>Returns the seconds that it took.</summary>
    /// <exception cref="RefusedException">It is damaged, of another level, or too good to be true.</exception>
    public static float Check(string json, int level, SharedContent content)
    {
        if (!content.ShortestTimes.TryGetValue(level, out float shortest)) throw Request.Refuse($"Nobody races on level {level}.");
        if (json.Length > LongestText) throw Request.Refuse($"The drive is too long.");
        TrackData drive = Read(() => TrackDataCompressed.Parse(json));
        CheckRider(drive.Profile!);
        if (drive.LevelId != level) throw Request.Refuse($"The drive is of another level.");

        TrackDataPoint[] samples = drive.Data!;
        for (int i = 1; i < samples.Length; i++)
        {
            if (samples[i].Time < samples[i - 1].Time) throw Request.Refuse($"The drive's time runs backwards.");
        }

        // Ghosts ride by the samples, whatever the drive says of its time.
        bool isPossible = drive.Time <= LongestSeconds && MathF.Min(drive.Time, samples[^1].Time) >= shortest;
        return isPossible ? drive.Time : throw Request.Refuse($"Nobody rides level {level} in this time.");
    }

    /// <summary>Refuses a packed rider whose looks other games couldn't show.</summary>
    public static void CheckRider(string packed) => CheckRider(
        Read(() => PlainJson.Parse<PlayerProfileCompressed>(PackedText.Unpack(packed, LargestRider)))?.GetDecompressed() ?? throw Request.Refuse($"There is no rider."));

    /// <summary>The same drive, ridden by nobody in particular.</summary>
    public static string RemoveRider(string json)
    {
        var nobody = new PlayerProfileCompressed { N = "Player", F = "", M = true, I = new int[6] };
        return PlainJson.Serialize(PlainJson.Parse<TrackDataCompressed>(json)! with { P = PackedText.PackValue(nobody) });
    }

    private static void CheckRider(PlayerProfileSimple rider)
    {
        if (rider.Name is { } name && name != Request.Clean(name, LongestName)) throw Request.Refuse($"The rider has no proper name.");
        if (rider.Flag?.Length > LongestName || rider.Items?.Length > MostItems) throw Request.Refuse($"The rider wears too much.");
    }

    private static T Read<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception exception) when (exception is InvalidDataException || PlainJson.IsUnreadable(exception))
        {
            throw Request.Refuse($"The drive is damaged.");
        }
    }
}
