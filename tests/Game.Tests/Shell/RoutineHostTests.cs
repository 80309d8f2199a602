/*
 * Checks delayed calls, routines and update callbacks that need no component of the caller's own.
 * The tests note each call in _calls and move a TestGame on by frames or seconds, so that order
 * and moment can be compared. CoroutineRunner and UpdateManager are reached statically, with the
 * game created beforehand.
 */
using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Tests.Shell;

public sealed class RoutineHostTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WaitsForFramesAndForRealSeconds()
    {
        // With game time standing still, only a wait that counts real seconds can end.
        _game.World.Clock.Scale = 0f;
        // A negative count waits for nothing: the call is made before WaitFrames returns.
        CoroutineRunner.WaitFrames(() => _calls.Add("none"), -3);
        CoroutineRunner.WaitFrames(() => _calls.Add("one"), 1);
        CoroutineRunner.WaitOneFrame(() => _calls.Add("next"));
        CoroutineRunner.WaitSeconds(() => _calls.Add("second"), 1f);
        Assert.Equal(["none"], _calls);
        _game.RunFrames();
        Assert.Equal(["none", "one", "next"], _calls);
        _game.RunSeconds(0.9f);
        Assert.Equal(3, _calls.Count);
        _game.RunSeconds(0.1f);
        Assert.Equal("second", _calls[^1]);
    }

    [Fact]
    public void RoutinesOutliveScenesUntilTheyAreStopped()
    {
        // The first step runs inside Run and notes 0; the two frames add 1 and 2 although the
        // scene is gone.
        Routine? routine = CoroutineRunner.Run(Count());
        _game.World.Scenes.Unload(_game.Scene);
        _game.RunFrames(2);
        Assert.Equal(["0", "1", "2"], _calls);

        // The new routine notes its 0 at once and is stopped before a frame passes.
        routine = CoroutineRunner.StopAndRun(routine, Count());
        CoroutineRunner.Stop(routine);
        CoroutineRunner.Stop(null);
        _game.RunFrames(2);
        Assert.Equal(["0", "1", "2", "0"], _calls);

        IEnumerator Count()
        {
            for (int i = 0; ; i++)
            {
                _calls.Add($"{i}");
                yield return null;
            }
        }
    }

    [Fact]
    public void RegisteredCallbacksFollowTheWalk()
    {
        // Declared before it is assigned, because the lambda has to hand its own delegate to
        // UnregisterUpdate.
        Action leaving = null!;
        leaving = () =>
        {
            _calls.Add("leaving");
            UpdateManager.UnregisterUpdate(leaving);
        };
        void Follow() => _calls.Add("follower");
        void Bring()
        {
            _calls.Add("bringer");
            UpdateManager.RegisterUpdate(Follow);
        }

        // Unregistering what was never registered must not create the manager's object.
        UpdateManager.UnregisterUpdate(Follow);
        Assert.Null(_game.World.Scenes.FindObject("[UpdateManager]"));

        UpdateManager.RegisterUpdate(leaving);
        UpdateManager.RegisterUpdate(Bring);
        UpdateManager.RegisterUpdate(Bring);
        _game.RunFrames(2);
        // One walk gives all three: leaving removes itself without bringer being skipped, follower
        // joins during the walk and is still reached, and registering Bring twice adds no second
        // call.
        Assert.Equal(["leaving", "bringer", "follower"], _calls);

        UpdateManager.UnregisterUpdate(Bring);
        UpdateManager.RegisterLateUpdate(() => _calls.Add("late"));
        UpdateManager.RegisterFixedUpdate(() => _calls.Add("step"));
        _calls.Clear();
        // Two fixed steps fit into 0.04 s; they come before the updates, and the late ones last.
        _game.World.RunFrame(0.04f);
        Assert.Equal(["step", "step", "follower", "late"], _calls);
    }
}
