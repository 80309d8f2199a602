/*
 * Checks the heights that LandFloor, FloodWater and BentFloor work out from a LandView against the
 * height of its track. The tests need no running game: they build a view, hand it to the floor and
 * sample places on a grid. A Line point holds the distance along the way and the height there. In
 * the straight cases x and z are the place itself, while the bent case first sends them through
 * the route.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Game.Tests.Scenery;

public sealed class LandFloorTests
{
    [Fact]
    public void NothingHidesATrackThatLeadsDownFromARiver()
    {
        var river = new LandPit { From = 100f, To = 120f, Floor = -6f, HasWater = true };
        var floor = new LandFloor(new LandView { Line = [new(0f, 0f), new(120f, -5f), new(160f, -18f), new(300f, -18f)], Pits = [river] });
        for (float z = 122f; z < 280f; z += 2f)
        {
            // The track falls 13 m over 40 m behind the river: at 140 m it is at -5 - 20 * 13 / 40
            // = -11.5.
            float track = z < 160f ? -5f - (z - 120f) * 13f / 40f : -18f;
            for (float x = -3f; x <= 25f; x += 2f) Assert.True(floor.HeightAt(x, z) < track, $"The land rises above the track at {z} m.");
            // The river's surface at -6 is higher than the track from about 123 m on, so from
            // there its shore must end before z.
            Assert.True(floor.ShoreOf(river, 0f, 1) < z || river.Floor < track, $"The river covers the track at {z} m.");
        }
    }

    [Fact]
    public void NoBankOfShallowWaterStandsBeforeTheCamera()
    {
        var pond = new LandPit { From = 100f, To = 116f, Floor = -2f, HasWater = true };
        var floor = new LandFloor(new LandView { Line = [new(0f, 0f), new(300f, 0f)], Pits = [pond] });
        for (float z = 60f; z < 160f; z += 2f)
        {
            for (float x = 1f; x <= 25f; x += 2f) Assert.True(floor.HeightAt(x, z) < pond.Floor, $"A bank hides the track's cliff at {z} m.");
        }
    }

    /// <summary>Rafts lie right below the edges of their gap, and the way leads far down behind them.</summary>
    [Fact]
    public void NoFloodCoversATrackThatLeadsDownFromAGap()
    {
        var rafts = new LandPit { From = 220f, To = 244f, Floor = -0.65f, HasWater = true };
        var view = new LandView { Line = [new(0f, 0f), new(250f, 0f), new(262f, -7f), new(400f, -7f)], Pits = [rafts], Flood = 2.4f };
        var water = new FloodWater(view, new LandFloor(view));
        // The samples stop at 250 m, where the way starts to fall.
        for (float z = 0f; z < 250f; z += 2f) Assert.True(water.HeightAt(0f, z) < -0.3f, $"The track is flooded at {z} m.");
        Assert.Equal(rafts.Floor, water.HeightAt(0f, 232f), 0.1f);
    }

    /// <summary>The way turns back beside itself and climbs: each part must leave the other's camera its view.</summary>
    [Fact]
    public void NothingHidesATrackThatTurnsBackBesideItself()
    {
        const float climb = 12f;
        PathPiece turn = new() { Type = PathPiece.PieceType.Circle, Radius = 28f, Angle = -180f };
        var route = new PiecePath { PathPieces = [new PathPiece { Length = 100f }, turn, new PathPiece { Length = 100f }] };
        _ = new SceneObject("route") { Components = { route } };
        // Half a circle of 28 m radius is about 88 m long and puts the way back 56 m beside the
        // way out.
        float behind = 100f + turn.GetPieceLength();
        var floor = new BentFloor(new LandView { Line = [new(0f, 0f), new(100f, 0f), new(behind, climb), new(behind + 100f, climb)] }, route);
        for (float z = 0f; z < behind + 100f; z += 4f)
        {
            float track = climb * Math.Clamp((z - 100f) / (behind - 100f), 0f, 1f);
            for (float x = -3f; x <= 20f; x += 2f)
            {
                // HeightAt wants a place in the world, so the distance along and beside the way is
                // bent first.
                Vector3 place = route.Lay(new Vector3(x, 0f, z));
                Assert.True(floor.HeightAt(place.X, place.Z) < track, $"The land rises above the track at {z} m, {x} m beside it.");
            }
        }
    }
}
