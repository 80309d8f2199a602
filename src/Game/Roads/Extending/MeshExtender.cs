using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Extending;

/// <summary>
/// Makes one mesh into a longer, higher or wider piece of a level: a fence, a wall, a walkway, a flight of stairs, straight or along a spline. The
/// run stands below its object and takes the place of the source; levels store only the numbers.
/// </summary>
public sealed partial class MeshExtender : Component, IDeferredMeshBuilder, IBakeable, ISteady
{
    private const string GENERATED_CHILD_NAME = "ExtendedMesh";

    /// <summary>In metres.</summary>
    private const float LargestSize = 20000f;

    private readonly BuiltChild _built;

    private MeshRenderer? _hiddenSourceRenderer;
    private int _buildCount;
    private bool _isStarted;

    /// <summary>Why there is nothing to build, as long as that is so.</summary>
    private string? _problem;

    public MeshExtender() => _built = new BuiltChild(this, GENERATED_CHILD_NAME);

    public MeshBuildPhase Phase => MeshBuildPhase.Extend;

    public bool IsBuilt => GeneratedMesh is not null;

    public Mesh? GeneratedMesh => _built.Mesh;

    /// <summary>Builds the run anew by the present numbers. While a level loads, other threads do the work.</summary>
    public void Build()
    {
        if (Begin() is { } work) MeshBuildQueue.Enqueue(work);
    }

    /// <summary>Makes the run as long as wanted along an axis that it is extended along.</summary>
    public void SetTargetLength(Axis axis, float length)
    {
        if (!IsAxisEnabled(axis))
        {
            D.LogWarning($"{nameof(MeshExtender)}: {axis} is not enabled, so its target length does nothing.", this);
            return;
        }

        SettingsFor(axis).sizeMode = SizeMode.ByLength;
        SizeOf(axis) = MathF.Max(0f, length);
        Build();
    }

    /// <summary>Finds the ground that the run is to lie on, as it is now, for tools that save the level.</summary>
    public void Bake()
    {
        detectedPath = detection.enabled ? DetectPath() : null;
        Build();
    }

    /// <summary>
    /// A source on its object stays hidden with it. One on another object is made anew, and would show up inside the run if that had stayed.
    /// </summary>
    bool ISteady.Stays(Component part) =>
        _hiddenSourceRenderer is null ? part == this : _hiddenSourceRenderer.Object == Object && (part == this || part == _hiddenSourceRenderer);

    /// <summary>Who is switched on in the middle of a ride must not hold it up.</summary>
    protected override void OnEnabled()
    {
        if (!MeshBuildQueue.IsBuilding && LevelController.Instance is { GameState: GameState.Running }) StartRoutine(BuildMeanwhile());
        else MeshBuildQueue.Enqueue(this);
    }

    /// <summary>Whoever adds one in play gives it its numbers right afterwards; only from now on they should be there.</summary>
    protected override void OnStart()
    {
        _isStarted = true;
        if (_problem is not null) D.LogError(_problem, this);
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        _buildCount++;
        ClearResult();
    }

    /// <summary>Other threads set to work; none where there is nothing to build.</summary>
    private BuildStep<BuiltRun>? Begin()
    {
        int number = ++_buildCount;

        // Somebody may build it anew meanwhile.
        return Prepare() is { } plan ? new BuildStep<BuiltRun>(this, () => RunBuild.Run(plan), result => Show(result, number)) : null;
    }

    private IEnumerator BuildMeanwhile()
    {
        if (Begin() is not { } work) yield break;
        while (work.IsPreparing) yield return null;
        if (!work.IsDestroyed) work.Build();
    }

    /// <summary>One of the three axes of its object.</summary>
    public enum Axis
    {
        X = 0,
        Y = 1,
        Z = 2,
    }

    /// <summary>How many boxes there are.</summary>
    public enum BoxClusterDetail
    {
        /// <summary>As many as wanted at most.</summary>
        Simple = 0,

        /// <summary>One for each part that hangs together.</summary>
        Complex = 1,
    }

    /// <summary>What of a run is solid.</summary>
    public enum ColliderMode
    {
        None = 0,

        /// <summary>One box around all of it.</summary>
        Box = 1,

        /// <summary>Its tightest shape without hollows.</summary>
        ConvexHull = 2,

        /// <summary>Its triangles, to ride on.</summary>
        Exact = 3,

        /// <summary>A few boxes.</summary>
        BoxCluster = 4,
    }

    /// <summary>What of the run is solid.</summary>
    public sealed class ColliderSettings
    {
        public ColliderMode mode = ColliderMode.None;
        public BoxClusterDetail boxDetail = BoxClusterDetail.Simple;

        /// <summary>For a few boxes.</summary>
        public int maxBoxes = 2;

        public ColliderSource source = ColliderSource.RenderMesh;

        /// <summary>A simpler mesh that is extended in the same way, to be solid in place of the one that is seen.</summary>
        public Mesh? collisionMesh;
    }

    /// <summary>Whose shape is solid.</summary>
    public enum ColliderSource
    {
        /// <summary>The one that is seen.</summary>
        RenderMesh = 0,

        /// <summary>That of a simpler mesh, extended in the same way.</summary>
        SourceCollisionMesh = 1,
    }

    /// <summary>What counts as ground.</summary>
    public enum DetectionMode
    {
        /// <summary>What is solid.</summary>
        Colliders = 0,

        /// <summary>What is seen.</summary>
        Meshes = 1,
    }

    /// <summary>How the spline is laid onto the ground below or above it. "forge bake" does that, and saves the way.</summary>
    public sealed class DetectionSettings
    {
        public bool enabled;
        public DetectionMode mode = DetectionMode.Colliders;

        /// <summary>Only these and what stands below them count as ground; all things where there are none.</summary>
        public List<SceneObject?> onlyDetect = [];

        /// <summary>In metres: how far apart the ground is looked for.</summary>
        public float sampleSpacing = 5f;

        /// <summary>In metres: how far above and below the spline.</summary>
        public float searchDistance = 100f;
    }

    /// <summary>Which way a run grows from its source.</summary>
    public enum Direction
    {
        Positive = 0,
        Negative = 1,
        Both = 2,
    }

    /// <summary>Bumps on the run. They lie along the straight run, and bend with it.</summary>
    public sealed class NoiseSettings : BumpSettings
    {
        public NoiseSettings() => (bumpHeight, subdivision) = (0.1f, 4);
    }

    /// <summary>What is done to the finished run.</summary>
    public sealed class OutputSettings
    {
        public SeamMode seams = SeamMode.Weld;

        /// <summary>In metres: corners as near as this are at the same place.</summary>
        public float weldTolerance = 0.001f;

        /// <summary>Shades the run anew by its shape.</summary>
        public bool recalculateNormals;

        /// <summary>Draws flat stretches with as few triangles as possible.</summary>
        public bool useTriangleSimplifier = true;

        public SimplifierUvs simplifierUvs = SimplifierUvs.AllowWholeTileRepeats;

        /// <summary>A copy with numbers that can be built.</summary>
        internal OutputSettings ToSafe(SafeNumbers values)
        {
            var safe = (OutputSettings)MemberwiseClone();
            safe.weldTolerance = values.Keep(nameof(weldTolerance), weldTolerance, 0.00001f, 1f);
            return safe;
        }
    }

    /// <summary>What happens where copies meet.</summary>
    public enum SeamMode
    {
        /// <summary>Each stays as it is.</summary>
        None = 0,

        /// <summary>They share corners and shading there.</summary>
        Weld = 1,
    }

    /// <summary>How the pieces at both ends of the source are measured.</summary>
    public enum SectionMode
    {
        /// <summary>In metres from each end.</summary>
        ByDistance = 0,

        /// <summary>In rows of corners from each end.</summary>
        ByVertices = 1,
    }

    /// <summary>Which flat stretches are drawn as one, by what they show of the picture.</summary>
    public enum SimplifierUvs
    {
        /// <summary>Also those whose parts show all of it anew. The picture has to repeat itself.</summary>
        AllowWholeTileRepeats = 0,

        /// <summary>Only those over which it goes on already.</summary>
        RequireExact = 1,
    }

    /// <summary>What says how long a run is.</summary>
    public enum SizeMode
    {
        ByLength = 0,
        ByCount = 1,
    }

    /// <summary>How the run is bent onto a spline.</summary>
    public sealed class SplineSettings
    {
        public bool enabled;

        /// <summary>Where the spline is; none for its own object.</summary>
        public SplineContainer? container;

        /// <summary>From and to in percent of the level's route, which is followed in place of a spline; that holds where both are equal.</summary>
        public Vector2 levelPathRange;

        /// <summary>The axis of the run that becomes the way ahead. The spline sets its length.</summary>
        public Axis axis = Axis.X;

        /// <summary>In metres: how far the run lies beside the spline.</summary>
        public float offset;

        /// <summary>Keeps cross-sections upright on slopes.</summary>
        public bool yRotationOnly;

        /// <summary>How finely turns are followed, up to 16; 0 for rows at sharp corners only.</summary>
        public int subdivision = 4;
    }

    /// <summary>How much each copy lies beside the one before it, along a second axis.</summary>
    public enum StepMode
    {
        SameHeight = 0,

        /// <summary>They stand on each other, as stairs do.</summary>
        TopBounds = 1,

        /// <summary>They hang below each other.</summary>
        LowerBounds = 2,

        /// <summary>By a distance.</summary>
        Custom = 3,
    }
}
