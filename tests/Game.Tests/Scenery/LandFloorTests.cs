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
            float track = z < 160f ? -5f - (z - 120f) * 13f / 40f : -18f;
            for (float x = -3f; x <= 25f; x += 2f) Assert.True(floor.HeightAt(x, z) < track, $"The land rises above the track at {z} m.");
            Assert.True(floor.ShoreOf(river, 0f, 1) < z || river.Floor < track, $"The river covers the track at {z} m.");
        }
    }
}
