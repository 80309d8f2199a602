using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Scenery.Trains;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A train in a gorge that sets off when a bike is on its last wagon. Over its roofs one comes to the locomotive, and from there to the other side.</summary>
public sealed class Train : Section
{
    /// <summary>Metres of air before and behind the train.</summary>
    private const float Play = 0.2f;

    /// <summary>Metres from the track up to the roofs.</summary>
    private const float Roof = 3.62f;

    /// <summary>Metres from the roofs down to the locomotive's bonnet, which lies a little above the ground that it leads to.</summary>
    private const float Drop = 0.95f;

    /// <summary>Metres that boards reach out to where the bonnet comes to a stand.</summary>
    private const float Plank = 0.7f;

    /// <summary>Metres per second squared.</summary>
    private const float Start = 2f;

    /// <summary>Metres per second squared.</summary>
    private const float Brake = 3f;

    /// <summary>Without the locomotive.</summary>
    [Range(1, 12)]
    public int Wagons = 3;

    /// <summary>km/h, if the way is long enough.</summary>
    [Range(5, 60)]
    public float Speed = 25f;

    /// <summary>Metres that it drives.</summary>
    [Range(5, 200)]
    public float Way = 20f;

    /// <summary>Metres from the lower edge down to the water, or to where a fall ends.</summary>
    [Range(5, 30)]
    public float Depth = 10f;

    public bool Water;

    /// <summary>Which of the cargo wagons in "templates/trains.json" they are, from the locomotive on. Those not named are box wagons.</summary>
    public List<int> Cars = [];

    /// <summary>It is made of wood, and whoever wound it up is asleep. All its wagons are alike.</summary>
    public bool IsToy;

    public override IEnumerable<Section> Trials =>
    [
        new Train { Wagons = 3, Speed = 6f },
        new Train { Wagons = 5, Speed = 60f },
        new Train { Wagons = 8, Speed = 16f },
    ];

    public override void Build(LevelDraft draft)
    {
        TrainData.TrainType type = IsToy ? TrainData.TrainType.RollerCoaster : TrainData.TrainType.Cargo;
        Template template = draft.Assets.Load<Template>("templates/trains.json");
        TrainData data = template.Model.Get<TrainData>()!;
        float[] wagons = [.. Enumerable.Range(0, Wagons).Select(i => GetLength(data.GetCar(type, i < Cars.Count ? Cars[i] : 0)!))];
        float length = GetLength(data.GetVeturi(type)!) + wagons.Sum();
        float gap = length + Way + 2f * Play;
        Vector2 edge = draft.Pen.Straight(3f).End;
        draft.Dig(gap, -Drop, Depth, Water);
        draft.Pen.Straight(6f);

        Clockwork.AddView(draft, edge, edge.X + gap);

        // Buffers keep the bonnet away from the edge.
        draft.AddDeck("Gangplank", new Vector3(0f, edge.Y - Drop, edge.X + gap - Plank / 2f), Plank, 2.2f);

        // It must have got to its speed before it brakes, or it stops short.
        float speed = MathF.Min(Speed / 3.6f, 0.98f * MathF.Sqrt(2f * Way / (1f / Start + 1f / Brake)));
        var train = new TrainCreator
        {
            TrainDataPrefab = template,
            Path = { TrackPieces = [new TrainCreator.TrackPiece { Length = gap }], BallFrequency = 0.01f },
            Ditch = { CreateDitch = false },
            ConcreteStand =
            {
                CreateConcreteStand = true, Width = 1.9f, RailingWidth = 0.3f, RailingHeight = 0.25f, Depth = 0.8f,
                StandHeihgt = Depth, StandWidth = 1.6f, StandDivision = 16f, UvScale = 2f,
            },
            Train =
            {
                TrainType = type, VaunuCount = Wagons + 1, OverridedCarTypes = Cars.Count == 0 ? [] : [0, .. Cars], StartSpot01 = (Play + length) / gap, StartTrainMethod = TrainCreator.StartMethod.Trigger,
                MaxSpeedKMH = speed * 3.6f, AccelerationMS2 = Start,
                StopTheTrain = true, BrakingAccelerationMS2 = Brake, BrakingDistance = speed * speed / (2f * Brake) + Play,
            },
        };
        draft.Add(new SceneObject("Train")
        {
            Components = { train },
            Children = { new SceneObject("Balls") { Children = { new SceneObject("Ball"), new SceneObject("Ball") { Transform = { LocalPosition = Vector3.UnitZ * gap } } } } },
            Transform = { LocalPosition = new Vector3(0f, edge.Y - Roof, edge.X) },
        });
        draft.Add(new SceneObject("Departure of the train")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 6f, 2f) },
                new Triggerable(),
                new Trigger_StartTrain { Train = train },
            },
            Transform = { LocalPosition = new Vector3(0f, edge.Y + 2f, edge.X + Play + wagons[^1] * 0.6f) },
        });
    }

    public override float GetEndSpeed(float speed, float length) => 10f;

    private static float GetLength(Template vehicle) => TrainData.Measure(vehicle.Model).Z;
}
