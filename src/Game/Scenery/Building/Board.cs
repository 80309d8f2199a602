using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Building;

/// <summary>A loose board, which looks like one of those in the pictures of planks.</summary>
/// <param name="Middle">Of its near upper edge.</param>
/// <param name="Reach">From there to the end of that edge.</param>
/// <param name="Forward">Across the board, to its far edge.</param>
/// <param name="Down">From its upper to its lower side.</param>
/// <param name="Row">Which one of the picture it is.</param>
internal readonly record struct Board(Vector3 Middle, Vector3 Reach, Vector3 Forward, Vector3 Down, int Row)
{
    /// <summary>The picture shows so many boards above each other.</summary>
    public const int RowsInPicture = 4;

    public static int DrawRow(RandomSource random) => random.Whole(0, RowsInPicture);

    /// <summary>Its sides show the first tenth of the picture's width, its ends the first tenth of its height.</summary>
    public void AddTo(Messi messi)
    {
        var board = new Messi();
        AddEnd(board, Middle + Reach, 1f);
        AddEnd(board, Middle - Reach, 0.1f);
        board.FillEnds(makeSharp: true, [InPicture(0.1f, 0f), InPicture(0.1f, 0.1f), InPicture(1f, 0f), InPicture(1f, 0.1f)]);
        messi.AddMessi(board);
    }

    private void AddEnd(Messi board, Vector3 end, float v) => board.AddVertices([end + Down, end, end + Forward, end + Forward + Down],
        closeLoop: true, makeSharp: true, overridedUVs: [InPicture(0f, v), InPicture(0.1f, v), InPicture(1f, v), InPicture(1.1f, v)]);

    private Vector2 InPicture(float u, float v) => new(u, (Row + v) / RowsInPicture);
}
