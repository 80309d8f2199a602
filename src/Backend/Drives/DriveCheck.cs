using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Backend.Drives;

/// <summary>Tells whether a recorded drive can have been ridden, and whether the games of others can show it.</summary>
public static class DriveCheck
{
    /// <summary>Characters that a drive may have. The longest drives need a fifth of it.</summary>
    public const int LongestText = 64 * 1024;

    /// <summary>Characters that it may unpack to.</summary>
    private const int LongestUnpacked = 256 * 1024;

    private const int LongestSeconds = 600;
    private const int LongestName = 40;
    private const int MostItems = 20;
    private const int LargestRider = 4096;

    /// <inheritdoc cref="Check"/>
    public static TrackDataCompressed CheckPacked(string packed, int level, SharedContent content) =>
        Check(Read(() => PackedText.Unpack(packed, LongestUnpacked)), level, content);

    /// <summary>Returns the drive, and nothing else that the text may hold.</summary>
    /// <exception cref="RefusedException">It is damaged, of another level, or too good to be true.</exception>
    public static TrackDataCompressed Check(string json, int level, SharedContent content)
    {
        if (!content.Levels.TryGetValue(level, out RacedLevel? raced)) throw Request.Refuse($"Nobody races on level {level}.");
        if (json.Length > LongestText) throw Request.Refuse($"The drive is too long.");
        TrackDataCompressed packed = Read(() => PlainJson.Parse<TrackDataCompressed>(json)) ?? throw Request.Refuse($"There is no drive.");
        TrackData drive = Read(packed.GetDecompressed);
        CheckRider(drive.Profile!);
        if (drive.LevelId != level) throw Request.Refuse($"The drive is of another level.");

        TrackDataPoint[] samples = drive.Data!;
        for (int i = 1; i < samples.Length; i++)
        {
            if (samples[i].Time < samples[i - 1].Time) throw Request.Refuse($"The drive's time runs backwards.");
        }

        // Ghosts ride by the samples, whatever the drive says of its time.
        bool isPossible = drive.Time <= LongestSeconds && MathF.Min(drive.Time, samples[^1].Time) >= raced.Shortest;
        return isPossible ? packed.GetClean() : throw Request.Refuse($"Nobody rides level {level} in this time.");
    }

    /// <summary>Returns a packed rider, and nothing else that the text may hold.</summary>
    /// <exception cref="RefusedException">Other games couldn't show these looks.</exception>
    public static string CheckRider(string packed)
    {
        PlayerProfileCompressed rider = Read(() => PlainJson.Parse<PlayerProfileCompressed>(PackedText.Unpack(packed, LargestRider)))
            ?? throw Request.Refuse($"There is no rider.");
        CheckRider(rider.GetDecompressed());
        return PackedText.PackValue(rider);
    }

    /// <summary>The seconds that a drive took which was kept once.</summary>
    public static float GetSeconds(string packed) => PlainJson.Parse<TrackDataCompressed>(PackedText.Unpack(packed, LongestUnpacked))!.T / 1000f;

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
