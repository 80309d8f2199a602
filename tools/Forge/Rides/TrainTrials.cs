/*
 * Tests whether a bike keeps its footing on a train that moves beneath it. Each trial adds a train
 * to a yard, sets the bike on a roof, and steps the ride while the train runs. Stand and Leap use
 * trains that wait for a trigger, so that the bike can be placed by a wagon's position before
 * anything moves; Cruise makes its own single wagon and leaves the measuring to SmoothnessTrials.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Scenery.Trains;
using Korvalo.Game.Shell;
using static Korvalo.Game.Scenery.Trains.TrainCreator;

namespace Korvalo.Forge.Rides;

/// <summary>Rides on the roofs of trains.</summary>
public static class TrainTrials
{
    /// <summary>Metres above the track.</summary>
    private const float Roof = 3.62f;

    public static readonly Trial[] All =
    [
        new("roof of a moving train, 10 s at 90 km/h", "no hop over 1 cm, no drift", Cruise),
        new("train sets off and runs round a bend", "the bike stays on its wagon by itself", Stand),
        new("over ten gaps of a moving train", "no fall", Leap),
    ];

    /// <summary>A single wagon, so long that nothing but its motion can shake the bike.</summary>
    private static Outcome Cruise(TrialBike bike)
    {
        // The box reaches from z = -50 to 550 in the wagon's space, and its top is at 0, which is
        // why the bike starts at height 0 and not at Roof.
        var wagon = new Template("wagon", static () => new SceneObject("wagon")
        {
            Layer = Layers.PhysicsMovingPlatform,
            Components = { new BoxCollider { Size = new Vector3(3f, 1f, 600f), Centre = new Vector3(0f, -0.5f, 250f) } },
        });
        var paint = new Material();
        var data = new Template("trains", () => new SceneObject { Components = { new TrainData { Veturit = [wagon], TrainWidths = [1.5f], Materials = [paint, paint] } } });
        TrialYard yard = bike.CreateYard();
        AddTrain(yard, new TrainCreator
        {
            TrainDataPrefab = data,
            Path = { TrackPieces = [Straight(900f)] },
            Ditch = { CreateDitch = false },
            Train = { VaunuCount = 1, MaxSpeedKMH = 36f, StartSpot01 = 0.01f },
        });
        using TrialRide ride = TrialRide.Start(bike, StraightOn(), yard, new Vector3(0f, 0f, 15f));
        return SmoothnessTrials.Cruise(ride);
    }

    private static Outcome Stand(TrialBike bike)
    {
        TrialYard yard = bike.CreateYard();
        TrainCreator train = AddTrain(yard, new TrainCreator
        {
            TrainDataPrefab = new AssetStore().Load<Template>("templates/trains.json"),
            Path = { TrackPieces = [Straight(120f), new TrackPiece { Type = TrackPiece.PieceType.Circle, Radius = 60f, Angle = 120f }, Straight(200f)] },
            Train = { VaunuCount = 5, StartSpot01 = 0.2f, MaxSpeedKMH = 50f, AccelerationMS2 = 1.5f, StartTrainMethod = StartMethod.Trigger },
        });
        // The cars can be fetched once AddTrain has returned; their positions then serve to place
        // the bike.
        Transform wagon = GetCars(train)[2].Transform;
        using TrialRide ride = TrialRide.Start(bike, new CurvedRoad((120f, 0f), (60f, 120f), (200f, 0f)), yard, wagon.Position + new Vector3(0f, Roof, -4f));
        // Must be read before the trigger, as it is the place that rolling back is measured from.
        float start = GetPlace();
        train.ReceiveTrigger(ride.Bike.Object.GetInChildren<Collider>());
        // Ends early when the bike drops below the roof; otherwise the full 18 s are ridden.
        ride.StepUntil(() => ride.Bike.Position.Y < Roof, 18f);
        // The bike starts at about -4, so it may slip some 5 m back or 4 m forward on its wagon.
        return new Outcome(ride.Bike.IsAlive && ride.Bike.Position.Y > Roof && GetPlace() is > -9f and < 0f,
            $"rolls back by {start - GetPlace():F1} m, {ride.SpeedKMH:F0} km/h");

        // Measured in the wagon's own space, so that the train's travel and the bend don't count,
        // just the bike's slip along the roof.
        float GetPlace() => wagon.ToLocalPoint(ride.Bike.Position).Z;
    }

    private static Outcome Leap(TrialBike bike)
    {
        TrialYard yard = bike.CreateYard();
        TrainCreator train = AddTrain(yard, new TrainCreator
        {
            TrainDataPrefab = new AssetStore().Load<Template>("templates/trains.json"),
            Path = { TrackPieces = [Straight(900f)] },
            Train = { VaunuCount = 14, StartSpot01 = 0.17f, MaxSpeedKMH = 25f, StartTrainMethod = StartMethod.Trigger },
        });
        IReadOnlyList<SceneObject> cars = GetCars(train);
        using TrialRide ride = TrialRide.Start(bike, StraightOn(), yard, cars[12].Transform.Position + new Vector3(0f, Roof, -6f));
        train.ReceiveTrigger(ride.Bike.Object.GetInChildren<Collider>());
        // The condition works the throttle too, so it has to be asked at every step.
        ride.StepUntil(() =>
        {
            ride.Press(ride.SpeedKMH < 65f ? 1f : 0f);
            return ride.Bike.Position.Z > cars[2].Transform.Position.Z - 4f || ride.Bike.Position.Y < Roof;
        }, 40f);
        // StepUntil also returns when its 40 s are up, so the time is checked to tell arrival from
        // giving up.
        return new Outcome(ride.Bike.IsAlive && ride.Bike.Position.Y > Roof && ride.Time < 40f, $"{ride.Time:F1} s, {ride.SpeedKMH:F0} km/h at the end");
    }

    /// <summary>On a level track.</summary>
    private static TrainCreator AddTrain(TrialYard yard, TrainCreator train)
    {
        // Both balls lie at height 0, 1 m apart along z, the way the bike heads.
        var balls = new SceneObject("Balls") { Children = { new SceneObject(), new SceneObject { Transform = { LocalPosition = Vector3.UnitZ } } } };
        yard.Scene.Add(new SceneObject("train") { Components = { train }, Children = { balls } });
        return train;
    }

    /// <summary>
    /// Relies on a child named Train, which AddTrain doesn't add itself, so call this after the
    /// train has joined the scene.
    /// </summary>
    private static IReadOnlyList<SceneObject> GetCars(TrainCreator train) => train.Object.FindChild("Train")!.Children;

    private static OpenRoad StraightOn() => new(Vector3.Zero, new Vector3(0f, 0f, 100f));

    private static TrackPiece Straight(float length) => new() { Length = length };
}
