/*
 * Carries this device's progress to the copy outside of the machine and back, as JSON. Create
 * packs a snapshot together with the account's id, the current bike and the last level opened, and
 * ToJson writes it down. On the way back Parse lets only the current format through, GetSnapshot
 * unpacks the progress, and ToSummary makes of it what SaveSync compares.
 */
using Korvalo.Common.Packing;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;
using Newtonsoft.Json.Linq;

namespace Korvalo.Game.Online.Saves;

/// <summary>A save as a file holds it, by the names of its fields and in this order.</summary>
public sealed class SaveEnvelope
{
    public const int CURRENT_FORMAT = 1;

    public int Format = CURRENT_FORMAT;
    public long SavedAtUtcTicks;
    public string? PlayfabCustomId;
    public SaveProgress Progress;
    public int? CurrentBike;
    public int? LastLevelOpened;
    /// <summary>
    /// What the snapshot's GetJson returned. SaveSync takes its marks from this very text, so
    /// packing it in another way makes known progress look new.
    /// </summary>
    public string? CompressedData;

    /// <summary>
    /// Clamped, as the constructor throws for ticks out of range: -5 gives the least time,
    /// long.MaxValue the greatest.
    /// </summary>
    public DateTime SavedAtUtc => new(Math.Clamp(SavedAtUtcTicks, 0L, DateTime.MaxValue.Ticks), DateTimeKind.Utc);

    /// <summary>
    /// Bike and level come from this device's preferences, so the snapshot has to be this device's
    /// too.
    /// </summary>
    public static SaveEnvelope Create(PlayfabDataSnapshot snapshot, string playfabCustomId) => new()
    {
        SavedAtUtcTicks = DateTime.UtcNow.Ticks,
        PlayfabCustomId = playfabCustomId,
        Progress = SaveSummary.FromSnapshot(snapshot, SaveSource.PlatformCloud, playfabCustomId).Progress,
        CurrentBike = PlayerPrefsHelper.CurrentBike,
        LastLevelOpened = PlayerPrefsHelper.LastLevelOpened,
        CompressedData = snapshot.GetJson(),
    };

    public string ToJson() => PlainJson.Serialize(this);

    /// <summary>Reads a file's text. What can't be read is logged.</summary>
    public static SaveEnvelope? Parse(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            SaveEnvelope? envelope = PlainJson.Parse<SaveEnvelope>(json);
            if (envelope?.Format == CURRENT_FORMAT) return envelope;
            D.LogError($"{nameof(SaveEnvelope)}: unsupported cloud save format {envelope?.Format}");
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
        {
            D.LogError($"{nameof(SaveEnvelope)}: could not parse cloud save: {exception.Message}");
        }

        return null;
    }

    /// <summary>Whether a file's text is damaged, or only of a later version of the game.</summary>
    public static bool IsWhole(string json)
    {
        try
        {
            // Format 2 counts as whole without a further look. Format 1 must also parse and
            // unpack.
            return (int?)JObject.Parse(json)[nameof(Format)] != CURRENT_FORMAT || Parse(json)?.GetSnapshot() is not null;
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
        {
            return false;
        }
    }

    /// <summary>Nothing if it is damaged.</summary>
    public PlayfabDataSnapshot? GetSnapshot()
    {
        try
        {
            return PlayfabDataSnapshot.Parse(CompressedData ?? "");
        }
        catch (Exception exception) when (exception is InvalidDataException || PlainJson.IsUnreadable(exception))
        {
            D.LogError($"{nameof(SaveEnvelope)}: could not decompress cloud save: {exception.Message}");
            return null;
        }
    }

    public SaveSummary ToSummary(PlayfabDataSnapshot snapshot)
    {
        // Counted anew from the snapshot; the Progress field of the file isn't consulted.
        SaveSummary summary = SaveSummary.FromSnapshot(snapshot, SaveSource.PlatformCloud, PlayfabCustomId);
        summary.SavedAtUtc = SavedAtUtc;
        return summary;
    }
}
