using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>
/// Lets the parts of a level build their shapes in order and spread over frames while it loads, so that the loading bar
/// keeps moving. At any other time they build at once.
/// </summary>
public static class MeshBuildQueue
{
    /// <summary>Milliseconds of a frame that building may take. One builder runs in any case, however long it takes.</summary>
    public const float FRAME_BUDGET_MS = 24f;

    /// <summary>Who waits, oldest first, for each phase.</summary>
    private static readonly List<IDeferredMeshBuilder>[] Buckets = [.. Enum.GetValues<MeshBuildPhase>().Select(static _ => new List<IDeferredMeshBuilder>())];

    private static readonly HashSet<IDeferredMeshBuilder> Queued = [];

    private static int _sessionTotal;
    private static int _sessionBuilt;

    static MeshBuildQueue() => GameWorld.Entered += ResetStatics;

    /// <summary>A level is loading: who asks to be built has to wait.</summary>
    public static bool IsBuilding { get; private set; }

    /// <summary>How much of what waits for this level has been built, from 0 to 1.</summary>
    public static float Progress01 => _sessionTotal <= 0 ? 1f : Math.Clamp(_sessionBuilt / (float)_sessionTotal, 0f, 1f);

    public static int Pending => Queued.Count;

    /// <summary>From now on builders wait until <see cref="StartMeshBuilding"/> or <see cref="StopCollecting"/>.</summary>
    public static void BeginCollecting() => IsBuilding = true;

    public static void Enqueue(IDeferredMeshBuilder? builder)
    {
        if (builder is null) return;
        if (!IsBuilding || !GameWorld.IsPlaying)
        {
            RunBuilder(builder);
            return;
        }

        if (!Queued.Add(builder)) return;
        Buckets[(int)builder.Phase].Add(builder);
        _sessionTotal++;
    }

    /// <summary>Builds one without waiting for its turn, since its shape is needed now; so all that it asks for meanwhile doesn't wait either.</summary>
    public static void BuildNow(IDeferredMeshBuilder builder)
    {
        if (builder.IsBuilt) return;
        Cancel(builder);
        bool wasBuilding = IsBuilding;
        IsBuilding = false;
        RunBuilder(builder);
        IsBuilding = wasBuilding;
    }

    /// <summary>Takes back a wish to be built.</summary>
    public static void Cancel(IDeferredMeshBuilder? builder)
    {
        if (builder is null || !Queued.Remove(builder)) return;
        foreach (List<IDeferredMeshBuilder> bucket in Buckets)
        {
            if (bucket.Remove(builder)) break;
        }

        _sessionTotal--;
    }

    /// <summary>Builds everything that waits, and what is added meanwhile, over the next frames.</summary>
    public static void StartMeshBuilding(Action? onFinished) => CoroutineRunner.Run(BuildOverFrames(onFinished));

    /// <summary>Builds everything that waits within this call.</summary>
    public static void StopCollecting()
    {
        while (TryTake(out IDeferredMeshBuilder? builder, mayWait: true)) RunBuilder(builder);
        Finish();
    }

    private static void ResetStatics()
    {
        foreach (List<IDeferredMeshBuilder> bucket in Buckets) bucket.Clear();
        Queued.Clear();
        Finish();
    }

    private static IEnumerator BuildOverFrames(Action? onFinished)
    {
        yield return null;

        // In a stepped world no time passes within a frame, so that loading takes the same frames each time.
        Clock clock = GameWorld.Current.Clock;
        double start = clock.RealTime;
        while (Queued.Count > 0)
        {
            bool hasBuilt = TryTake(out IDeferredMeshBuilder? builder, mayWait: clock.IsStepped);
            if (hasBuilt)
            {
                RunBuilder(builder!);
                _sessionBuilt++;
            }

            // The loading bar moves on while other threads still prepare everything that is left.
            if (hasBuilt && (clock.RealTime - start) * 1000d < FRAME_BUDGET_MS) continue;
            yield return null;
            start = clock.RealTime;
        }

        Finish();
        onFinished?.Invoke();
    }

    /// <summary>The oldest builder of the earliest phase, also where a later phase is already at work.</summary>
    /// <param name="mayWait">Takes it even if its shapes are not prepared yet; otherwise the oldest that is ready, if one is.</param>
    private static bool TryTake([NotNullWhen(true)] out IDeferredMeshBuilder? builder, bool mayWait)
    {
        builder = null;
        if (Array.Find(Buckets, static bucket => bucket.Count > 0) is not { } bucket) return false;
        int place = mayWait ? 0 : bucket.FindIndex(static waiting => waiting is not IPreparedMeshBuilder { IsPreparing: true });
        if (place < 0) return false;
        builder = bucket[place];
        bucket.RemoveAt(place);
        Queued.Remove(builder);
        return true;
    }

    private static void RunBuilder(IDeferredMeshBuilder builder)
    {
        if (!builder.IsAlive()) return;
        try
        {
            builder.Build();
        }
        catch (Exception exception)
        {
            object author = builder is IPreparedMeshBuilder step ? step.Owner : builder;
            Log.Error($"{author.GetType().Name} threw while building: {exception}", author);
        }
    }

    private static void Finish()
    {
        IsBuilding = false;
        _sessionTotal = 0;
        _sessionBuilt = 0;
    }
}
