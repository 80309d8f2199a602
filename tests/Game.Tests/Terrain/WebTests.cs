/*
 * Puts a MeshGenerator of the web type into a running test game and measures the mesh it leaves on
 * its renderer. The table pairs settings with exact volumes and corner counts, while the wild
 * bodies only have to be closed and of a plausible size. Both go through Create, which applies the
 * settings before the generator joins the scene.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain;
using Korvalo.Game.Tests.Scenery;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>Bodies that are sculpted by hand.</summary>
public sealed class WebTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of this class for each case, so each one gets its
    /// own world and leaves it through Dispose.
    /// </summary>
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>What it encloses, and how many corners its mesh has.</summary>
    public static TheoryData<string, float, int, Action<MeshGenerator>> Bodies => new()
    {
        { "block", 32f, 24, static web => web.webFaces = [new WebFace()] },
        { "divided for its top", 32f, 234, static web => web.triangleDensityModifier = 3 },
        { "no wall to the north", 32f, 20, static web => (web.webFaces, web.WallNorth) = ([new WebFace()], false) },
        { "more corners above", 32f, 50, static web => (web.webTopCorners, web.webFaces) = (8, [new WebFace()]) },
        { "corner pulled up", 37.333f, 24, static web => (web.webTopOffsets, web.webFaces) = ([Vector3.UnitY, default, default, default], [new WebFace()]) },
        { "bulge", 33f, 42, static web => (web.triangleDensityModifier, web.webFaces) = (1, [Bulge(3)]) },
        { "too many corners, and too few", 23.111f, 146, static web => (web.webTopCorners, web.webBottomCorners, web.webFaces) = (40, 1, [new WebFace()]) },
    };

    [Theory]
    [MemberData(nameof(Bodies))]
    public void BodiesAreAsSculpted(string name, float volume, int corners, Action<MeshGenerator> set)
    {
        Mesh mesh = Create(set);
        Assert.Equal((name, corners), (name, mesh.Vertices.Count));
        // The name decides: a case starting with "no" lacks a wall, so the four edges around the
        // gap are open and its volume is not compared. Others must be closed.
        if (name.StartsWith("no", StringComparison.Ordinal)) Assert.Equal(4, Solid.Measure(mesh).OpenEdges);
        else Assert.Equal((volume, 0), Solid.Measure(mesh));
    }

    /// <summary>Whatever is pulled and roughened, no side comes off its neighbours.</summary>
    [Theory]
    [InlineData(4, 4, 3)]
    [InlineData(8, 6, 2)]
    [InlineData(24, 23, 1)]
    [InlineData(3, 7, 4)]
    public void WildBodiesAreClosed(int top, int bottom, int density)
    {
        Mesh mesh = Create(web =>
        {
            (web.webTopCorners, web.webBottomCorners, web.triangleDensityModifier) = (top, bottom, density);
            // There are fewer offsets than corners in some cases, so the list need not match their
            // number.
            web.webTopOffsets = [new Vector3(-0.5137f, 0.3141f, 0f), default, new Vector3(0.4271f, 0f, 0.4271f)];
            // Four bulging faces with accuracies from 3 to 6, so that neighbours are divided
            // differently and still have to meet without gaps.
            web.webFaces = [.. Enumerable.Range(3, 4).Select(Bulge)];
            (web.noiseParams.NoiseBumpHeight, web.noiseParams.NoiseBumpSize, web.noiseParams.AffectAllSides) = (0.2f, 1f, top > 8);
        });
        (float volume, int openEdges) = Solid.Measure(mesh);
        Assert.Equal(0, openEdges);
        Assert.InRange(volume, 15f, 45f);
    }

    /// <summary>Its only free number lies in the middle, whatever became of its number of numbers.</summary>
    private static WebFace Bulge(int accuracy) => new() { Enabled = true, Accuracy = accuracy, Offsets = [0f, 0f, 0f, 0f, 1f, 0f, 0f, 0f, 0f] };

    private Mesh Create(Action<MeshGenerator> set)
    {
        // The settings must be made before Add, as the mesh is read right after it, without
        // running a frame.
        var web = new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Web, SizeY = 2f, customData = { Material = new Material() } };
        set(web);
        return _game.Add(web, "web").Object.GetInChildren<MeshRenderer>()!.Mesh!;
    }
}
