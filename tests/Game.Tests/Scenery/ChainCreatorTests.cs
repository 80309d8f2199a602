/*
 * Checks that chains are built the right way down, with closed links, and that a chain which can't
 * be built still reports itself created. Most tests add a ChainCreator to a running TestGame, let
 * frames pass so that it builds itself, and then measure the meshes and objects below it; the last
 * calls Initialize directly and needs no frame. xUnit makes a new instance for each case, so no
 * two share a game.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Tests.Scenery;

public sealed class ChainCreatorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void LinksHangBelowTheirObjectAndPassThroughEachOther()
    {
        // A length of 2 makes five links and a length of 4, further down, makes ten.
        ChainCreator chain = _game.Add(new ChainCreator { ChainParams = { Length = 2f } });
        chain.Transform.SetPose(new Vector3(3f, 10f, 0f), Rotations.FromEuler(new Vector3(0f, 0f, 90f)));
        _game.RunFrames();
        Assert.Equal((true, false), (chain.IsCreated, chain.IsEnabled));
        // Called by hand although the chain already says that it is created. Exactly one renderer
        // may be there afterwards.
        chain.CreateSprite();

        // Its own up points to the left now, so that it hangs to the right.
        MeshRenderer links = Assert.Single(chain.Object.GetAllInChildren<MeshRenderer>());
        Bounds room = links.WorldBounds;
        // The chain hangs from x = 3 and is 2 long, so it has to reach x = 5. The first link
        // begins 0.075 before the point it hangs from.
        Assert.Equal(2.925f, room.Min.X, 0.01f);
        Assert.InRange(room.Max.X, 5f, 5.5f);
        Assert.InRange(room.Size.Y, 0.2f, 0.4f);

        // Five wires with a square section, each closed.
        (float volume, int openEdges) = Solid.Measure(links.Mesh!);
        Assert.Equal(0, openEdges);
        Assert.InRange(volume, 5f * 0.0065f, 5f * 0.0095f);
    }

    [Fact]
    public void SwingingLinksHangFromEachOther()
    {
        ChainCreator chain = _game.Add(new ChainCreator { AddAnimations = true, ChainParams = { Length = 4f } });
        _game.RunFrames(20);
        List<MeshRenderer> links = chain.Object.GetAllInChildren<MeshRenderer>();
        Assert.Equal(10, links.Count);
        for (int i = 1; i < links.Count; i++)
        {
            // Each link is the child of the one above, so a turn of one carries all below it
            // along.
            Assert.Same(links[i - 1].Object, links[i].Object.Parent);
            Assert.Equal(0.435f, Vector3.Distance(links[i - 1].Transform.Position, links[i].Transform.Position), 0.01f);
        }

        // One link tilted by more than 20 degrees is enough to show that the animation moves them.
        Assert.Contains(links, static link => Vectors.AngleBetween(link.Transform.Up, Vector3.UnitY) > 20f);
    }

    /// <summary>A level waits for all its chains.</summary>
    [Fact]
    public void ABrokenSpriteKeepsNobodyWaiting()
    {
        ChainCreator chain = _game.Add(new ChainCreator { ChainSpritePrefab = new Template("sprite", static () => throw new IOException("gone")) });
        _game.RunFrames();
        // The template throws as soon as it is asked for its object. The chain has to catch that,
        // report it once with the message of the exception, and still count as created.
        Assert.True(chain.IsCreated);
        Assert.Contains("gone", Assert.Single(_game.Errors));
    }

    [Theory]
    [InlineData(10f, 1)]
    [InlineData(10.5f, 2)]
    public void SpritesFollowEachOtherDownwards(float length, int count)
    {
        ChainCreator chain = _game.Add(new ChainCreator());
        // No frame runs after this, so the copies must be there when Initialize returns. Each
        // covers 10 units: 10 needs one at height 0, and 10.5 needs a second at -10.
        chain.Initialize(new ChainCreator.ChainParameters { Length = length }, new Template("sprite", static () => new SceneObject("sprite")));
        Assert.Equal(Enumerable.Range(0, count).Select(static i => i * -10f), chain.Object.Children.Select(static copy => copy.Transform.Position.Y));
    }
}
