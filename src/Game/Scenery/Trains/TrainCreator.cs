using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>
/// Lays a railway line, or a roller coaster, and lets a train run on it. Pieces say where the track leads as seen from above, and the
/// objects in the child "Balls" how high it lies: they count as spread evenly along it, wherever they stand.
/// </summary>
public sealed partial class TrainCreator : Component, ICreatable, IBakeable, ISteady
{
    /// <summary>Has <see cref="Trains.TrainData"/> on it.</summary>
    public Template? TrainDataPrefab;

    public PathParameters Path = new();

    /// <summary>Takes rails and sleepers from <see cref="Track"/>, not from the data of all trains.</summary>
    public bool OverrideDefaultTrackValues;

    /// <summary>Gives this object's tag to the vehicles.</summary>
    public bool OverrideTrainTag;

    public TrackParameters Track = new();
    public TrainParameters Train = new();
    public DitchParameters Ditch = new();
    public ConcreteStandParameters ConcreteStand = new();
    public RollerCoasterParameters RollerCoaster = new();

    /// <summary>Metres above the ground at which <see cref="RaycastGround"/> puts the balls.</summary>
    public float RaycastGroundOffset = 0.2f;

    /// <summary>Things that <see cref="RaycastGround"/> doesn't take for ground.</summary>
    public List<SceneObject?> RaycastGroundIgnoreObjects = [];

    private readonly BuiltParts _built = new();

    /// <summary>The way of the train; none where nothing could be built.</summary>
    private TrackLine? _line;

    public bool IsCreated { get; set; }

    public TrainData? TrainData => TrainDataPrefab?.Model.GetInChildren<TrainData>(includeInactive: true);

    public TrackParameters TrackParams => OverrideDefaultTrackValues ? Track : TrainData?.GetDefaultTrackParameters() ?? Track;

    private SceneObject Balls => GetPart("Balls", isGenerated: false);

    private SceneObject CreatedStuff => GetPart("CreatedStuff", isGenerated: true);

    private SceneObject TrainParent => GetPart("Train", isGenerated: true);

    /// <summary>A place on the track. Behind the end it goes straight on, or begins anew where the train does.</summary>
    /// <param name="t01">The share of the track that lies before it.</param>
    /// <param name="dontLoop">Stays at the end where the train begins anew.</param>
    public Vector3 GetPathPosition(float t01, bool dontLoop = false) =>
        _line?.GetPoint(t01, Train.IsLooping, dontLoop) ?? Transform.Position;

    public void OnBake()
    {
    }

    /// <summary>Destroys within this call all that there is to see of the track.</summary>
    public void DestroyMeshes() => _built.Clear();

    /// <summary>While a level loads, another thread works out the track, so that loading goes on meanwhile.</summary>
    protected override void OnEnabled()
    {
        if (MeshBuildQueue.IsBuilding && GameWorld.IsPlaying) MeshBuildQueue.Enqueue(new BuildStep<TrackWork?>(this, Plan(), Show));
        else Create();
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is not { } level) return;
        level.OnCheckpointReached += OnCheckpointReached;
        level.OnCheckpointActivated += OnCheckpoint;
        level.OnDataReset += OnDataReset;
    }

    protected override void OnPhysicsStep() => Run(Clock.StepTime);

    protected override void OnDestroyed()
    {
        _built.Destroy();
        if (LevelController.Instance is not { } level) return;
        level.OnCheckpointReached -= OnCheckpointReached;
        level.OnCheckpointActivated -= OnCheckpoint;
        level.OnDataReset -= OnDataReset;
    }

    private SceneObject GetPart(string name, bool isGenerated)
    {
        if (Object.FindChild(name) is { } part) return part;
        Object.Children.Add(part = new SceneObject(name) { IsGenerated = isGenerated });
        return part;
    }

    /// <summary>What lies on a vehicle.</summary>
    public sealed partial class CargoParameters
    {
        public Cargo Type = Cargo.Null;

        /// <summary>Metres from the middle of the vehicle's upper side to that of the cargo's lower one, where the cargo has its origin in its middle.</summary>
        public Vector3 Offset;

        public Template? Prefab;
    }

    /// <summary>When a train sets off. Content holds the numbers.</summary>
    public enum StartMethod
    {
        Immediately = 0,

        /// <summary>With the run.</summary>
        GameStart = 1,

        /// <summary>When a <see cref="Trigger_StartTrain"/> says so.</summary>
        Trigger = 2,
    }
}
