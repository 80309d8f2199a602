/*
 * Checks that advert boards are lent to stands from a pool and outlive them. Stands added before
 * GadsmeHandler.Init stay without AdData; after it each gets a board of its own, and a destroyed
 * stand gives its board back for the next one.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Boards;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Levels;

public sealed class BoardTests : IDisposable
{
    private readonly TestGame _game = new();

    public BoardTests() => GadsmeHandler.Client = new TestBoards();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void StandsShareBoardsAndLevelsTakeNoneAway()
    {
        // The stands of the first level are there before anybody has pictures for them.
        GadsmeTheater first = AddStand();
        GadsmeTheater second = AddStand();
        GadsmePool pool = _game.Add(new GadsmePool { gadsmeTemplates = [new Template("board", static () => new SceneObject("board") { Components = { new GadsmePlacement() } })] });
        // Idle boards hang below an inactive parent, so they stay in the scene without being
        // shown.
        pool.poolParent = new SceneObject("idle") { IsActiveItself = false };
        pool.Object.Children.Add(pool.poolParent);
        _game.RunFrames(2);
        Assert.Equal((null, null), (first.AdData, second.AdData));

        GadsmeHandler.Init(default);
        _game.RunFrames(4);
        SceneObject board = first.AdData!.Board;
        Assert.NotSame(board, second.AdData!.Board);

        first.Object.Destroy();
        _game.RunFrames(2);
        Assert.False(board.IsDestroyed);
        Assert.Same(pool.poolParent, board.Parent);
        GadsmeTheater third = AddStand();
        _game.RunFrames(2);
        // The third stand takes the board given back instead of having the template make another.
        Assert.Same(board, third.AdData!.Board);
        Assert.Empty(_game.Errors);
    }

    private GadsmeTheater AddStand() => _game.Add(new GadsmeTheater { IsGoal = false });
}
