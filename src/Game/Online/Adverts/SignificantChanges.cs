/*
 * Works out whether a player may see a change of the game. It draws on the device's answers, which
 * the UpdateFrom methods keep in memory until the game world is entered again, and on what parents
 * said, which SetStoredState keeps in the save. GetStatus goes by the age signals, GetAppleStatus
 * by the age range and the stored state; both say Unknown until their UpdateFrom has run.
 * AskParent notes the question's id in the save, and OnParentResponded later finds the change by
 * it.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <summary>Knows which large changes of the game a supervised player may see.</summary>
public static class SignificantChanges
{
    private const string NoSave = "SignificantChanges: LocalDataManager is null";

    /// <summary>
    /// Tells "no answer yet" from "the device knows nothing": androidSignals is null in both cases,
    /// but the first gives Unknown and the second Approved.
    /// </summary>
    private static bool isAndroidResolved;
    private static AgeSignalsResult? androidSignals;
    private static bool isAppleResolved;
    private static AppleAgeRangeResult? appleAgeRange;
    private static bool isListeningToParents;

    static SignificantChanges() => GameWorld.Entered += Forget;

    /// <summary>Something has changed that an answer depends on.</summary>
    public static event Action? StatusChanged;

    public static SignificantChangeStatus GetStatus(string changeId)
    {
        if (SignificantChangeRegistry.Find(changeId) is { } change) return GetAndroidStatus(change);
        Log.Error($"SignificantChanges: '{changeId}' is not in SignificantChangeRegistry");
        return SignificantChangeStatus.Unknown;
    }

    /// <summary>
    /// Unknown counts as not approved, so a change stays hidden until the device has answered, and
    /// also if its id isn't registered.
    /// </summary>
    public static bool IsApproved(string changeId) => GetStatus(changeId) == SignificantChangeStatus.Approved;

    /// <summary>Answers at once: no parent can be asked here.</summary>
    public static void RequestAccess(string changeId, Action<SignificantChangeStatus>? onDone) => onDone?.Invoke(GetStatus(changeId));

    /// <param name="signals">Nothing if the device doesn't know.</param>
    public static void UpdateFrom(AgeSignalsResult? signals)
    {
        androidSignals = signals;
        isAndroidResolved = true;
        // Raised after both fields are set, so that a listener calling GetStatus gets the new
        // answer.
        Callbacks.Raise(StatusChanged);
    }

    public static void UpdateFrom(AppleAgeRangeResult? ageRange)
    {
        appleAgeRange = ageRange;
        isAppleResolved = true;
        StartListeningToParents();
        Callbacks.Raise(StatusChanged);
    }

    public static void StartListeningToParents()
    {
        // A second subscription would handle each parent's answer twice.
        if (isListeningToParents) return;
        isListeningToParents = true;
        AppleSignificantChange.ParentResponded += OnParentResponded;
        AppleSignificantChange.StartListening();
    }

    public static SignificantChangeStatus GetAppleStatus(SignificantChange change)
    {
        if (!isAppleResolved) return SignificantChangeStatus.Unknown;
        // Only Sharing and Declined are looked at further; no range, NotEligible, Unsupported and
        // Error all count as approved.
        if (appleAgeRange is not { Status: AppleAgeRangeStatus.Sharing or AppleAgeRangeStatus.Declined } range) return SignificantChangeStatus.Approved;
        StoredState stored = GetStoredState(change.Id);
        // RequiresParentalConsent decides whenever it is set, even to false;
        // SignificantChangeApprovalRequired counts only where it is null. With false and true, no
        // parent is needed.
        if (range.RequiresParentalConsent ?? range.SignificantChangeApprovalRequired)
        {
            return stored switch
            {
                StoredState.Requested => SignificantChangeStatus.WaitingForParent,
                StoredState.Approved => SignificantChangeStatus.Approved,
                StoredState.Denied => SignificantChangeStatus.Denied,
                _ => SignificantChangeStatus.NeedsParentApproval,
            };
        }

        // Null means nobody has to be told. A parent's approval also counts as notice, while
        // Requested and Denied don't.
        bool hasToTell = range.RequiresAdultNotification == true && stored is not (StoredState.Approved or StoredState.Acknowledged);
        return hasToTell ? SignificantChangeStatus.NeedsAcknowledgment : SignificantChangeStatus.Approved;
    }

    /// <param name="onDone">Gets how things stand now.</param>
    public static void AskParent(SignificantChange change, SignificantChangeStatus statusBefore, Action<SignificantChangeStatus>? onDone) =>
        AppleSignificantChange.AskParent(change.ParentDescription, questionId =>
        {
            // The id is noted before the state becomes Requested, so a change isn't left waiting
            // for an answer that can't be matched by id. If nobody was asked or there is no save,
            // the state stays as it was.
            if (questionId is null || !TryNoteQuestion(questionId, change.Id))
            {
                onDone?.Invoke(statusBefore);
                return;
            }

            SetStoredState(change.Id, StoredState.Requested);
            onDone?.Invoke(GetStatus(change.Id));
        });

    /// <inheritdoc cref="AskParent"/>
    public static void Acknowledge(SignificantChange change, Action<SignificantChangeStatus>? onDone) =>
        AppleSignificantChange.Acknowledge(change.ParentDescription, isAcknowledged =>
        {
            if (isAcknowledged) SetStoredState(change.Id, StoredState.Acknowledged);
            onDone?.Invoke(GetStatus(change.Id));
        });

    /// <summary>
    /// A change without an entry reads as 0, which is None, just as if there were no save.
    /// </summary>
    public static StoredState GetStoredState(string changeId) =>
        LocalDataManager.Instance is { } save ? (StoredState)save.SignificantChangeStates.GetValueOrDefault(changeId) : StoredState.None;

    public static void SetStoredState(string changeId, StoredState state)
    {
        if (LocalDataManager.Instance is not { } save)
        {
            Log.Error(NoSave);
            return;
        }

        // Puts a changed copy in place of the dictionary, so whoever holds the old one doesn't see
        // the new state.
        save.SignificantChangeStates = new Dictionary<string, int>(save.SignificantChangeStates) { [changeId] = (int)state };
        Callbacks.Raise(StatusChanged);
    }

    /// <summary>
    /// The noted question id is tried first; the description helps only if the save doesn't know
    /// the id, and must equal a registered text exactly.
    /// </summary>
    private static void OnParentResponded(string questionId, string description, bool approved)
    {
        if (LocalDataManager.Instance is not { } save)
        {
            Log.Error(NoSave);
        }
        else if ((save.SignificantChangeQuestions.GetValueOrDefault(questionId) ?? SignificantChangeRegistry.FindByDescription(description)?.Id) is { } changeId)
        {
            SetStoredState(changeId, approved ? StoredState.Approved : StoredState.Denied);
        }
        else
        {
            Log.Warning($"SignificantChanges: parent answered an unknown question '{description}'");
        }
    }

    /// <summary>A player whom nobody supervises may see everything.</summary>
    private static SignificantChangeStatus GetAndroidStatus(SignificantChange change)
    {
        if (!isAndroidResolved) return SignificantChangeStatus.Unknown;
        SignificantChangeStatus otherwise = androidSignals?.UserStatus switch
        {
            AgeSignalsVerificationStatus.SupervisedApprovalPending => SignificantChangeStatus.WaitingForParent,
            AgeSignalsVerificationStatus.SupervisedApprovalDenied => SignificantChangeStatus.Denied,
            _ => SignificantChangeStatus.Approved,
        };
        // An approval on or after the effective date outweighs the status: with
        // SupervisedApprovalDenied, one a day later gives Approved, one a day earlier Denied.
        // Without a date the comparison is false, so the status decides.
        return androidSignals?.MostRecentApprovalDate >= change.PlayEffectiveDateUtc ? SignificantChangeStatus.Approved : otherwise;
    }

    private static bool TryNoteQuestion(string questionId, string changeId)
    {
        if (LocalDataManager.Instance is not { } save)
        {
            Log.Error(NoSave);
            return false;
        }

        save.SignificantChangeQuestions = new Dictionary<string, string>(save.SignificantChangeQuestions) { [questionId] = changeId };
        return true;
    }

    private static void Forget()
    {
        (isAndroidResolved, androidSignals, isAppleResolved, appleAgeRange) = (false, null, false, null);
        // Dropping the subscription along with the flag lets the next StartListeningToParents
        // subscribe exactly once. Stored states and questions stay in the save.
        if (isListeningToParents) AppleSignificantChange.ParentResponded -= OnParentResponded;
        isListeningToParents = false;
    }

    /// <summary>What the save knows of a change. The numbers are in players' saves.</summary>
    public enum StoredState
    {
        /// <summary>
        /// Has to stay 0, since that is what a missing entry reads as.
        /// </summary>
        None,
        Requested,
        Approved,
        Denied,
        Acknowledged,
    }
}
