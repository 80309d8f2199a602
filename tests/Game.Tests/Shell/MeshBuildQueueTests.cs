/*
 * Checks the order, timing and error handling of the static MeshBuildQueue. After BeginCollecting,
 * builders wait until StartMeshBuilding spreads them over frames or StopCollecting finishes them;
 * with no collection open, Enqueue builds at once. The Builder used here notes its name in _built
 * when its turn comes, so that list shows the order of the work.
 */
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Tests.Shell;

public sealed class MeshBuildQueueTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _built = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void BuildsByPhaseWhatCollectsWhileALevelLoads()
    {
        Builder late = Make("late", MeshBuildPhase.Generate);
        Builder withdrawn = Make("withdrawn", MeshBuildPhase.Generate);
        MeshBuildQueue.BeginCollecting();
        MeshBuildQueue.Enqueue(Make("carved", MeshBuildPhase.Carve));
        MeshBuildQueue.Enqueue(Make("extended", MeshBuildPhase.Extend, () => MeshBuildQueue.Enqueue(late)));
        MeshBuildQueue.Enqueue(Make("broken", MeshBuildPhase.Extend, () => throw new InvalidOperationException("no path")));
        Builder first = Make("first", MeshBuildPhase.Generate);
        MeshBuildQueue.Enqueue(first);
        MeshBuildQueue.Enqueue(first);
        MeshBuildQueue.Enqueue(withdrawn);
        MeshBuildQueue.Cancel(withdrawn);
        // Six calls leave four: first counts once though enqueued twice, and withdrawn was
        // cancelled.
        Assert.Equal((4, 0f), (MeshBuildQueue.Pending, MeshBuildQueue.Progress01));

        bool isFinished = false;
        MeshBuildQueue.StartMeshBuilding(() => isFinished = true);
        Assert.Empty(_built);
        _game.RunFrames(2);

        // Phases run as Generate, Extend, Carve. late arrives while extended is being built, yet
        // goes ahead of the waiting broken because its phase is earlier. The exception in broken
        // does not keep carved from its turn.
        Assert.Equal(["first", "extended", "late", "broken", "carved"], _built);
        Assert.Contains(_game.Errors, static error => error.Contains("Builder threw while building: ", StringComparison.Ordinal) && error.Contains("no path"));
        Assert.Equal((true, false, 1f), (isFinished, MeshBuildQueue.IsBuilding, MeshBuildQueue.Progress01));

        // The builder is built inside Enqueue now, and the earlier Cancel does not bar it.
        MeshBuildQueue.Enqueue(withdrawn);
        Assert.Equal("withdrawn", _built[^1]);
    }

    /// <summary>Many hand parts of their work on to the queue, which would only come to it later.</summary>
    [Fact]
    public void WhoIsNeededNowIsWholeAtOnce()
    {
        MeshBuildQueue.BeginCollecting();
        MeshBuildQueue.Enqueue(Make("waiting", MeshBuildPhase.Generate));
        Builder part = Make("part", MeshBuildPhase.Generate);
        // part is enqueued while collecting is on, but since that happens within BuildNow, it is
        // built before BuildNow returns. waiting stays in the queue.
        MeshBuildQueue.BuildNow(Make("needed", MeshBuildPhase.Extend, () => MeshBuildQueue.Enqueue(part)));
        Assert.Equal(["needed", "part"], _built);
        Assert.Equal((true, 1), (MeshBuildQueue.IsBuilding, MeshBuildQueue.Pending));
    }

    /// <summary>Designers find the object that has to be mended by its name.</summary>
    [Fact]
    public void FailuresOnOtherThreadsAreToldByWhoseWorkItWas()
    {
        MeshBuildQueue.BeginCollecting();
        // The first delegate does the work and throws, so the second, which would take the result,
        // gets none.
        MeshBuildQueue.Enqueue(new BuildStep<int>(_game.Add(new SplineContainer(), "bridge"), static () => throw new InvalidOperationException("no path"), static _ => { }));
        // Returns only when the outstanding step is done, so the error can be read without running
        // a frame.
        MeshBuildQueue.StopCollecting();
        string error = Assert.Single(_game.Errors);
        Assert.Contains("bridge", error);
        Assert.Contains("SplineContainer threw while building: System.InvalidOperationException: no path", error);
    }

    [Fact]
    public void SlowBuildersGetAFrameEach()
    {
        // Needs real time, as it depends on how long builders take: 30 ms use up a frame's share,
        // so one of two is done after the first call, 1 / 2 = 0.5.
        using var game = new TestGame(isStepped: false);
        MeshBuildQueue.BeginCollecting();
        for (int i = 0; i < 2; i++) MeshBuildQueue.Enqueue(Make("slow", MeshBuildPhase.Generate, static () => Thread.Sleep(30)));
        MeshBuildQueue.StartMeshBuilding(null);
        game.RunFrames();
        Assert.Equal((1, 0.5f), (_built.Count, MeshBuildQueue.Progress01));
        game.RunFrames();
        Assert.Equal(2, _built.Count);
    }

    private Builder Make(string name, MeshBuildPhase phase, Action? effect = null) => new(phase, () =>
    {
        // Noted before the effect, so that a builder stands ahead of those it enqueues and is
        // listed even if it throws.
        _built.Add(name);
        effect?.Invoke();
    });

    private sealed class Builder(MeshBuildPhase phase, Action build) : IDeferredMeshBuilder
    {
        public MeshBuildPhase Phase => phase;

        public bool IsBuilt { get; private set; }

        public void Build()
        {
            build();
            // Stays false if build throws.
            IsBuilt = true;
        }
    }
}
