/*
 * Checks the geometry of ramps without a scene or a game. Parameters become a RampShape, the shape
 * and its options a RampPlan, and RampBuild turns the plan into separate meshes for deck, sides,
 * planks, stands and truss. The tests measure these by volume, open edges, bounds and vertex
 * counts, and compare them with figures worked out by hand. RampScaffolding is built from the same
 * plan, but by a call of its own. Random sources have fixed seeds, so that results repeat.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell.LevelBuilding;
using static Korvalo.Game.Scenery.Ramps.RampCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class RampBuildTests
{
    private static readonly Curve Rise = Curve.Linear();

    /// <summary>
    /// Volumes for a deck 2 wide. Straight: 10 x 2 x 0.5 = 10. Block: 10 x 2 x 4 = 80, to which the
    /// rise adds nothing. Arc: the thickness lies outside the radius, so the middle runs at 10.25,
    /// and 10.25 x π/2 x 2 x 0.5 = 16.1.
    /// </summary>
    public static TheoryData<string, RampParameters, float> Bodies => new()
    {
        { "straight", new RampParameters { Length = 10f, Thickness = 0.5f }, 10f },
        { "block", new RampParameters { Length = 10f, Height = 3f, Thickness = 4f, CustomCurve = Rise, CreateSolid = true }, 80f },
        { "arc", new RampParameters { RampType = RampType.Circle, CircleData = { Radius = 10f, InscribedAngle = 90f }, Thickness = 0.5f }, 16.1f },
    };

    [Theory]
    [MemberData(nameof(Bodies))]
    public void ADeckWithPlainSidesIsASolid(string name, RampParameters ramp, float volume)
    {
        var build = new RampBuild(new RampPlan(new RampShape(ramp), ramp) { Border = { CreateBorder = false } }, new RandomSource(1));
        Messi body = build.TakeBody();
        // Only body and sides together close the solid, so both must be in one mesh before open
        // edges are counted.
        body.AddMessi(build.TakeSides());
        (float measured, int openEdges) = Solid.Measure(body);
        // The name is compared with itself so that a failure says which row it was.
        Assert.Equal((name, volume, 0), (name, MathF.Round(measured, 1), openEdges));
    }

    /// <summary>
    /// Rings are the cross-sections at which the deck may bend. An even slope is exact with four of
    /// them, even over 300 m, while a quarter circle of radius 8, only 12.6 m long, needs 14 to 18.
    /// </summary>
    [Fact]
    public void StraightStretchesNeedNoCutsAndBendsEnough()
    {
        Assert.Equal(4, CountRings(new RampParameters { Length = 300f, Height = 100f, CustomCurve = Rise }));
        Assert.Equal(6, CountRings(new RampParameters { Length = 29.9f, OverridePresision = true }));
        Assert.InRange(CountRings(new RampParameters { RampType = RampType.Circle, CircleData = { Radius = 8f, InscribedAngle = 90f } }), 14, 18);

        // The surface has two vertices for each ring, one at either edge.
        static int CountRings(RampParameters ramp) =>
            new RampBuild(new RampPlan(new RampShape(ramp), ramp), new RandomSource(1)).Surface.Vertices.Count / 2;
    }

    /// <summary>
    /// One route leads sideways and one backwards. The deck's thickness of 0.2 must hang below the
    /// route in both; a normal that flipped with the direction would put it on top.
    /// </summary>
    [Theory]
    [InlineData(30f, 0f)]
    [InlineData(-20f, -20f)]
    public void TheDeckIsOnTopWhereverTheRouteLeads(float x, float z)
    {
        var ramp = new RampParameters();
        var track = new RampTrack([Vector3.Zero, new Vector3(x, 0f, z)]);
        var build = new RampBuild(new RampPlan(new RampShape(ramp, track), ramp) { FollowsPath = true }, new RandomSource(1));
        Bounds body = Bounds.Of([.. build.TakeBody().Vertices]);
        Assert.Equal((-0.2f, 0f), (MathF.Round(body.Min.Y, 3), MathF.Round(body.Max.Y, 3)));
    }

    [Fact]
    public void PlanksFollowEachOtherAtTheirDistance()
    {
        // Without the offset and the layer beneath, the volume is plain: a plank every 0.5 m makes
        // 60 on 30 m, each 0.4 x 2 x 0.1, together 4.8.
        var ramp = new RampParameters { Length = 30f, Thickness = 0.1f, UsePlanks = true, PlankDrawUnderPlanks_ = false, PlankMaxLengthOffset_ = 0f };
        var build = new RampBuild(new RampPlan(new RampShape(ramp), ramp), new RandomSource(1));
        (float volume, int openEdges) = Solid.Measure(build.TakePlanks()!);
        Assert.Equal((60f * 0.4f * 2f * 0.1f, 0), (MathF.Round(volume, 2), openEdges));
    }

    /// <summary>
    /// Places are shares of the ramp's length. A list of places takes precedence over the number of
    /// stands: three stands with a list of two give two. Scaffolding has no single stands at all.
    /// </summary>
    public static TheoryData<string, SupportBeams, float[]> Stands => new()
    {
        { "two", new SupportBeams(), [0.01f, 0.99f] },
        { "one", new SupportBeams { NumberOfOfStands = 1 }, [0.5f] },
        { "one by place", new SupportBeams { NumberOfOfStands = 1, OverrideStandPositions = true, OverridedPosition = 0.2f }, [0.2f] },
        { "one by list", new SupportBeams { NumberOfOfStands = 1, OverrideStandPositions = true, OverridedPositionArray = [0.3f] }, [0.3f] },
        {
            "three by a short list", new SupportBeams { NumberOfOfStands = 3, OverrideStandPositions = true, OverridedPositionArray = [0.2f, 0.5f] },
            [0.2f, 0.5f]
        },
        { "scaffolding", new SupportBeams { Type = SupportBeams.SupportBeamType.ConstructionScaffolding }, [] },
    };

    [Theory]
    [MemberData(nameof(Stands))]
    public void StandsHaveTheirPlaces(string name, SupportBeams beams, float[] places)
    {
        var ramp = new RampParameters();
        var build = new RampBuild(new RampPlan(new RampShape(ramp), ramp) { Supports = beams }, new RandomSource(1));
        IEnumerable<float> built = build.StandRecords.Select(static stand => MathF.Round(stand.X01, 3));
        Assert.Equal((name, string.Join(' ', places)), (name, string.Join(' ', built)));
    }

    [Theory]
    [InlineData(SupportBeams.SupportBeamType.Single, 2f, 0)]
    [InlineData(SupportBeams.SupportBeamType.AFork, 1.97f, 0)]
    [InlineData(SupportBeams.SupportBeamType.SideMount, 0.3f, 0)]
    [InlineData(SupportBeams.SupportBeamType.Chain, 0.3f, 4)]
    public void LegsReachDownFromUnderTheDeck(SupportBeams.SupportBeamType type, float depth, int chains)
    {
        var ramp = new RampParameters();
        var beams = new SupportBeams { Type = type, VerticalBeamLenght = 1.75f, VerticalBeamAngle = 10f, DistanceBetweenHorizontalBeams = 0.5f };
        var build = new RampBuild(new RampPlan(new RampShape(ramp), ramp) { Supports = beams }, new RandomSource(1));
        Bounds room = Bounds.Of([.. build.Stands.Vertices]);
        // Depth counts from the deck's surface at y = 0, while the legs begin at its underside, at
        // -0.2.
        Assert.Equal(-depth, room.Min.Y, 0.02f);
        Assert.Equal(-0.2f, room.Max.Y, 0.01f);
        // With the usual two stands, four chains are two for each stand.
        Assert.Equal(chains, build.Chains.Count);
        Assert.All(build.Chains, static chain => Assert.Equal(-Vector3.UnitY, chain.Down));
    }

    /// <summary>Whatever carries a ramp stays below and beside its deck.</summary>
    [Theory]
    [InlineData(RampType.Curve, 25f)]
    [InlineData(RampType.Circle, 40f)]
    [InlineData(RampType.Circle, 170f)]
    public void TrimmedScaffoldingAndLatticesKeepOffTheDeck(RampType type, float angle)
    {
        var ramp = new RampParameters { RampType = type, CustomCurve = Rise, CircleData = { InscribedAngle = angle } };
        var beams = new SupportBeams { ScaffoldingTrimAboveStructure = true, ScaffoldingUseAutoSize = true };
        // The lattice has to be switched on here, or there would be no truss to add below.
        var plan = new RampPlan(new RampShape(ramp), ramp) { Supports = beams, UnderStructure = { CreateUnderStructure = true } };
        var all = new Messi();
        RampCreator.ScaffoldingRecord built = new RampScaffolding(plan).AddTo(all, new RandomSource(1), new SafeNumbers(this));
        Assert.Equal(-15f, built.Bottom.Y, 0.01f);
        // Makes sure that trimming has left something; an empty mesh would pass all that follows.
        Assert.True(all.Tris.Count > 500);
        all.AddMessi(new RampBuild(plan, new RandomSource(1)).TakeTruss()!);

        Vector3[] deck = [.. Enumerable.Range(0, 1000).Select(i => plan.Shape.GetPoint(i / 999f))];
        // The deck reaches 1 to either side. Corners further out may rise beside it, so only those
        // within its width are tested.
        foreach (Vector3 corner in all.Vertices.Where(static corner => MathF.Abs(corner.X) < 0.99f))
        {
            Vector3 inside = new(0f, corner.Y, corner.Z);
            Vector3 nearest = deck.MinBy(point => Vector3.DistanceSquared(point, inside));
            // Seen from the circle's centre, below the deck means further away. For a curve the
            // centre is put very far above the nearest point, so that the same comparison serves
            // there.
            Vector3 centre = new(0f, type == RampType.Circle ? 10f : 1e6f, type == RampType.Circle ? 0f : nearest.Z);
            // On the circle of radius 10, a corner at 10.3 is under the deck and passes, while one
            // at 9.9 would stick out of it and fails.
            Assert.True(Vector3.Distance(inside, centre) > Vector3.Distance(nearest, centre) - 0.05f, $"{corner} stands on the deck.");
        }
    }
}
