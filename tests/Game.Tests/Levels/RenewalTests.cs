/*
 * Checks that LevelRenewal puts a loaded level back exactly as it was after loading, without
 * loading it again. Both tests write a level into a temporary folder, load it, measure it, renew
 * the scene once or twice and measure again. The comparisons allow no tolerance, so the order in
 * which objects are found or simulated matters as much as their places.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Game.Tests.Levels;

public sealed class RenewalTests
{
    /// <summary>The floor stays at a restart and the table is made anew, as the crates are, and each was loaded between two of the others.</summary>
    [Fact]
    public void CratesFallAfterARestartAsTheyDidAtFirst()
    {
        using var content = new TemporaryFolder();
        content.Write("levels/7.json", """
            { "objects": [{ "name": "level", "LevelPath": {}, "children": [
                { "name": "crate", "position": [0, 0.5, 0], "BoxCollider": {}, "RigidBody": {} },
                { "name": "floor", "position": [0, -1, 0], "BoxCollider": { "size": [20, 2, 20] } },
                { "name": "crate", "position": [0.3, 1.5, 0.4], "BoxCollider": {}, "RigidBody": {} },
                { "name": "table", "position": [0, 0.5, 1.2], "BoxCollider": {}, "MeshRenderer": {} },
                { "name": "crate", "position": [0.1, 2.6, 0.9], "BoxCollider": {}, "RigidBody": {} },
                { "name": "crate", "position": [0.4, 4, 1.1], "BoxCollider": {}, "RigidBody": {} }] }] }
            """);
        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));

        // Nothing may fall before it is watched.
        game.World.Clock.Scale = 0f;
        SceneLoading loading = game.World.Scenes.Load("7");
        game.RunUntil(() => loading.IsDone);
        List<Vector3> first = Watch();
        // The second restart shows that a renewed level can be renewed again with the same
        // outcome.
        for (int restart = 0; restart < 2; restart++)
        {
            Assert.True(LevelRenewal.TryRenew(loading.Scene));
            // Compares 400 places, four crates over 100 steps, for equality. Contacts solved in
            // another order would give slightly different numbers, so the crates and the table
            // must come back in their old order between the things that stayed.
            Assert.Equal(first, Watch());
        }

        List<Vector3> Watch()
        {
            List<Vector3> places = [];
            for (int step = 0; step < 100; step++)
            {
                game.World.Physics.Step();
                // The crates are looked up in each step, because a restart replaces them and
                // references from before would be stale.
                places.AddRange(loading.Scene.Roots[0].GetAllInChildren<RigidBody>().Select(static crate => crate.Position));
            }

            return places;
        }
    }

    /// <summary>One is far longer than those that are never hidden, one has turned itself away from where its file lets it lead, and the loop was open for the way out.</summary>
    [Fact]
    public void RampsAreWhereTheyWereAfterARestart()
    {
        using var content = new TemporaryFolder();
        content.Write("levels/7.json", """
            { "objects": [{ "name": "level", "LevelPath": {}, "children": [
                { "name": "plain", "rotation": [0, 90, 0], "RampCreator": {} },
                { "name": "loop", "position": [40, 0, 0], "RampCreator": { "rampParams": { "rampType": "Loop" } } },
                { "name": "leaning", "position": [0, 0, 40], "rotation": [0, 90, 0], "RampCreator": {
                    "rampParams": { "length": 8 }, "tiltParams": { "shouldTiltRamp": true, "type": "Curve", "tiltCurve": [[0, 0], [1, 1]] } } }] }] }
            """);
        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        SceneLoading loading = game.World.Scenes.Load("7");
        game.RunUntil(() => loading.IsDone);
        game.RunFrames(3);

        Bounds[] first = Measure();
        // Held across the restart to show that this ramp is kept and not replaced by an equal one.
        SceneObject plain = loading.Scene.Roots[0].FindChild("plain")!;
        // Puts the loop into the state in which a rider leaves it, with the way up out of action.
        // The renewal has to switch these pieces on again.
        foreach (BoxCollider piece in loading.Scene.Get<LoopRamp>()!.WayUp) piece.IsEnabled = false;
        Assert.True(LevelRenewal.TryRenew(loading.Scene));
        Assert.Equal(first, Measure());
        Assert.False(plain.IsDestroyed);
        Assert.All(loading.Scene.Get<LoopRamp>()!.WayUp, static piece => Assert.True(piece.IsEnabled));

        // Only the decks, found by the name of their object, are measured. Their world bounds
        // change with place, turn, length and tilt, so one comparison covers them all.
        Bounds[] Measure() => [.. loading.Scene.Roots[0].GetAllInChildren<MeshRenderer>().Where(static part => part.Object.Name == "Ramp").Select(static deck => deck.WorldBounds)];
    }
}
