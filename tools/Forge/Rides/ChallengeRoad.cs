using System.Numerics;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>A straight road that changes each bike that comes to ride it, as challenges do.</summary>
public sealed class ChallengeRoad(Action<BikeController> change) : OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f))
{
    public override void SetPlayer(BikeController bike) => change(bike);
}
