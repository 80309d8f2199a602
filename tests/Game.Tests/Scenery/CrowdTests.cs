/*
 * Checks the spectators beside the track: what they wear, how they turn to the bike, what they do
 * while they wait, and what they cost. Put creates one from its template, changes it and only then
 * adds it to the scene of the RideStage, which also supplies the bike. Frames then run, and the
 * tests read the body, animator and accessories that the character has made for itself. One test
 * loads a small level instead, to see that a cheering crowd keeps its stands after a restart.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Crowds;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Scenery;

public sealed class CrowdTests : IDisposable
{
    private readonly RideStage _stage = new();

    private TestGame Game => _stage.Game;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void PeopleInTheSameOutfitShareItsMaterial()
    {
        CrowdCharacter[] crowd = [.. Enumerable.Range(0, 120).Select(_ => Put())];
        Game.RunFrames(5);
        Material?[] clothes = [.. crowd.Select(static one => one.Object.GetInChildren<SkinnedMeshRenderer>()!.Material)];
        Assert.DoesNotContain(null, clothes);
        // With 120 people and at most 24 materials, five on average share one. Fewer than 8 would
        // mean that the crowd looks too much alike.
        Assert.InRange(clothes.Distinct().Count(), 8, 24);
        // The Z of the tiling has to be a multiple of 0.25: 0.75 leaves 0 and passes, while 0.3
        // leaves 0.05 and fails.
        Assert.All(clothes, static one => Assert.Equal(0f, one!.GetTiling("_MainTex").Z % 0.25f, 0.0001f));
        Assert.Contains(crowd, static one => one.Object.GetInChildren<CrowdAccessory>() is not null);
        Assert.Empty(Game.Errors);
    }

    /// <summary>Whoever comes without a body for women is a man, and wears no woman's hat.</summary>
    [Theory]
    [InlineData(true, true, "Woman", true)]
    [InlineData(true, false, "Man", false)]
    [InlineData(false, true, "Man", false)]
    public void HatsSuitTheirWearers(bool hasWoman, bool isWoman, string body, bool hasBow)
    {
        CrowdCharacter one = Put(one =>
        {
            (one.UseRandomGender, one.IsMale) = (false, !isWoman);
            if (!hasWoman) one.femalePrefab = null;
            // The bow is the only thing to choose from, so a character without an accessory has
            // turned it down.
            one.accessories = [Load<Template>("templates/crowd/hat_bow.json")];
        });
        Game.RunFrames(5);
        Assert.Equal(body, one.Object.Children[0].Name);
        // The pattern is false for null too, so a man passes by wearing nothing.
        Assert.Equal(hasBow, one.Object.GetInChildren<CrowdAccessory>() is { ItemExclusivity: ItemEquipExclusivity.FemaleOnly });
    }

    [Theory]
    [InlineData(0f, 30f, 0f)]
    [InlineData(5f, 30f, 9.46f)]
    [InlineData(-30f, 30f, -30f)]
    [InlineData(1f, -30f, 30f)]
    public void TheyTurnToTheBikeAsFarAsTheyCan(float side, float ahead, float angle)
    {
        // The spectator is placed relative to the bike, which then lies at (side, ahead) from it.
        // A side of 5 and 30 ahead give atan(5 / 30) = 9.46 degrees. A side of -30 would need -45
        // and stops at -30, and a bike almost straight behind stops at 30.
        CrowdCharacter one = Put(static one => one.MaxLookAtAngle = 30f, _stage.Bike.Position - new Vector3(side, 0f, ahead));
        Game.RunFrames(10);
        Vector3 chest = one.Object.FindBelow("Upper")!.Transform.Forward;
        // Measured from the Z axis towards X, the same way as the expected angle.
        Assert.Equal(angle, MathF.Atan2(chest.X, chest.Z) * Rotations.ToDegrees, 0.5f);
    }

    [Fact]
    public void TheyWaitBetweenTwoThingsAndDropEverythingForAFlip()
    {
        // Only clapping and the clip for cheering remain, so few states can turn up.
        CrowdCharacter one = Put(static one => one.Clips.RemoveAll(clip => clip.Name != "clap" && clip != one.CheerClip));
        Game.RunFrames(5);
        Animator animator = one.Object.GetInChildren<Animator>()!;
        var seen = new HashSet<string>();
        // Looks at the state 200 times, 0.4 seconds apart. These 80 seconds must show both ways of
        // waiting; other states may turn up as well.
        for (int i = 0; i < 200; i++)
        {
            Game.RunSeconds(0.4f);
            seen.Add(animator.State);
        }

        Assert.Superset(new HashSet<string> { "stand", "folded" }, seen);
        // The cheer can come in the middle of any state and has to win within 0.6 seconds. Four
        // seconds later the character must be waiting again.
        one.Cheer(0.5f);
        Game.RunSeconds(0.6f);
        Assert.Equal("hop", animator.State);
        Game.RunSeconds(4f);
        Assert.Contains(animator.State, (string[])["stand", "folded"]);
    }

    [Fact]
    public void ItCheersAtTheSecondTryAsAtTheFirst()
    {
        using var content = new TemporaryFolder();
        content.Write("levels/7.json", """
            { "objects": [{ "name": "level", "LevelPath": {}, "children": [
                { "name": "stand", "Animator": {} }, { "name": "crowd", "CrowdCheer": { "stands": ["../stand"] } }, { "name": "goal", "position": [0, 0, 400], "Goal": {} }] }] }
            """);
        Game.World.Scenes.Sources.Add(new SceneFolder(new AssetStore(content.Path, ContentTypes.OfProgram), "levels"));
        SceneLoading loading = Game.World.Scenes.Load("7");
        Game.RunUntil(() => loading.IsDone);
        Assert.True(LevelRenewal.TryRenew(loading.Scene));
        // The crowd refers to the stand by a path in the level. After the renewal that reference
        // must lead to an object that lives, or there would be nothing left to cheer.
        Assert.False(Assert.Single(loading.Scene.Get<CrowdCheer>()!.Stands).IsDestroyed);
    }

    [Fact]
    public void ACrowdThatStandsTakesNoMemory()
    {
        for (int i = 0; i < 60; i++) Put();
        // Gives everyone time to do each thing once, so that what is made only at first use is not
        // counted below.
        Game.RunSeconds(40f);

        // The runtime itself takes some now and then, while it makes code faster.
        Assert.Equal(0, Enumerable.Range(0, 4).Min(_ =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Game.RunSeconds(3f);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }));
    }

    /// <summary>
    /// The changes and the place are set before the object enters the scene, because the character
    /// picks its body and clothes from them once it runs.
    /// </summary>
    private CrowdCharacter Put(Action<CrowdCharacter>? set = null, Vector3 place = default)
    {
        SceneObject thing = Load<Template>("templates/crowd/spectator.json").Create();
        CrowdCharacter one = thing.Get<CrowdCharacter>()!;
        set?.Invoke(one);
        thing.Transform.Position = place;
        Game.Scene.Add(thing);
        return one;
    }

    private T Load<T>(string path)
        where T : class => Game.World.Assets.Load<T>(path);
}
