/*
 * Turns the text of a drive back into a TrackData, and reports damage that it finds as
 * InvalidDataException. Parse reads the outer JSON into this record, ParsePacked unpacks it first,
 * and both end in GetDecompressed. From there Read opens each packed part by itself, under a size
 * limit, and rebuilds the samples by adding up differences. Corrections are read before the
 * samples, because they replace the running sums at fixed places and yield the drifts.
 */
using Korvalo.Common.Packing;
using Korvalo.Common.Players;

namespace Korvalo.Common.Drives;

public sealed partial record TrackDataCompressed
{
    /// <summary>Characters that a whole drive may have. The longest drives need a tenth of it.</summary>
    public const int LongestText = 512 * 1024;

    /// <summary>Bytes that a part may unpack to. The longest drives need a quarter of it.</summary>
    private const int LargestPart = 256 * 1024;

    /// <summary>
    /// Correction 0 belongs to sample 99, correction 1 to sample 199, and so on. Stored drives rely
    /// on this spacing.
    /// </summary>
    public const int SamplesPerCorrection = 100;

    /// <summary>Reads a drive from its text.</summary>
    /// <inheritdoc cref="GetDecompressed"/>
    public static TrackData Parse(string json)
    {
        if (json.Length > LongestText) throw new InvalidDataException("The text is far too long for a drive.");
        return Read<TrackDataCompressed>(json, "The text holds no drive.").GetDecompressed();
    }

    /// <summary>Reads a drive whose text was packed once more, as messages hold it.</summary>
    /// <inheritdoc cref="GetDecompressed"/>
    public static TrackData ParsePacked(string packed)
    {
        try
        {
            // The limit counts bytes here and characters in Parse; UTF-8 never decodes to more
            // characters than it has bytes, so what passes here passes there.
            return Parse(PackedText.Unpack(packed, LongestText));
        }
        catch (FormatException exception)
        {
            throw new InvalidDataException($"This is no packed drive: {exception.Message}", exception);
        }
    }

    /// <exception cref="InvalidDataException">The drive is damaged.</exception>
    public TrackData GetDecompressed()
    {
        try
        {
            return Read();
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw new InvalidDataException($"The drive is damaged: {exception.Message}", exception);
        }
    }

    private TrackData Read()
    {
        // Read first, since their number sizes the drifts, which ReadSamples then fills in place.
        // Without corrections the drifts are an empty array, while CorrectionData stays null.
        ErrorCorrection[]? corrections = ReadCorrections();
        var drifts = new ErrorCorrection[corrections?.Length ?? 0];
        return new TrackData
        {
            Profile = Unpack<PlayerProfileCompressed>(P).GetDecompressed(),
            Time = T / 1000f,
            DeathData = ReadDeaths(),
            Bike = (Bike)B,
            BikeSkin = S,
            LevelId = L,
            Trophies = Tr,
            Data = ReadSamples(Unpack<TrackDataPointsCompressed>(D), corrections, drifts),
            CorrectionData = corrections,
            Drifts = drifts,
        };
    }

    private float[]? ReadDeaths()
    {
        string text = string.IsNullOrEmpty(K) ? "" : PackedText.Unpack(K, LargestPart);
        return text.Length == 0 ? null : DriveText.GetFloatArray(text, 10000f);
    }

    private ErrorCorrection[]? ReadCorrections()
    {
        if (string.IsNullOrEmpty(E)) return null;
        ErrorCorrectionCompressed lists = Unpack<ErrorCorrectionCompressed>(E);
        // Z sets the count, and Y must match it.
        int count = DriveText.CountEntries(lists.Z ?? "");
        float[] z = ReadList(lists.Z, 100000f, count), y = ReadList(lists.Y, 1000f, count);

        var corrections = new ErrorCorrection[count];
        for (int i = 0; i < count; i++) corrections[i] = new ErrorCorrection { Y = y[i], Z = z[i] };
        return corrections;
    }

    /// <summary>Adds the differences up. Height and progress begin anew at each correction.</summary>
    private static TrackDataPoint[] ReadSamples(TrackDataPointsCompressed lists, ErrorCorrection[]? corrections, ErrorCorrection[] drifts)
    {
        int count = DriveText.CountEntries(lists.T ?? "");
        float[] times = ReadList(lists.T, 1000f, count), heights = ReadList(lists.Y, 100f, count);
        float[] progress = ReadList(lists.Z, 10000f, count), angles = ReadList(lists.A, 10f, count);
        // 250 samples need 250 / 100 = 2 corrections; surplus ones are let through and their
        // drifts stay zero. Null corrections pass too, as the comparison is then false.
        if (corrections?.Length < count / SamplesPerCorrection) throw new InvalidDataException("The drive lacks corrections.");

        var samples = new TrackDataPoint[count];
        TrackDataPoint sum = default;
        for (int i = 0; i < count; i++)
        {
            // Differences of 0, 20 and 20 thousandths give the times 0, 0.02 and 0.04 seconds.
            sum.Time += times[i];
            sum.Y += heights[i];
            sum.Z += progress[i];
            sum.AngleX += angles[i];
            if (corrections is not null && i % SamplesPerCorrection == SamplesPerCorrection - 1)
            {
                ErrorCorrection correction = corrections[i / SamplesPerCorrection];
                // The drift must be taken before the sums are overwritten: a sum of 12.25 against
                // a correction of 12.5 leaves 0.25. Time and angle run on uncorrected.
                drifts[i / SamplesPerCorrection] = new ErrorCorrection { Y = correction.Y - sum.Y, Z = correction.Z - sum.Z };
                (sum.Y, sum.Z) = (correction.Y, correction.Z);
            }

            samples[i] = sum;
        }

        // One entry of controls for each sample, checked before ReadInputs gets the array.
        if (lists.I is null || DriveText.CountEntries(lists.I) != count) throw new InvalidDataException("The drive's lists differ in length.");
        DriveText.ReadInputs(lists.I, samples);
        return samples;
    }

    private static float[] ReadList(string? list, float accuracy, int count)
    {
        // Equal lengths let callers walk several lists with one index.
        if (list is null || DriveText.CountEntries(list) != count) throw new InvalidDataException("The drive's lists differ in length.");
        return DriveText.GetFloatArray(list, accuracy);
    }

    private static TPart Unpack<TPart>(string? packed)
        where TPart : class
    {
        // Profile and samples must be there, so their absence ends the reading. Deaths and
        // corrections may be missing, which their readers check before they unpack.
        if (string.IsNullOrEmpty(packed)) throw new InvalidDataException("The drive lacks a part.");
        return Read<TPart>(PackedText.Unpack(packed, LargestPart), "A part of the drive is empty or unreadable.");
    }

    private static T Read<T>(string json, string failure)
        where T : class
    {
        try
        {
            // The JSON word null parses without an error but gives no object, hence the second
            // check. Its exception is not among those that IsUnreadable names, so it leaves with
            // the plain message.
            return PlainJson.Parse<T>(json) ?? throw new InvalidDataException(failure);
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
        {
            throw new InvalidDataException($"{failure} {exception.Message}", exception);
        }
    }
}
