/*
 * Cruises over walkways and chains put together from short pieces, to find out whether their seams
 * or bends disturb the bike. Each trial makes a ground component and a road to follow, and Start
 * puts the ground into a yard and a rider on it. The trials with bends share one road and one
 * spline sampled from it, so that ground and rider follow the same line. SmoothnessTrials.Cruise
 * does the riding and judging.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Roads.Chains;
using Korvalo.Game.Roads.Extending;

namespace Korvalo.Forge.Rides;

/// <summary>Rides over walkways that levels make of short pieces.</summary>
public static class ExtendedTrials
{
    public static readonly Trial[] All =
    [
        new("walkway of 240 pieces, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("walkway of boards, 10 s at 90 km/h", "no hop over 1 cm, no drift", CruiseOverBoards),
        new("walkway round three bends, 10 s at 90 km/h", "no hop over 1 cm, less than 1 cm off", CruiseRoundBends),
        new("chain round three bends, 10 s at 90 km/h", "no hop over 1 cm, less than 1 cm off", CruiseOverChain),
    ];

    private static Outcome Cruise(TrialBike bike)
    {
        // Each piece keeps its own triangles, so that all seams are there.
        var walkway = new MeshExtender { zSize = 480f, output = { useTriangleSimplifier = false } };
        using TrialRide ride = Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), MakeWalkway(walkway), null);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruiseOverBoards(TrialBike bike)
    {
        var walkway = new MeshExtender { zSize = 480f, sourceMesh = new AssetStore().Load<Mesh>("models/walkway.glb") };
        using TrialRide ride = Start(bike, new OpenRoad(Vector3.Zero, new Vector3(0f, 0f, 100f)), MakeWalkway(walkway), null);
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome CruiseRoundBends(TrialBike bike) =>
        CruiseRoundBends(bike, MakeWalkway(new MeshExtender { spline = { enabled = true, axis = MeshExtender.Axis.Z } }));

    private static Outcome CruiseOverChain(TrialBike bike)
    {
        var chain = new SplineMeshChain { pieceAxis = SplineMeshChain.Axis.Z, colliderMode = SplineMeshChain.ColliderMode.Mesh, mirrorChance = 0.5f };
        foreach (float length in (float[])[2f, 1.3f])
        {
            chain.variants.Add(new SplineMeshChain.Variant { mesh = Shapes.Box(new Vector3(3f, 0.4f, length)) });
        }

        return CruiseRoundBends(bike, chain);
    }

    private static Outcome CruiseRoundBends(TrialBike bike, Component ground)
    {
        var road = new CurvedRoad((90f, 0f), (28f, -180f), (30f, 0f), (28f, 120f), (20f, 0f), (40f, -90f), (200f, 0f));
        var way = new SplineContainer();
        // A knot every 3 m, asked for as a fraction of the length. A straight line between two
        // knots would cut a bend of 28 m radius by up to 4 cm, more than the 1 cm allowed below,
        // hence the smooth tangents.
        for (float distance = 0f; distance <= road.Length; distance += 3f)
        {
            way.Spline!.Add(new Knot(road.Path.GetPathPosition(distance / road.Length).Position), TangentMode.AutoSmooth);
        }

        using TrialRide ride = Start(bike, road, ground, way);
        // X of the straightened position is the distance to the side of the road's line, which
        // must stay within 1 cm.
        return SmoothnessTrials.Cruise(ride, () => road.Path.Straighten(ride.Bike.Position).X, 0.01f);
    }

    private static MeshExtender MakeWalkway(MeshExtender walkway)
    {
        // Only fills in a box where the caller has given no mesh, so the boards keep theirs. Boxes
        // of 2 m make 240 pieces of a 480 m walkway.
        walkway.sourceMesh ??= Shapes.Box(new Vector3(3f, 0.4f, 2f));
        walkway.colliderSettings.mode = MeshExtender.ColliderMode.Exact;
        return walkway;
    }

    private static TrialRide Start(TrialBike bike, OpenRoad road, Component ground, SplineContainer? way)
    {
        TrialYard yard = bike.CreateYard();
        // The spline sits on the same object as the ground that follows it; straight walkways pass
        // null instead.
        yard.Scene.Add(new SceneObject("walkway") { Components = { way, ground } });
        return TrialRide.Start(bike, road, yard, new Vector3(0f, 0.2f, 3f));
    }
}
