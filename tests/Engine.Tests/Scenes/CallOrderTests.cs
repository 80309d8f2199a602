/*
 * Pins the order in which components get their calls, even when one of them switches off,
 * destroys, moves or throws in the middle. Diary components write their calls into the shared list
 * _notes, and a test compares that list, joined to one string, with the expected order. Objects
 * wake as they join a scene; starts, steps, frames and late calls come from RunFrame.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class CallOrderTests : IDisposable
{
    /// <summary>
    /// Goes object by object, parents before children: a is woken and enabled before its child b is
    /// woken.
    /// </summary>
    private const string AllWake = "a wake, a enabled, b wake, b enabled, c wake, c enabled";

    /// <summary>
    /// Goes call by call instead: all three have started before the first of them steps, and so on.
    /// </summary>
    private const string AllRun =
        "a start, b start, c start, a step, b step, c step, a frame, b frame, c frame, a late, b late, c late";

    /// <summary>What "a" does in one of its calls, and all calls up to the end of a frame with one physics step.</summary>
    private static readonly Dictionary<string, (string When, Action<Diary> Act, string Expected)> Cases = new()
    {
        ["nothing"] = ("never", static a => { },
            $"{AllWake} | {AllRun}"),
        ["switches itself off"] = ("enabled", static a => a.Object.IsActiveItself = false,
            "a wake, a enabled, a disabled, c wake, c enabled | c start, c step, c frame, c late"),
        ["switches its component off as it wakes"] = ("wake", static a => a.IsEnabled = false,
            "a wake, b wake, b enabled, c wake, c enabled | b start, c start, b step, c step, b frame, c frame, b late, c late"),
        ["destroys its object as a duplicate does"] = ("wake", static a => a.Object.Destroy(),
            $"{AllWake} | {AllRun}, a disabled, b disabled, b destroyed, a destroyed"),
        ["destroys its object at once"] = ("wake", static a => a.Object.DestroyNow(),
            "a wake, a destroyed, c wake, c enabled | c start, c step, c frame, c late"),
        ["moves out of its scene"] = ("wake", static a => a.World.Scenes.Keep(a.Object),
            $"{AllWake} | {AllRun}"),
        ["destroys the next one below it"] = ("enabled", static a => a.Object.Children[0].DestroyNow(),
            "a wake, a enabled, c wake, c enabled | a start, c start, a step, c step, a frame, c frame, a late, c late"),
        ["sends its child away in a frame"] = ("frame", static a => a.Object.Children[0].Parent = new SceneObject("nowhere"),
            $"{AllWake} | a start, b start, c start, a step, b step, c step, a frame, b disabled, c frame, a late, c late"),
        ["fails"] = ("frame", static a => throw new InvalidOperationException("on purpose"),
            $"{AllWake} | {AllRun}"),
    };

    private readonly World _world = new(isStepped: true);
    private readonly List<string> _notes = [];

    /// <summary>
    /// Only names go to xUnit; the delegates are looked up in the test.
    /// </summary>
    public static TheoryData<string> CaseNames => [.. Cases.Keys];

    /// <summary>
    /// Destroy waits for the end of the frame, so a and b still get all their calls, then are
    /// disabled from the top and destroyed from the bottom. DestroyNow takes effect at once, so b,
    /// not yet woken, gets no call at all. An exception in one call keeps none of the later ones
    /// from coming.
    /// </summary>
    [Theory]
    [MemberData(nameof(CaseNames))]
    public void EveryoneIsCalledInOrderWhateverOneDoes(string name)
    {
        (string when, Action<Diary> act, string expected) = Cases[name];
        Scene scene = _world.Scenes.Create("test");
        var top = new SceneObject("top")
        {
            Children =
            {
                new SceneObject("a")
                {
                    Components = { new Diary(_notes, when, act) },
                    Children = { new SceneObject("b") { Components = { new Diary(_notes) } } },
                },
                new SceneObject("c") { Components = { new Diary(_notes) } },
            },
        };
        // Building the tree calls nothing, as it is in no scene yet.
        Assert.Empty(_notes);

        scene.Add(top);
        // Parts the calls made on joining from those of the frame.
        _notes.Add("|");
        // Just long enough for one physics step, 50 of which make a second.
        _world.RunFrame(0.02f);
        Assert.Equal(expected, string.Join(", ", _notes).Replace(", |, ", " | ", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoComesInAFrameStartsBeforeItsFirstOne()
    {
        Scene scene = _world.Scenes.Create("test");
        void AddAnother(Diary a) => scene.Add(new SceneObject("b") { Components = { new Diary(_notes) } });
        scene.Add(new SceneObject("a") { Components = { new Diary(_notes, "start", AddAnother) } });
        // The diary added in a late call wakes at once but gets neither its start nor a late call
        // in this frame.
        scene.Add(new SceneObject("c") { Components = { new Diary(_notes, "late", c => c.Object.Components.Add(new Diary(_notes))) } });
        // Too short for a physics step, so no step is noted.
        _world.RunFrame(0.001f);
        // Skips the wake and enabled notes that a and c made on joining.
        Assert.Equal(
            "a start, b wake, b enabled, c start, b start, a frame, c frame, b frame, a late, c late, c wake, c enabled, b late",
            string.Join(", ", _notes.Skip(4)));

        _notes.Clear();
        _world.RunFrame(0.001f);
        Assert.Equal("c start, a frame, c frame, b frame, c frame", string.Join(", ", _notes.Take(5)));
    }

    [Fact]
    public void SwitchingOffAndOnNeitherWakesNorStartsAgain()
    {
        SceneObject thing = _world.Scenes.Create("test").Add(new SceneObject("a") { Components = { new Diary(_notes) } });
        _world.RunFrame(0.001f);
        _notes.Clear();

        thing.IsActiveItself = false;
        // The frame run while it is off adds no note.
        _world.RunFrame(0.001f);
        thing.IsActiveItself = true;
        _world.RunFrame(0.001f);
        Assert.Equal("a disabled, a enabled, a frame, a late", string.Join(", ", _notes));
    }

    [Fact]
    public async Task APostedCallRunsOnceAtTheFrontOfTheNextFrame()
    {
        _world.Scenes.Create("test").Add(new SceneObject("a") { Components = { new Diary(_notes) } });
        await Task.Run(() => _world.Post(() =>
        {
            _notes.Add("first");
            // Posted from within a posted call, this waits for the next frame instead of running
            // in the same round.
            _world.Post(() => _notes.Add("second"));
        }));
        for (int i = 0; i < 3; i++) _world.RunFrame(0.001f);
        Assert.Equal("first, a start, a frame, a late, second, a frame, a late, a frame, a late", string.Join(", ", _notes.Skip(2)));
    }

    [Fact]
    public void AFailureIsLoggedOnceWithObjectAndComponent()
    {
        using var log = new LogListener("yard/broken");
        var failing = new Diary(_notes, "frame", static a => throw new InvalidOperationException("on purpose"));
        _world.Scenes.Create("test").Add(new SceneObject("yard") { Children = { new SceneObject("broken") { Components = { failing } } } });

        for (int i = 0; i < 3; i++) _world.RunFrame(0.001f);
        LogEntry entry = Assert.Single(log.Entries);
        Assert.Equal("yard/broken (Diary)", entry.Subject);
        // Three failures make one entry, yet the component goes on being called.
        Assert.Equal(3, _notes.Count(note => note == "broken frame"));
    }

    public void Dispose() => _world.Dispose();
}
