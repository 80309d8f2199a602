/*
 * Checks when destroyed objects, components and scenes really go, and what they are told on the
 * way. Destroy waits for the end of the frame and DestroyNow acts at once, so the table of cases
 * is checked both right after an act and after RunFrame. Unload, too, leaves the scene alive until
 * the next frame has run. Diary components record the calls, and Living tells which objects are
 * still in a scene.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class DestructionTests : IDisposable
{
    /// <summary>What is done, and who of a, its child b and the neighbour c is there right after it and after the frame.</summary>
    private static readonly Dictionary<string, (Action<SceneObject, SceneObject> Act, string AtOnce, string AfterFrame)> Cases = new()
    {
        ["destroy"] = (static (a, c) => a.Destroy(), "abc", "c"),
        ["destroy twice"] = (static (a, c) => { a.Destroy(); a.Destroy(); }, "abc", "c"),
        ["destroy now"] = (static (a, c) => a.DestroyNow(), "c", "c"),
        ["destroy the child, then its parent"] = (static (a, c) => { a.Children[0].Destroy(); a.Destroy(); }, "abc", "c"),
        ["save the child in time"] = (static (a, c) => { a.Destroy(); a.Children[0].Parent = c; }, "abc", "bc"),
        ["destroy only the component"] = (static (a, c) => a.Components[0].Destroy(), "abc", "abc"),
        ["destroy what then destroys another"] = (static (a, c) =>
        {
            a.Components.Add(new Diary([], "destroyed", _ => c.Destroy()));
            a.Destroy();
        }, "abc", ""),
    };

    private readonly World _world = new(isStepped: true);

    public static TheoryData<string> CaseNames => [.. Cases.Keys];

    /// <summary>
    /// Until the frame ends a destroyed object's child can still be saved: moved to c, it stays,
    /// giving "bc". In the last case c is destroyed while a is being cleared away, and has to go in
    /// the same frame, which leaves nobody.
    /// </summary>
    [Theory]
    [MemberData(nameof(CaseNames))]
    public void WhatIsDestroyedStaysToTheEndOfTheFrame(string name)
    {
        Scene scene = _world.Scenes.Create("test");
        SceneObject b = new("b");
        SceneObject a = scene.Add(new SceneObject("a") { Components = { new Diary([]) }, Children = { b } });
        SceneObject c = scene.Add(new SceneObject("c"));
        // Fetched before the act, as it is asked about when its object may have gone.
        Component component = a.Components[0];

        Cases[name].Act(a, c);
        Assert.Equal(Cases[name].AtOnce, Living(a, b, c));
        _world.RunFrame(0.01f);
        Assert.Equal(Cases[name].AfterFrame, Living(a, b, c));
        // The component lives as long as a, except where it alone was destroyed.
        Assert.Equal(name != "destroy only the component" && a.IsAlive(), component.IsAlive());
    }

    /// <summary>What a component does while it is switched off or ended, beside another one.</summary>
    [Theory]
    [InlineData("destroys itself", false)]
    [InlineData("destroys its object", true)]
    [InlineData("switches itself on again", true)]
    [InlineData("leaves its parent", true)]
    [InlineData("starts a routine", true)]
    public void NobodyHearsAnythingAfterHisEnd(string what, bool isFirst)
    {
        var notes = new List<string>();
        // Two cases meddle in the last call, destroyed; the others act while being disabled.
        var meddler = new Diary(notes, what is "leaves its parent" or "starts a routine" ? "destroyed" : "disabled", Meddle);
        var other = new Diary(notes);
        // The order decides whether the other component is told before or after the meddling.
        SceneObject thing = new("thing") { Components = { isFirst ? meddler : other, isFirst ? other : meddler } };
        SceneObject parent = _world.Scenes.Create("test").Add(new SceneObject("parent") { Children = { thing } });
        _world.RunFrame(0.02f);

        notes.Clear();
        // Ends the meddler alone first, while its object is still there and active.
        if (what is "switches itself on again" or "starts a routine") meddler.DestroyNow();
        if (what == "destroys its object") thing.IsActiveItself = false;
        parent.DestroyNow();
        // A routine that had outlived its component would note "went on" in this frame.
        _world.RunFrame(0.02f);
        Assert.Equal(2, notes.Count(note => note == "thing destroyed"));
        Assert.Equal("thing destroyed", notes[^1]);
        Assert.False(thing.IsActive || meddler.IsRunning || other.IsRunning);

        void Meddle(Diary diary)
        {
            if (what == "destroys itself") diary.DestroyNow();
            else if (what == "destroys its object") diary.Object.DestroyNow();
            else if (what == "switches itself on again") diary.IsEnabled = true;
            else if (what == "leaves its parent") diary.Object.Parent = null;
            else diary.StartRoutine(GoOn());
        }

        IEnumerator GoOn()
        {
            yield return null;
            notes.Add("went on");
        }
    }

    [Fact]
    public void ASceneThatGoesTellsThoseWhoGoWithIt()
    {
        var seen = new List<string>();
        Scene scene = _world.Scenes.Create("test");
        void Note(Diary diary) =>
            seen.Add($"{diary.Object.Name}: scene {diary.Object.Scene!.IsActive}, quitting {diary.World.Application.IsQuitting}");
        void Add(string name) => scene.Add(new SceneObject(name) { Components = { new Diary([], "disabled", Note) } });
        Add("alone");
        Add("with scene");
        Add("kept");

        scene.Find("alone")!.DestroyNow();
        // Moves it out of the scene, so that it lives until the world is disposed.
        _world.Scenes.Keep(scene.Find("kept")!);
        _world.Scenes.Unload(scene);
        Assert.True(scene.IsAlive());
        _world.RunFrame(0.01f);
        Assert.False(scene.IsAlive());
        Assert.Null(_world.Scenes.Find("test"));
        // xUnit disposes the test class afterwards, so the world has to bear a second Dispose.
        _world.Dispose();

        Assert.Equal(
            ["alone: scene True, quitting False", "with scene: scene False, quitting False", "kept: scene False, quitting True"],
            seen);
    }

    [Fact(Timeout = 10_000)]
    public async Task ASceneGoesEvenIfSomebodyHasMovedADestroyedThingToItsTop()
    {
        Scene scene = _world.Scenes.Create("test");
        SceneObject child = new("child");
        scene.Add(new SceneObject("parent") { Children = { child } }).DestroyNow();
        // The child has already been destroyed with its parent and is moved all the same.
        child.Parent = null;
        _world.Scenes.Unload(scene);
        // Run on a pool thread, since an endless loop here would otherwise hold the test's own
        // thread and the timeout could not end the test.
        await Task.Run(() => _world.RunFrame(0.01f));
        Assert.False(scene.IsAlive());
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Both a and c are roots themselves, so IsWithin has to hold for an object and itself. Names
    /// come in the order of the arguments.
    /// </summary>
    private static string Living(params SceneObject[] things) =>
        string.Concat(things.Where(thing => thing.IsAlive() && thing.Scene!.Roots.Any(thing.IsWithin)).Select(thing => thing.Name));
}
