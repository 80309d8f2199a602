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

    [Theory]
    [MemberData(nameof(CaseNames))]
    public void WhatIsDestroyedStaysToTheEndOfTheFrame(string name)
    {
        Scene scene = _world.Scenes.Create("test");
        SceneObject b = new("b");
        SceneObject a = scene.Add(new SceneObject("a") { Components = { new Diary([]) }, Children = { b } });
        SceneObject c = scene.Add(new SceneObject("c"));
        Component component = a.Components[0];

        Cases[name].Act(a, c);
        Assert.Equal(Cases[name].AtOnce, Living(a, b, c));
        _world.RunFrame(0.01f);
        Assert.Equal(Cases[name].AfterFrame, Living(a, b, c));
        Assert.Equal(name != "destroy only the component" && a.IsAlive(), component.IsAlive());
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
        _world.Scenes.Keep(scene.Find("kept")!);
        _world.Scenes.Unload(scene);
        Assert.True(scene.IsAlive());
        _world.RunFrame(0.01f);
        Assert.False(scene.IsAlive());
        Assert.Null(_world.Scenes.Find("test"));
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
        child.Parent = null;
        _world.Scenes.Unload(scene);
        await Task.Run(() => _world.RunFrame(0.01f));
        Assert.False(scene.IsAlive());
    }

    public void Dispose() => _world.Dispose();

    private static string Living(params SceneObject[] things) =>
        string.Concat(things.Where(thing => thing.IsAlive() && thing.Scene!.Roots.Any(thing.IsWithin)).Select(thing => thing.Name));
}
