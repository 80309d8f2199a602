/*
 * Steps a World by hand, frame by frame, to check how scenes load, replace each other, get
 * unloaded half way and fail. The constructor registers CodeScenes as a source, which knows one
 * scene, "level", and fills it in two steps. The Diary components in that scene write to _notes,
 * the list that NoteWhenDone also adds to, so the order of its entries shows what happened first.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class SceneLoadingTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly List<string> _notes = [];

    public SceneLoadingTests() => _world.Scenes.Sources.Add(new CodeScenes(_notes));

    [Fact]
    public void AHeldSceneWaitsFilledAndReportsDoneOnlyWhenAwake()
    {
        SceneLoading loading = _world.Scenes.Load("level");
        loading.MayActivate = false;
        var progress = new List<float>();
        for (int i = 0; i < 5; i++)
        {
            _world.RunFrame(0.01f);
            progress.Add(MathF.Round(loading.Progress, 3));
        }

        // Fill's yielded 0.5 shows as 0.45, since filling counts for the first 0.9 of the
        // progress. The second frame ends Fill and gives 0.9, where it stays for as long as
        // MayActivate is false.
        Assert.Equal([0.45f, 0.9f, 0.9f, 0.9f, 0.9f], progress);
        Assert.Empty(_notes);
        Assert.Null(_world.Scenes.Find("level"));

        _world.Routines.Start(NoteWhenDone(loading));
        loading.MayActivate = true;
        _world.RunFrame(0.01f);
        Assert.Equal("first wake, first enabled, second wake, second enabled", string.Join(", ", _notes.Take(4)));
        // Two more notes follow "done" within the same frame, so it is looked up from the end.
        Assert.Equal("done", _notes[^3]);
        Assert.True(loading.IsDone && loading.Progress == 1f);
    }

    [Fact]
    public void ASceneLoadedAloneReplacesAllButLastingThings()
    {
        Scene old = _world.Scenes.Create("old");
        SceneObject kept = old.Add(new SceneObject("kept"));
        _world.Scenes.Keep(kept);
        SceneLoading loading = _world.Scenes.LoadAlone("level");
        while (!loading.IsDone) _world.RunFrame(0.01f);

        // Keeping an object moves it out of "old" into the scene "Lasting", which is why it
        // outlives the scene it was made in.
        Assert.Equal(["Lasting", "level"], _world.Scenes.Loaded.Select(scene => scene.Name));
        Assert.False(old.IsAlive());
        Assert.True(kept.IsAlive());
    }

    [Fact]
    public void ASceneThatIsUnloadedOnItsWayInNeverArrives()
    {
        SceneLoading loading = _world.Scenes.Load("level");
        // One frame brings Fill to its yield, so the scene holds "first" but not yet "second" when
        // it is unloaded.
        _world.RunFrame(0.01f);
        _world.Scenes.Unload(loading.Scene);
        for (int i = 0; i < 5; i++) _world.RunFrame(0.01f);

        Assert.True(loading is { IsDone: true, Failure: not null });
        Assert.Null(_world.Scenes.Find("level"));
        Assert.Empty(_notes);
    }

    [Fact]
    public void AnUnknownSceneFailsAndLeavesNothingBehind()
    {
        using var log = new LogListener("no such level");
        SceneLoading loading = _world.Scenes.Load("no such level");
        for (int i = 0; i < 3; i++) _world.RunFrame(0.01f);

        Assert.True(loading is { IsDone: true, Failure: not null });
        Assert.Single(log.Entries);
        // No scene was created here, yet one is listed. A failed load must not add a second.
        Assert.Single(_world.Scenes.Loaded);
    }

    public void Dispose() => _world.Dispose();

    private IEnumerator NoteWhenDone(SceneLoading loading)
    {
        yield return loading;
        _notes.Add("done");
    }

    private sealed class CodeScenes(List<string> notes) : ISceneSource
    {
        public bool Has(string name) => name == "level";

        public IEnumerable<float> Fill(Scene scene)
        {
            scene.Add(new SceneObject("first") { Components = { new Diary(notes) } });
            yield return 0.5f;
            scene.Add(new SceneObject("second") { Components = { new Diary(notes) } });
        }
    }
}
