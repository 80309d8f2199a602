using System.Collections;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <summary>
/// Keeps the progress of this device, of the player's folder and of the account in step. A copy that has grown out of this device's takes over.
/// Where something was earned here as well, and on a new device that finds two different ones, the player chooses.
/// </summary>
public sealed partial class SaveSync : Singleton<SaveSync>
{
    private const float MIN_PUSH_INTERVAL_SECONDS = 60f;
    private const float PENDING_SOURCE_TIMEOUT_SECONDS = 15f;
    private const float PUSH_NOW_BUSY_WAIT_SECONDS = 30f;
    private static readonly TimeSpan RECHECK_AFTER_BACKGROUND = TimeSpan.FromMinutes(5);

    private static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(2);

    private double _lastPushTime = double.NegativeInfinity;
    private double _lastShareTime = double.NegativeInfinity;
    private DateTime _pausedAtUtc = DateTime.MaxValue;
    private bool _isPulling;
    private bool _isWaitingForPlayer;
    private bool _isDeciding;
    private bool _isPushingSoon;
    private Candidate? _platform;
    private Candidate? _account;

    /// <summary>Marks what the account held when it was offered.</summary>
    private string _accountMark = "";

    /// <summary>Asks the player which of two saves to go on with: told both, the one that has come further, and what to call with the answer.</summary>
    public event Action<IReadOnlyList<SaveSummary>, int, Action<int>>? ChoiceNeeded;

    public event Action? RestoreApplied;

    public event Action? CopyStateChanged;

    /// <summary>What the folder holds is known. Nothing is written there before.</summary>
    public bool HasResolvedPlatform { get; private set; }

    public CopyState CopyState
    {
        get;
        private set
        {
            field = value;
            Callbacks.Raise(CopyStateChanged, this);
        }
    }

    /// <summary>The folder for the copy; empty for none.</summary>
    public static string Folder => FolderSavedGames.Chosen;

    private double Now => World.Clock.RealTime;

    private static bool IsInSafeMenuState => LocalDataManager.Instance is { IsSafeToPersist: true } && IMenu.Current?.IsIapApprovedState() == true;

    /// <summary>Writes the progress into the folder, and sends it to the account, as soon as that is possible.</summary>
    public static void PushNow()
    {
        if (Instance is { _isPushingSoon: false } sync) sync.StartRoutine(sync.PushSoon());
    }

    /// <summary>Nothing of the player stays outside of this machine.</summary>
    public static void DeleteCopy()
    {
        GooglePlaySaveManager.Forget();
        GooglePlaySaveManager.Delete(static _ => { });
        GameCenterAchievements.Leave();
        if (Folder is { Length: > 0 } folder) new FolderAchievements(folder).Delete();
    }

    /// <summary>The player has chosen another folder for the copy, or none.</summary>
    public void UseFolder(string folder)
    {
        GooglePlaySaveManager.Forget();
        GameCenterAchievements.Leave();
        (FolderSavedGames.Chosen, FolderSavedGames.IsNew) = (folder, true);
        (HasResolvedPlatform, _platform, CopyState) = (false, null, CopyState.Pending);
        Pull();
    }

    /// <summary>Looks what the folder holds.</summary>
    public void Pull()
    {
        if (_isPulling || HasResolvedPlatform || _platform is not null || !PlatformCloudSave.IsAvailable || PlatformCloudSave.IsBusy || !LocalDataManager.IsReady) return;
        _isPulling = true;
        PlatformCloudSave.Load(OnPlatformLoaded);
    }

    public void OnMenuEntered()
    {
        Pull();
        Push(force: false);
        Share(force: false);
    }

    public void Push(bool force)
    {
        if (!HasResolvedPlatform || _isWaitingForPlayer || _isDeciding || !PlatformCloudSave.IsAvailable || PlatformCloudSave.IsBusy) return;
        if (LocalDataManager.Instance is not { IsSafeToPersist: true, UsePlayfabData: false } save) return;
        if (!force && Now < _lastPushTime + MIN_PUSH_INTERVAL_SECONDS) return;
        _lastPushTime = Now;
        SaveEnvelope envelope = SaveEnvelope.Create(SaveSummary.SnapshotOfLocal(), save.PlayfabCustomID);
        PlatformCloudSave.Save(envelope.ToJson(), isDone =>
        {
            CopyState = isDone ? CopyState.Kept : CopyState.Unreachable;
            if (isDone)
            {
                save.CopiedProgress = GetMark(envelope);
                return;
            }

            // The folder was taken away, or another machine has written there: it is read anew before anything else is written.
            (_lastPushTime, HasResolvedPlatform) = (double.NegativeInfinity, false);
        });
    }

    /// <summary>The account has been asked what it holds.</summary>
    public void OfferPlayfabSave(bool fetched, PlayfabDataSnapshot? data, string playfabCustomId)
    {
        if (data is null)
        {
            PlayfabLoginManager.CompleteDeferredCloudRestore(fetched);
            return;
        }

        _account = new Candidate(SaveSummary.FromSnapshot(data, SaveSource.Playfab, playfabCustomId), data, null);
        _accountMark = PlayfabManager.FetchedProgress;
        RequestDecision();
    }

    protected override void OnWake()
    {
        base.OnWake();
        World.Application.Paused += OnPaused;
        World.Application.Quitting += OnQuitting;
        World.Application.Resumed += OnResumed;
    }

    protected override void OnStart() => StartRoutine(ShareNewsFromMenu());

    protected override void OnDestroyed()
    {
        World.Application.Paused -= OnPaused;
        World.Application.Quitting -= OnQuitting;
        World.Application.Resumed -= OnResumed;
        base.OnDestroyed();
    }

    private void OnPaused()
    {
        Push(force: true);
        Share(force: true);
        _pausedAtUtc = DateTime.UtcNow;
    }

    private void OnQuitting()
    {
        GooglePlaySaveManager.Finish(PatienceAtEnd);
        Push(force: true);
        GooglePlaySaveManager.Finish(PatienceAtEnd);
        PlayfabManager.ShareLastProgress(PatienceAtEnd);
    }

    private void Share(bool force)
    {
        if (_isWaitingForPlayer || _isDeciding || (!force && Now < _lastShareTime + MIN_PUSH_INTERVAL_SECONDS)) return;
        _lastShareTime = Now;
        PlayfabManager.ShareProgress();
    }

    /// <summary>Much is earned in the menu itself, and other devices had better know it before they go on.</summary>
    private IEnumerator ShareNewsFromMenu()
    {
        for (double next = Now + MIN_PUSH_INTERVAL_SECONDS; ; next = Now + MIN_PUSH_INTERVAL_SECONDS)
        {
            while (!IsInSafeMenuState || Now < next) yield return null;
            if (PlayfabManager.HasNews) Share(force: true);
        }
    }

    private void OnResumed()
    {
        bool wasLong = DateTime.UtcNow - _pausedAtUtc >= RECHECK_AFTER_BACKGROUND;
        _pausedAtUtc = DateTime.MaxValue;
        if (!wasLong || !HasResolvedPlatform) return;
        HasResolvedPlatform = false;
        Pull();
    }

    private void OnPlatformLoaded(bool isRead, string? json)
    {
        _isPulling = false;
        if (!isRead)
        {
            CopyState = CopyState.Unreachable;
            D.LogWarning("SaveSync: platform save read failed; not uploading until a later Pull succeeds.");
        }
        else if (string.IsNullOrEmpty(json))
        {
            Resolve();
            Push(force: true);
        }
        else if (ReadPlatform(json) is not { } candidate)
        {
            CopyState = CopyState.Unreadable;
        }
        else if (LocalDataManager.Instance?.HasGrownOutOf(GetMark(candidate.Envelope!)) == true)
        {
            // Nobody has been there since: this device's progress has grown out of it, even if there is less money left.
            Resolve();
            Push(force: true);
        }
        else
        {
            _platform = candidate;
            RequestDecision();
        }
    }

    private void RequestDecision()
    {
        if (_isDeciding || _isWaitingForPlayer) return;
        _isDeciding = true;
        StartRoutine(DecideWhenReady());
    }

    private void Resolve()
    {
        (HasResolvedPlatform, FolderSavedGames.IsNew) = (true, false);
        if (Folder is { Length: > 0 } folder) GameCenterAchievements.Authenticate(new FolderAchievements(folder));
    }

    private IEnumerator DecideWhenReady()
    {
        while (!IsInSafeMenuState) yield return null;
        double deadline = Now + PENDING_SOURCE_TIMEOUT_SECONDS;
        while ((_isPulling || (PlayfabLoginManager.HasPendingCloudRestore && _account is null)) && Now < deadline) yield return null;
        while (!IsInSafeMenuState) yield return null;
        _isDeciding = false;
        Decide();
    }

    private IEnumerator PushSoon()
    {
        _isPushingSoon = true;
        yield return null;
        double deadline = Now + PUSH_NOW_BUSY_WAIT_SECONDS;
        while (PlatformCloudSave.IsAvailable && PlatformCloudSave.IsBusy && Now < deadline) yield return null;
        _isPushingSoon = false;
        Push(force: true);
        Share(force: true);
    }
}
