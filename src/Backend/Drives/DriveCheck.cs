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

    /// <summary>Samples in a second: games take 25, but none while the rider is dead.</summary>
    private const float FewestSamples = 5f, MostSamples = 26f;

    /// <summary>Deaths and returns in a second. Ghosts crash as often as their drives tell them to.</summary>
    private const float MostDeaths = 2f;

    /// <summary>Samples that may be there besides, since games take one more when a ride ends.</summary>
    private const int SpareSamples = 5;

    /// <summary>Shares of the route. Some levels have short cuts through the air, but nobody rides without riding.</summary>
    private const float LatestStart = 0.1f, EarliestGoal = 0.9f, LongestStep = 0.02f, LeastRidden = 0.4f;

    /// <summary>Seconds by which a drive's time and its last sample may differ: one counts frames, the other steps, and slow machines lose some of them.</summary>
    private const float LargestDelay = 5f;

    /// <summary>Returns a packed drive of whatever level it names, and nothing else that the text may hold.</summary>
    /// <param name="hasArrived">It has to lead to the goal. Who has lost a race may have stopped before.</param>
    /// <exception cref="RefusedException">It is damaged, or too good to be true.</exception>
    public static TrackDataCompressed CheckPacked(string packed, SharedContent content, bool hasArrived) =>
        Check(Parse(Read(() => PackedText.Unpack(packed, LongestUnpacked))), content, hasArrived);

    /// <summary>Returns the drive, and nothing else that the text may hold.</summary>
    /// <exception cref="RefusedException">It is damaged, of another level, or too good to be true.</exception>
    public static TrackDataCompressed Check(string json, int level, SharedContent content)
    {
        TrackDataCompressed drive = Parse(json);
        return drive.L == level ? Check(drive, content, hasArrived: true) : throw Request.Refuse($"The drive is of another level.");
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

    private static TrackDataCompressed Parse(string json)
    {
        if (json.Length > LongestText) throw Request.Refuse($"The drive is too long.");
        return Read(() => PlainJson.Parse<TrackDataCompressed>(json)) ?? throw Request.Refuse($"There is no drive.");
    }

    private static TrackDataCompressed Check(TrackDataCompressed packed, SharedContent content, bool hasArrived)
    {
        int level = packed.L;
        if (!content.Levels.TryGetValue(level, out RacedLevel? raced)) throw Request.Refuse($"Nobody races on level {level}.");
        TrackData drive = Read(packed.GetDecompressed);
        CheckRider(drive.Profile!);

        TrackDataPoint[] samples = drive.Data!;
        for (int i = 1; i < samples.Length; i++)
        {
            if (samples[i].Time < samples[i - 1].Time) throw Request.Refuse($"The drive's time runs backwards.");
        }

        if (drive.DeathData?.Length > MostDeaths * drive.Time) throw Request.Refuse($"Nobody falls so often.");

        // Where nothing ships the level is still being made, and rides may begin and end anywhere.
        bool isRidden = !content.HasDrives(level) || (IsRidden(samples) && (!hasArrived || HasArrived(drive, samples[^1])));
        if (!isRidden) throw Request.Refuse($"Nobody has ridden this.");

        // Ghosts ride by the samples, whatever the drive says of its time.
        bool isPossible = drive.Time <= LongestSeconds && MathF.Min(drive.Time, samples[^1].Time) >= raced.Shortest;
        return isPossible ? packed.GetClean() : throw Request.Refuse($"Nobody rides level {level} in this time.");
    }

    /// <summary>It begins at the start and goes on from there, with samples as close as those of games.</summary>
    private static bool IsRidden(TrackDataPoint[] samples)
    {
        float seconds = samples[^1].Time, ridden = 0f;
        for (int i = 1; i < samples.Length; i++) ridden += Math.Clamp(samples[i].Z - samples[i - 1].Z, 0f, LongestStep);
        return samples[0].Z <= LatestStart
            && ridden >= LeastRidden * samples[^1].Z
            && samples.Length >= FewestSamples * seconds
            && samples.Length <= MostSamples * seconds + SpareSamples;
    }

    private static bool HasArrived(TrackData drive, TrackDataPoint last) => last.Z >= EarliestGoal && MathF.Abs(drive.Time - last.Time) <= LargestDelay;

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
