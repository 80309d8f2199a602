/*
 * Settles whether the game continues with the device's save, the folder's copy or the account's.
 * Decide gathers the copies that have arrived and leads, directly or through the player's answer
 * in Ask, to Choose. Choose applies the winner, clears the settled copies from _platform and
 * _account, and asks for a push. A copy left over starts another round through RequestDecision.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <content>Which copy the game goes on with.</content>
public sealed partial class SaveSync
{
    private void Decide()
    {
        // The folder's copy comes first if both are there: it is settled first, and wins a tie in
        // FindFurthest.
        Candidate[] arrived = [.. new[] { _platform, _account }.OfType<Candidate>()];
        if (arrived.Length == 0 || LocalDataManager.Instance is null) return;
        Candidate device = TakeDevice();
        D.Log($"{nameof(SaveSync)}: local [{device.Summary}], cloud [{string.Join(" | ", arrived.Select(static candidate => candidate.Summary))}]");

        if (!device.Summary.Progress.IsFresh)
        {
            // One after the other: they may each have something that the other one lacks.
            DecideBetween(device, arrived[0]);
            return;
        }

        // On a fresh device two copies count as one if they name the same account, null being the
        // same as empty, and are equal in all six values that CompareProgress looks at.
        bool isOne = arrived.Length == 1
            || ((arrived[0].Summary.PlayfabCustomId ?? "") == (arrived[1].Summary.PlayfabCustomId ?? "") && SaveSummary.CompareProgress(arrived[0].Summary, arrived[1].Summary) == 0);
        if (isOne) Choose(FindFurthest(arrived), arrived);
        else Ask(arrived, arrived);
    }

    /// <summary>Where each has something that the other one lacks, and where nobody knows whose save it is, the player decides.</summary>
    private void DecideBetween(Candidate device, Candidate copy)
    {
        string mark = copy == _account ? _accountMark : GetMark(copy.Envelope!);
        bool isStranger = copy == _platform && FolderSavedGames.IsNew && SaveSummary.CompareProgress(copy.Summary, device.Summary) != 0;
        int commonXP = copy == _account ? LocalDataManager.Instance!.AccountExperience : LocalDataManager.Instance!.CopiedExperience;
        bool hasMore = Belongings.AreMissing(device.Snapshot, copy.Snapshot, commonXP);
        // The order matters: a copy that this device has grown out of loses before anything is
        // asked, and one in a newly chosen folder is asked about before it could pass as a
        // successor. In the last case the copy wins if only it has more; if neither lacks
        // anything, the device's save stays.
        if (LocalDataManager.Instance.HasGrownOutOf(mark)) Choose(device, [copy]);
        else if (isStranger) Ask([device, copy], [copy]);
        else if (IsSuccessor(copy, device)) Choose(copy, [copy]);
        else if (hasMore && Belongings.AreMissing(copy.Snapshot, device.Snapshot, commonXP)) Ask([device, copy], [copy]);
        else Choose(hasMore ? copy : device, [copy]);
    }

    /// <param name="decided">Those that the answer settles.</param>
    private void Ask(Candidate[] options, Candidate[] decided)
    {
        Candidate best = FindFurthest(options);
        if (ChoiceNeeded is null)
        {
            D.LogError("SaveSync: two cloud saves and no choice popup; taking the one furthest along.");
            Choose(best, decided);
            return;
        }

        // Set before the event is raised, since a listener may answer at once and an answer counts
        // only while this is set. It also holds back Push and Share. A second answer is dropped.
        _isWaitingForPlayer = true;
        ChoiceNeeded([.. options.Select(static option => option.Summary)], Array.IndexOf(options, best), answer =>
        {
            if (!_isWaitingForPlayer) return;
            _isWaitingForPlayer = false;
            // An answer outside of the options, such as -1, takes the recommended one.
            Choose(options.ElementAtOrDefault(answer) ?? best, decided);
        });
    }

    /// <summary>The save has grown out of this device's, which has stood still since. Money may have been spent there: that is no step back.</summary>
    private static bool IsSuccessor(Candidate copy, Candidate device)
    {
        string known = copy.Summary.Source == SaveSource.Playfab ? PlayfabManager.KnownProgress : LocalDataManager.Instance!.CopiedProgress;
        // With another mark the device has changed since it was last in step with this copy, so
        // the copy can't simply follow it.
        if (PlayfabManager.GetMark(device.Snapshot.GetJson()) != known) return false;
        // Compared in this order, without gems and coins: 40 stars on both sides and all else
        // equal is enough even with fewer coins, while 39 against 40 fails whatever the
        // experience.
        SaveProgress there = copy.Summary.Progress, here = device.Summary.Progress;
        return (there.Stars, there.ChallengesCompleted, there.BikesOwned, there.Experience)
            .CompareTo((here.Stars, here.ChallengesCompleted, here.BikesOwned, here.Experience)) >= 0;
    }

    private static string GetMark(SaveEnvelope envelope) => PlayfabManager.GetMark(envelope.CompressedData ?? "");

    /// <summary>The first one of those that have come equally far.</summary>
    private static Candidate FindFurthest(Candidate[] candidates) =>
        candidates.Aggregate(static (best, next) => SaveSummary.CompareProgress(next.Summary, best.Summary) > 0 ? next : best);

    private void Choose(Candidate chosen, Candidate[] decided)
    {
        // Read before TryApply, which may replace it with the envelope's id; after that the save's
        // account would no longer look like another one.
        string ownId = LocalDataManager.Instance!.PlayfabCustomID;
        bool isRestored = chosen.Summary.Source != SaveSource.Device && TryApply(chosen);
        D.Log($"{nameof(SaveSync)}: continuing with {chosen.Summary.Source}{(isRestored ? " (restored)" : "")}");
        if (_platform is not null && decided.Contains(_platform))
        {
            // Whichever was chosen, it takes the place of what lies there now.
            LocalDataManager.Instance.CopiedProgress = GetMark(_platform.Envelope!);
            _platform = null;
            // Has to come before the Push below, which does nothing until HasResolvedPlatform is
            // set.
            Resolve();
        }

        bool isOtherAccount = isRestored && chosen.Summary.PlayfabCustomId is { Length: > 0 } id && id != ownId;
        // A change of account also drops the pending offer, even if the answer wasn't about it.
        bool isOfAccount = _account is not null && (isOtherAccount || decided.Contains(_account));
        if (isOfAccount)
        {
            // Whichever was chosen, it takes the place of what the account held then. One that the player leaves keeps what it has.
            if (!isOtherAccount) PlayfabManager.KnownProgress = _accountMark;
            _account = null;
            PlayfabLoginManager.CompleteDeferredCloudRestore(succeeded: true);
        }

        if (isOtherAccount) ReattachAccount();
        else if (isOfAccount && PlayfabLoginManager.IsLoggedIn) PlayfabManager.SaveDataToPlayfab();
        if (isRestored) Callbacks.Raise(RestoreApplied, this);

        Push(force: true);
        // The copy that is left is compared with what the device holds after this choice.
        if (_platform is not null || _account is not null) RequestDecision();
    }

    /// <summary>
    /// Bike, level and account id are taken over only once the snapshot is accepted, and before the
    /// refresh. A save from the account has no envelope and leaves them alone.
    /// </summary>
    private static bool TryApply(Candidate chosen)
    {
        if (!PlayfabManager.TryApplyPlayfabSave(chosen.Snapshot)) return false;
        if (chosen.Envelope is { } envelope)
        {
            LocalDataManager save = LocalDataManager.Instance!;
            if (envelope.PlayfabCustomId is { Length: > 0 } id) save.PlayfabCustomID = id;
            if (envelope.CurrentBike is { } bike) PlayerPrefsHelper.CurrentBike = bike;
            if (envelope.LastLevelOpened is { } level) PlayerPrefsHelper.LastLevelOpened = level;
        }

        PlayfabManager.RefreshAfterPlayfabRestore(openMenu: false, keepSelection: true);
        return true;
    }

    private static void ReattachAccount()
    {
        if (PlayfabLoginManager.IsLoggedIn) PlayfabLoginManager.Logout();
        PlayfabLoginManager.Login(forceLogin: true);
    }

    /// <summary>
    /// Only the folder's copy has an envelope. Each candidate gets a summary of its own, which is
    /// compared by reference, so == and Contains tell candidates apart even if their numbers are
    /// equal.
    /// </summary>
    private sealed record Candidate(SaveSummary Summary, PlayfabDataSnapshot Snapshot, SaveEnvelope? Envelope);
}
