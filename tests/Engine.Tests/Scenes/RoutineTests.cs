/*
 * Checks in which frame a routine goes on after a wait, and what ends it early. The constructor
 * puts a Diary on an object as host, whose frame call runs FrameAction. Run is the routine under
 * test: it notes the frames in which it begins and goes on, and notes "closed" from its finally
 * block, so a routine that is cut off can be told from one that is left hanging.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class RoutineTests : IDisposable
{
    /// <summary>What is waited for in frame 1, begun in a frame call, and the frame of 0.1 s in which it goes on.</summary>
    private static readonly Dictionary<string, (Func<RoutineTests, object?> Wait, int Frame)> Cases = new()
    {
        ["next frame"] = (static _ => null, 2),
        ["end of frame"] = (static _ => Wait.EndOfFrame, 1),
        ["game seconds at half speed"] = (static _ => Wait.GameSeconds(0.1), 3),
        ["no game seconds"] = (static _ => Wait.GameSeconds(0), 2),
        ["real seconds"] = (static _ => Wait.RealSeconds(0.3), 4),
        ["condition"] = (static test => Wait.Until(() => test._world.Clock.FrameCount >= 5), 5),
        ["another routine"] = (static test => test._host.StartRoutine(WaitFrames(3)), 4),
        ["a routine that is over"] = (static test => test._host.StartRoutine(WaitFrames(0)), 1),
        ["inner steps"] = (static _ => WaitFrames(2), 3),
        ["inner steps without a wait"] = (static _ => WaitFrames(0), 1),
    };

    private readonly World _world = new(isStepped: true);
    private readonly Diary _host;
    private readonly List<string> _notes = [];

    public RoutineTests()
    {
        // Looks FrameAction up in each frame, so a test can set it later; the host's own notes go
        // to a separate list and don't mix with _notes.
        _host = new Diary([], "frame", _ => FrameAction?.Invoke());
        _world.Scenes.Create("test").Add(new SceneObject("host") { Components = { _host } });
    }

    public static TheoryData<string> CaseNames => [.. Cases.Keys];

    private Action? FrameAction { get; set; }

    [Theory]
    [MemberData(nameof(CaseNames))]
    public void AWaitEndsInItsFrame(string name)
    {
        // A frame of 0.1 s then brings 0.05 s of game time: 0.1 game seconds take two frames, from
        // 1 to 3, while 0.3 real seconds take three, from 1 to 4.
        _world.Clock.Scale = 0.5f;
        FrameAction = () =>
        {
            // Cleared first, or each frame would begin another routine.
            FrameAction = null;
            _host.StartRoutine(Run(Cases[name].Wait));
        };

        // Enough for the longest wait, which ends in frame 5.
        for (int i = 0; i < 8; i++) _world.RunFrame(0.1f);
        Assert.Equal(["begun 1", $"went on {Cases[name].Frame}", "closed"], _notes);
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("component off", true)]
    [InlineData("object off", false)]
    [InlineData("object destroyed", false)]
    [InlineData("stopped", false)]
    [InlineData("object off by its first steps", false)]
    public void ARoutineEndsWithItsObjectButNotWithItsComponentsSwitch(string what, bool goesOn)
    {
        // Runs up to the first yield inside StartRoutine, so "begun 0" is noted and the object may
        // be off before the call returns.
        Routine routine = _host.StartRoutine(Run(test =>
        {
            if (what == "object off by its first steps") test._host.Object.IsActiveItself = false;
            return null;
        }));
        if (what == "component off") _host.IsEnabled = false;
        if (what == "object off") _host.Object.IsActiveItself = false;
        if (what == "object destroyed") _host.Object.DestroyNow();
        if (what == "stopped") routine.Stop();

        _world.RunFrame(0.1f);
        Assert.Equal(goesOn ? ["begun 0", "went on 1", "closed"] : ["begun 0", "closed"], _notes);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void AnInactiveObjectStartsNone()
    {
        using var log = new LogListener("host (Diary)");
        _host.Object.IsActiveItself = false;
        // Gives back a finished routine instead of null, and not one step of it has run.
        Assert.True(_host.StartRoutine(Run(static _ => null)).IsDone);
        Assert.Empty(_notes);
        Assert.Single(log.Entries);
    }

    public void Dispose() => _world.Dispose();

    private static IEnumerator WaitFrames(int count)
    {
        // With a count of 0 it ends without a wait, and whoever waits for it goes on in the same
        // frame.
        for (int i = 0; i < count; i++) yield return null;
    }

    private IEnumerator Run(Func<RoutineTests, object?> wait)
    {
        try
        {
            _notes.Add($"begun {_world.Clock.FrameCount}");
            yield return wait(this);
            _notes.Add($"went on {_world.Clock.FrameCount}");
        }
        finally
        {
            _notes.Add("closed");
        }
    }
}
