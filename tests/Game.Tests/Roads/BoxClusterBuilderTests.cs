/*
 * Checks how BoxClusterBuilder turns meshes into boxes, on shapes whose measures can be worked out
 * by hand. BuildShells makes shells of placed meshes, and the other steps work on those: a beam
 * gets its box, a roof is split into boards that are thickened and thinned out, and posts are
 * grouped by nearness. Each test calls the steps it needs in that order.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using static Korvalo.Game.Roads.Extending.BoxClusterBuilder;
using Part = Korvalo.Game.Roads.Extending.BoxClusterBuilder.Shell;

namespace Korvalo.Game.Tests.Roads;

public sealed class BoxClusterBuilderTests
{
    /// <summary>However a beam lies, its box is as large as the beam, and in its place.</summary>
    [Theory]
    [InlineData(0f, 0f, false)]
    [InlineData(45f, 0f, true)]
    [InlineData(30f, 20f, true)]
    public void BoxesLieAsBeamsDo(float turn, float climb, bool isTilted)
    {
        Matrix4x4 place = Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(new Vector3(climb, turn, 0f))) * Matrix4x4.CreateTranslation(5f, 6f, 7f);
        Part beam = Assert.Single(BuildShells([new Source(Shapes.Box(new Vector3(1f, 0.5f, 6f)), place)]));
        OrientedBox box = FitOrientedBox(beam);
        Assert.Equal((isTilted, 8), (box.Tilted, beam.Points.Count));
        Assert.Equal(0f, Vector3.Distance(new Vector3(5f, 6f, 7f), box.Center), 0.001f);
        // The sides are sorted first, because the box may name its axes in another order than the
        // beam.
        Assert.Equal([0.5f, 1f, 6f], new[] { box.Size.X, box.Size.Y, box.Size.Z }.Select(static side => MathF.Round(side, 3)).Order());
        Assert.Equal(1f, Solidity(beam), 0.001f);

        // All corners lie on the corners of the box.
        Assert.All(beam.Points, point =>
        {
            // Turning a corner back by the box's rotation and dropping the signs folds all eight
            // corners onto one, which must be half the box's size.
            Vector3 corner = Vector3.Abs(Vector3.Transform(point - box.Center, Quaternion.Conjugate(box.Rotation)));
            Assert.Equal(0f, Vector3.Distance(box.Size / 2f, corner), 0.001f);
        });
    }

    /// <summary>A roof of two boards that share their ridge, with a splinter on one.</summary>
    [Fact]
    public void RoofsBecomeTwoBoardsThatGrowInwards()
    {
        var roof = new Mesh("roof");
        // Each board falls 3 over a width of 4, so it is 5 wide and 8 long. The last triangle lies
        // flat and hangs on the edge of one board, and the last vertex belongs to no triangle.
        roof.Vertices.AddRange([new(0f, 3f, 0f), new(0f, 3f, 8f), new(-4f, 0f, 0f), new(-4f, 0f, 8f), new(4f, 0f, 0f), new(4f, 0f, 8f), new(9f, 0f, 0f), new(0f, 9f, 9f)]);
        roof.Triangles.AddRange([0, 2, 1, 1, 2, 3, 0, 1, 4, 1, 5, 4, 4, 5, 6]);
        List<Part> parts = SplitIntoParts(Assert.Single(BuildShells([new Source(roof, Matrix4x4.Identity)])));
        Assert.Equal(3, parts.Count);
        Assert.Equal(parts[..2], DropLooseParts(parts, out int dropped));
        Assert.Equal(1, dropped);

        List<OrientedBox> boards = parts[..2].ConvertAll(static part => Thicken(part, FitOrientedBox(part)));
        foreach (OrientedBox board in boards)
        {
            Assert.Equal([MIN_BOX_DEPTH, 5f, 8f], new[] { board.Size.X, board.Size.Y, board.Size.Z }.Select(static side => MathF.Round(side, 3)).Order());
            // The middle of a board is at 1.5. Growing inwards moves it by half the depth along
            // the normal, of which 4 / 5 = 0.8 points down.
            Assert.Equal(1.5f - 0.8f * MIN_BOX_DEPTH / 2f, board.Center.Y, 0.001f);
        }

        // A batten within a board needs no box of its own, but one across the ridge does.
        boards.Insert(0, boards[0] with { Size = boards[0].Size / 2f });
        boards.Insert(0, new OrientedBox(new Vector3(0f, 3f, 4f), Vector3.One, Quaternion.Identity, Tilted: false));
        DropContainedBoxes(boards);
        // The cube went in first and comes out last, so the list is reordered as well as
        // shortened.
        Assert.Equal([5f * 8f * MIN_BOX_DEPTH, 5f * 8f * MIN_BOX_DEPTH, 1f], boards.Select(static box => MathF.Round(box.Size.X * box.Size.Y * box.Size.Z, 2)));
    }

    [Fact]
    public void NeighboursAreJoinedFirst()
    {
        Mesh post = Shapes.Box(Vector3.One);
        List<Part> posts = BuildShells([.. new[] { 0f, 20f, 1.5f, 22f }.Select(place => new Source(post, Matrix4x4.CreateTranslation(place, 0f, 0f)))]);
        Assert.Equal([(-0.5f, 2f), (19.5f, 22.5f)], ClusterParts(posts, 2).Select(static group => (group.Bounds.Min.X, group.Bounds.Max.X)));
        // The gap between two posts does not count: a group is 2.5 or 3 long but encloses only its
        // two cubes of 1.
        Assert.Equal([2f, 2f], ClusterParts(posts, 2).Select(EnclosedVolume), static (a, b) => MathF.Abs(a - b) < 0.001f);
    }
}
