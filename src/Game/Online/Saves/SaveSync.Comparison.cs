/*
 * Lets a developer raise the choice between two saves by hand. The account's save is fetched
 * first, then the platform's copy is read, or the device's save taken if no platform keeps one;
 * Compare offers both through ChoiceNeeded and Take applies the answer. The candidates stay local,
 * so _platform and _account keep what the ordinary decision still has to settle. TakeDevice and
 * ReadPlatform serve that decision too.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <content>For developers: lets them choose between the save of the account and the other one, though nobody has to.</content>
public sealed partial class SaveSync
{
    /// <summary>
    /// Covers the loading only: Compare clears it before the question is put.
    /// </summary>
    private bool isCheatComparing;

    /// <param name="tell">Told why there is nothing to choose, or that the choice failed.</param>
    public void CHEAT_OpenSaveChoice(Action<string> tell)
    {
        if (isCheatComparing || _isWaitingForPlayer || _isDeciding)
        {
            tell("A save comparison is already in progress.");
            return;
        }

        // Checked here because a load during another operation is skipped and would look like a
        // copy that can't be read.
        if (PlatformCloudSave.IsAvailable && PlatformCloudSave.IsBusy)
        {
            tell("The platform save is busy. Try again in a moment.");
            return;
        }

        isCheatComparing = true;
        string id = LocalDataManager.Instance?.PlayfabCustomID ?? "";
        PlayfabManager.FetchPlayfabSave((_, data) =>
        {
            Candidate? account = data is null ? null : new Candidate(SaveSummary.FromSnapshot(data, SaveSource.Playfab, id), data, null);
            if (PlatformCloudSave.IsAvailable) PlatformCloudSave.Load((_, json) => Compare(ReadPlatform(json), account, tell));
            else Compare(TakeDevice(), account, tell);
        });
    }

    private static Candidate TakeDevice()
    {
        PlayfabDataSnapshot local = SaveSummary.SnapshotOfLocal();
        return new Candidate(SaveSummary.FromSnapshot(local, SaveSource.Device, LocalDataManager.Instance!.PlayfabCustomID), local, null);
    }

    /// <summary>
    /// Null for no text, another format or progress that can't be unpacked. A candidate from here
    /// has its envelope, on which GetMark's callers rely.
    /// </summary>
    private static Candidate? ReadPlatform(string? json) => !string.IsNullOrEmpty(json) && SaveEnvelope.Parse(json) is { } envelope && envelope.GetSnapshot() is { } snapshot
        ? new Candidate(envelope.ToSummary(snapshot), snapshot, envelope)
        : null;

    private void Compare(Candidate? other, Candidate? account, Action<string> tell)
    {
        isCheatComparing = false;
        if (other is not null && account is not null)
        {
            // An index into the pair below, where the account is 1. A tie recommends 0, the other
            // save.
            int recommended = SaveSummary.CompareProgress(account.Summary, other.Summary) > 0 ? 1 : 0;
            ChoiceNeeded?.Invoke([other.Summary, account.Summary], recommended, answer => Take(answer == 1 ? account : other, tell));
            return;
        }

        string noAccount = account is null ? "No account save could be read. The account is created at level 9." : "";
        string noOther = other is null ? "No platform save could be read." : "";
        // Trim removes the line break that is left if only one of the two is missing.
        tell($"{noAccount}\n{noOther}".Trim());
    }

    private void Take(Candidate chosen, Action<string> tell)
    {
        if (chosen.Summary.Source == SaveSource.Device)
        {
            D.Log("SaveSync: cheat choice kept this device's save");
            return;
        }

        // As in Choose, kept from before TryApply may replace it.
        string ownId = LocalDataManager.Instance!.PlayfabCustomID;
        if (!TryApply(chosen))
        {
            tell("Applying the save failed. See the log.");
            return;
        }

        D.Log($"{nameof(SaveSync)}: cheat choice restored {chosen.Summary.Source}");
        if (chosen.Summary.PlayfabCustomId is { Length: > 0 } id && id != ownId) ReattachAccount();
        Callbacks.Raise(RestoreApplied, this);
        // Skips the 60 seconds between pushes, but still writes nothing while the folder's content
        // is unresolved.
        Push(force: true);
    }
}
