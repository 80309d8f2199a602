/*
 * Builds small designs with the level maker and checks what comes out. Depending on the test, the
 * level is ridden to its end, its track and land are measured beside the route, or the build has
 * to fail with a telling message. The sections to try come from reflection or from the two theory
 * tables, mostly set behind a plain run.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Game.Tests.Levels;

public sealed class LevelMakerTests
{
    private readonly AssetStore _assets = new();

    /// <summary>
    /// Pairs a section that can't be built with a part of the message it must raise. Place, field
    /// name and range are in those texts, so rewording the messages breaks the cases.
    /// </summary>
    public static TheoryData<Section, string> Misfits => new()
    {
        { new Loop { Radius = 9f }, "Section 2, \"Loop\", needs" },
        { new Jump { Gap = 10f, Drop = -4f, Kick = 0f }, "can't be passed at any speed" },
        { new Ledge { Height = 3f }, "has \"height\": 3, which must be from 0.1 to 0.9" },
    };

    public static TheoryData<Section> Windings => new()
    {
        new Spiral(), new Spiral { Turns = 1f, Radius = 16f, Climb = -8f }, new Overpass(), new Overpass { Height = 5.5f, IsToTheRight = true }, new Bank { Angle = 270f },
    };

    [Fact]
    public void EachKindOfSectionCanBeRidden()
    {
        // A new kind of section is picked up by itself, provided it has a public constructor
        // without parameters. Sorting keeps the first failure the same from run to run.
        IEnumerable<Section> kinds = typeof(Section).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Section)) && !type.IsAbstract)
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => (Section)Activator.CreateInstance(type)!);
        foreach (Section section in kinds)
        {
            // Lightning shows the gap behind it.
            Section[] way = section is Lightning ? [section, new Jump()] : [section];
            // The last section sets the speed to reach; for Lightning that is the jump behind it.
            float runUp = Speeds.GetRunUp(Speeds.AfterRun(0f, 8f), way[^1].NeededSpeed) + 1f;
            var design = new LevelDesign { Sections = [new Run { Length = runUp }, .. way, new Run()] };
            LevelRide ride = RiderKind.Good.Ride(bike => new RiddenLevel(_assets, LevelMaker.Build(design, _assets), bike));
            Assert.True(ride.IsFinished, $"{section.GetType().Name}: {ride}");
        }
    }

    /// <summary>
    /// Goes along the route in steps of 2 m. No corner of a track may lie 2.5 to 11 m to the side,
    /// 0.6 to 3 m above the bike and within 1 m before or behind it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Windings), DisableDiscoveryEnumeration = true)]
    public void NothingStandsBetweenCameraAndBikeWhereAWayLeadsOverItself(Section section)
    {
        const float width = 11f, eyes = 3f;
        var design = new LevelDesign { Sections = [new Run { Length = 30f }, section, new Run { Length = 20f }] };
        SceneObject level = LevelMaker.Build(design, _assets);
        PiecePath route = level.GetInChildren<PiecePath>(includeInactive: true)!;
        var land = new BentFloor(level.GetInChildren<LandView>(includeInactive: true)!, route);
        List<TrackLand> grounds = level.GetAllInChildren<TrackLand>(includeInactive: true);
        Track[] tracks = [.. grounds.Select(static ground => new Track(ground.Line, ground.Shape, ground.IsOpenBefore, ground.IsOpenAfter, ground.Route))];
        Vector3[] corners = [.. tracks.Zip(grounds).SelectMany(static each => each.First.ToMesh(each.Second.Colours).Vertices)];
        for (float z = 0f; z < route.Length; z += 2f)
        {
            // Next to an edge that ramps lead over, the ground itself stands higher.
            if (grounds.Exists(ground => MathF.Abs(ground.Line[0].X - z) < 2f)) continue;
            // Relies on the grounds following the route in order. Without one that begins at or
            // before z, the index would be -1 and the lookup would throw.
            int here = grounds.FindLastIndex(ground => ground.Line[0].X <= z);
            // Both directions follow the bends: where side is (1, 0, 0), the cross product with up
            // gives (0, 0, 1).
            Vector3 bike = route.Lay(new Vector3(0f, tracks[here].HeightAt(z), z)), side = route.Lay(new Vector3(1f, bike.Y, z)) - bike, ahead = Vector3.Cross(side, Vector3.UnitY);
            Assert.DoesNotContain(corners, corner => corner.Y - bike.Y is > 0.6f and < eyes && MathF.Abs(Vector3.Dot(corner - bike, ahead)) < 1f
                && Vector3.Dot(corner - bike, side) is > 2.5f and < width);
            for (float x = 3f; x < width; x += 2f)
                Assert.True(land.HeightAt(bike.X + side.X * x, bike.Z + side.Z * x) < bike.Y, $"Land hides the way at {z} m.");
        }
    }

    [Fact]
    public void DecksInARowLeaveNoEmptyGroundBetweenThem()
    {
        var deck = new Run { Model = "models/backbone.glb", IsDeck = true };
        SceneObject level = LevelMaker.Build(new LevelDesign { Sections = [deck, deck] }, _assets);
        // A line of a single point has no length, so it would be empty ground.
        Assert.All(level.GetAllInChildren<TrackLand>(includeInactive: true), static ground => Assert.True(ground.Line.Count > 1));
    }

    [Theory]
    [MemberData(nameof(Misfits), DisableDiscoveryEnumeration = true)]
    public void WhatDoesNotFitIsNamed(Section section, string complaint)
    {
        // The run comes first, which is why the misfit is reported as section 2.
        var design = new LevelDesign { Sections = [new Run { Length = 1f }, section] };
        var misfit = Assert.Throws<InvalidDataException>(() => LevelMaker.Build(design, _assets));
        Assert.Contains(complaint, misfit.Message, StringComparison.Ordinal);
    }
}
