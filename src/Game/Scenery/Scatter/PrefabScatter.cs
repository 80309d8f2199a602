using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>
/// Strews copies of a few templates over the ground: over its box, or along the level's route or a spline. It does so when the level begins, once all
/// ground is there.
/// </summary>
public sealed partial class PrefabScatter : Component, IDeferredMeshBuilder, IBakeable, ISteady
{
    /// <summary>"forge bake" takes over the numbers of this preset once.</summary>
    public ScatterObjectPresetSO.Preset preset;

    public List<Template> ScatterTheseList = [];
    public ScatterAlgorithm algorithm = ScatterAlgorithm.Poisson;

    /// <summary>For rows: they are as wide as the area, and not a line at its edge.</summary>
    public bool randomizeXAxis = true;

    /// <summary>Otherwise "forge bake" strews them, and the level keeps each copy.</summary>
    public bool scatterAtStart = true;

    /// <summary>Woods and groves are others each time.</summary>
    public bool randomizeNoiseOnScatter = true;

    /// <summary>The same one gives the same wood or groves.</summary>
    public int scatterSeed;

    /// <summary>How sharply groves end, from 0 to 1.</summary>
    public float noiseContrast = 0.5f;

    /// <summary>How much of the ground lies between groves, from 0 to 1.</summary>
    public float noiseThreshold = 0.5f;

    /// <summary>Strews them along the level's route, and not over its box.</summary>
    public bool followLevelPath;

    /// <summary>Strews them along a spline, and not over its box or along the route.</summary>
    public bool followSpline;

    public SplineContainer? followSplineContainer;

    /// <summary>The stretch of the way, from 0 at its start to 1 at its end; it goes on straight beyond both.</summary>
    public Vector2 levelPathRange = new(0f, 1f);

    /// <summary>From and to so many metres beside the way; below 0 is away from the camera.</summary>
    public Vector2 levelPathZOffset = new(-30f, 5f);

    /// <summary>Metres above the way from where ground is looked for.</summary>
    public float levelPathRayHeight = 50f;

    /// <summary>Metres between any two; 0 lets "forge bake" find out how large they are.</summary>
    public float minimumDistance = 1f;

    /// <summary>Below 0 for as many as there is room for.</summary>
    public int maxAmount = -1;

    /// <summary>They lean with the ground.</summary>
    public bool usePlaneNormal = true;

    /// <summary>Those that fill a box fall down to the ground.</summary>
    public bool snapToPlane;

    /// <summary>Moves each from where it came to lie.</summary>
    public Vector3 positionOffset;

    /// <summary>So many metres on both sides of the level's route stay free.</summary>
    public float minimumDistanceFromLevelPath;

    /// <summary>Ground that stays free.</summary>
    public TagMask ignoreTags = new() { Tags = [Tags.Water] };

    /// <summary>They are turned as this object is, or as the way runs.</summary>
    public bool addTransformEulers = true;

    /// <summary>In degrees.</summary>
    public Vector3 eulerAngleOffset;

    /// <summary>From and to so many degrees about their upright axis.</summary>
    public Vector2 randomizedYAngle;

    /// <summary>They turn by multiples of so many degrees; 0 for any angle.</summary>
    public float rotationStep;

    /// <summary>From the smallest to the largest.</summary>
    public Vector2 randomizedScale = Vector2.One;

    /// <summary>For rows and boxes: how many of the places are taken, from 0 for none to 1 for all.</summary>
    public float chanceToSpawn = 1f;

    /// <summary>The land's own colours for them, if wanted.</summary>
    public ColourScheme? colours;

    /// <summary>The preset that its numbers are from.</summary>
    public ScatterObjectPresetSO.Preset lastPreset;

    /// <summary>What "forge bake" has strewn.</summary>
    public List<Placement> placements = [];

    private readonly List<SceneObject> _scattered = [];
    private ScatterWork? _work;
    private bool _isStarted;

    /// <summary>A ride can have changed some of them.</summary>
    private bool _hasLoose;

    /// <summary>Behind those that cut holes into the ground.</summary>
    public MeshBuildPhase Phase => MeshBuildPhase.Carve;

    public bool IsBuilt { get; private set; }

    /// <summary>In the order in which they were put down.</summary>
    public IReadOnlyList<SceneObject> ScatteredObjects => _scattered;

    /// <summary>It only says where: nothing is to lie on it, or to bump into it.</summary>
    private BoxCollider Box
    {
        get
        {
            BoxCollider box = Object.GetOrAdd<BoxCollider>();
            box.IsEnabled = false;
            return box;
        }
    }

    private bool IsSeeded => algorithm is ScatterAlgorithm.Poisson or ScatterAlgorithm.PerlinNoise;

    private bool RandomizesOnEveryScatter => IsSeeded && scatterAtStart && randomizeNoiseOnScatter;

    /// <summary>Strews them anew, or brings back those that the level keeps.</summary>
    public void Build()
    {
        if (scatterAtStart) Scatter(rollSeed: false);
        else Work(PutBack(), scatterSeed);
    }

    bool ISteady.Stays(Component part) => !_hasLoose && (part == this || part is BoxCollider);

    protected override void OnWake()
    {
        if (!FollowsPath) _ = Box;
    }

    protected override void OnEnabled()
    {
        if (MeshBuildQueue.IsBuilding || _isStarted) Begin();
    }

    /// <summary>Whoever adds one in play gives it its numbers right afterwards.</summary>
    protected override void OnStart()
    {
        _isStarted = true;
        Begin();
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        _work = null;
        if (IsBuilt && !(scatterAtStart && (!IsSeeded || randomizeNoiseOnScatter))) return;
        foreach (SceneObject copy in _scattered) copy.Destroy();
    }

    /// <summary>Once in its life; but what was switched off before it was done begins again.</summary>
    private void Begin()
    {
        if (!IsBuilt && World.IsPlaying) MeshBuildQueue.Enqueue(this);
    }

    /// <summary>While a level loads, little by little.</summary>
    private void Work(IEnumerator<bool> steps, int seed)
    {
        IsBuilt = false;
        _work = new ScatterWork(this, steps, seed);
        MeshBuildQueue.Enqueue(_work);
    }

    /// <summary>A copy that a level keeps.</summary>
    public sealed class Placement
    {
        /// <summary>Its place in the list of templates.</summary>
        public int Template;

        /// <summary>Decides about all that it draws for itself.</summary>
        public int Seed;

        /// <summary>Within the object that strews them.</summary>
        public Vector3 Position;

        /// <summary>In degrees.</summary>
        public Vector3 Rotation;

        public Vector3 Scale = Vector3.One;
    }

    /// <summary>How things are strewn. Content holds the numbers.</summary>
    public enum ScatterAlgorithm
    {
        /// <summary>Anywhere, but not too close to each other.</summary>
        Poisson = 0,

        /// <summary>In a row, evenly.</summary>
        EvenSplitZAxis = 1,

        PoissonThreeD = 2,

        /// <summary>In groves.</summary>
        PerlinNoise = 3,
    }
}
