/*
 * Checks that levels kept as JSON under "levels" load into a running world and can be renewed
 * after losing parts. The constructor registers that folder as a scene source, so a test writes
 * its file first and then asks for it by the path below the folder, without the ending. Load runs
 * frames until the loading is done, whether it succeeded or not, so a test has to look at Failure
 * itself.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Content;

public sealed class SceneFolderTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly World _world;

    public SceneFolderTests()
    {
        _world = new World { Assets = new AssetStore(_folder.Path, new ContentTypes(typeof(World).Assembly, typeof(Gadget).Assembly)) };
        _world.Scenes.Sources.Add(new SceneFolder(_world.Assets, "levels"));
    }

    [Fact]
    public void ALevelIsReadBesideTheGameAndWakesWhole()
    {
        // Object a points to b, which comes later in the file, so links can't be settled while
        // objects are still being read. The third object names an unknown component, which mustn't
        // fail the level.
        _folder.Write("levels/pack/101.json", """
            { "objects": [{ "name": "a", "Gadget": { "partner": "/b" } }, { "name": "b", "Gadget": {} }, { "Nonsense": {} }] }
            """);
        SceneLoading loading = Load("pack/101");
        Assert.Null(loading.Failure);
        Assert.Same(loading.Scene.Find("b")!.Get<Gadget>(), loading.Scene.Get<Gadget>()!.Partner);
        Assert.True(loading.Scene.Roots.All(root => root.IsActive));
    }

    /// <summary>
    /// One name has a file with malformed JSON, the other has no file; neither may leave a scene
    /// behind.
    /// </summary>
    [Theory]
    [InlineData("broken")]
    [InlineData("absent")]
    public void ALevelThatCantBeReadFails(string name)
    {
        _folder.Write("levels/broken.json", "{ \"objects\": [ { ] }");
        Assert.NotNull(Load(name).Failure);
        Assert.Null(_world.Scenes.Find(name));
    }

    [Fact]
    public void WhatHasLostAPartIsMadeAnewWithTheScene()
    {
        _folder.Write("levels/7.json", """{ "objects": [{ "name": "a", "Gadget": {} }, { "name": "b", "Gadget": { "partner": "/a" } }] }""");
        Scene level = Load("7").Scene;
        SceneObject whole = level.Find("b")!;
        // Takes the component off at once, so a is incomplete when the scene is renewed. Object b
        // is whole and must stay the same instance, yet its partner has to lead to the new gadget.
        level.Find("a")!.Get<Gadget>()!.DestroyNow();

        Assert.True(level.TryRenew(static _ => true));
        Assert.Same(whole, level.Find("b"));
        Assert.NotNull(level.Find("a")!.Get<Gadget>());
        Assert.Same(level.Find("a")!.Get<Gadget>(), whole.Get<Gadget>()!.Partner);
    }

    [Fact]
    public void WhatWasOnItsWayOutIsMadeAnewWithTheScene()
    {
        _folder.Write("levels/7.json", """{ "objects": [{ "name": "a", "Gadget": {} }, { "name": "b", "Gadget": {} }] }""");
        Scene level = Load("7").Scene;
        level.Find("a")!.Destroy();
        level.Find("b")!.Get<Gadget>()!.Destroy();

        Assert.True(level.TryRenew(static _ => true));
        // A removal still waiting from before the renewal would strike in this frame.
        _world.RunFrame(0.001f);
        Assert.Equal(2, level.Roots.Count(static root => root.Get<Gadget>() is not null));
    }

    [Fact]
    public void WhatWasTakenOutOfTheSceneReturnsWithoutItsOldParts()
    {
        _folder.Write("levels/7.json", """{ "objects": [{ "name": "a", "children": [{ "name": "part", "Gadget": {} }] }] }""");
        Scene level = Load("7").Scene;
        SceneObject taken = level.Find("a")!;
        // Keep takes the object out of the level. Renewing must bring back that same instance with
        // one child, not the old part beside a new one.
        _world.Scenes.Keep(taken);

        Assert.True(level.TryRenew(thing => thing == taken));
        Assert.Same(taken, Assert.Single(level.Roots));
        Assert.Single(taken.Children);
    }

    public void Dispose()
    {
        _world.Dispose();
        _folder.Dispose();
    }

    private SceneLoading Load(string name)
    {
        SceneLoading loading = _world.Scenes.Load(name);
        // Loading needs frames to finish, so the condition itself runs one at each try. The time
        // limit turns a loading that hangs into a failed test.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _world.RunFrame(0.001f);
            return loading.IsDone;
        }, TimeSpan.FromSeconds(10)));
        return loading;
    }
}
