using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Terrain;

/// <summary>
/// Builds a surface to ride on from a few numbers: flat or solid, straight or along a path. What it builds stands below its object; levels
/// store only the numbers.
/// </summary>
public sealed partial class MeshGenerator : Component, IDeferredMeshBuilder, ISteady
{
    private const string HolderName = "GeneratedPlane";

    /// <summary>Shows the whole mesh, and carries the collider.</summary>
    private MeshRenderer? _holder;

    private Mesh? _generatedMesh;
    private int _buildCount;
    private bool _isStarted;
    private bool _lacksMaterial;

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt { get; private set; }

    /// <summary>While a level loads, other threads do the work, for all surfaces at once.</summary>
    public void Build()
    {
        if (!MeshBuildQueue.IsBuilding)
        {
            BuildNow();
            return;
        }

        if (Prepare() is not { } build)
        {
            IsBuilt = true;
            return;
        }

        int number = _buildCount;
        MeshBuildQueue.Enqueue(new BuildStep<Action>(this, build, show => Finish(show, number)));
    }

    /// <summary>Makes it a flat surface and builds it at once, for those who build with it.</summary>
    public void ConfigureAndGenerate(float sizeX, float sizeZ, MeshGeneratorPresets.PresetData presetData, int atlasIdx, bool withCollider,
        bool vertexLight, int densityModifier)
    {
        SizeX = sizeX;
        SizeZ = sizeZ;
        customData = presetData;
        preset = MeshGeneratorPresets.Type.Custom;
        atlasIndex = atlasIdx;
        generateCollider = withCollider;
        receivesVertexLight = vertexLight;
        triangleDensityModifier = densityModifier;

        MeshBuildQueue.Cancel(this);
        Initialize();
        BuildNow();
    }

    protected override void OnEnabled()
    {
        Initialize();
        MeshBuildQueue.Enqueue(this);
    }

    /// <summary>Whoever adds one in play gives it its numbers right afterwards; only from now on they should be there.</summary>
    protected override void OnStart()
    {
        _isStarted = true;
        if (_lacksMaterial) ReportMissingMaterial();
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        IsBuilt = false;
        ClearResult();
    }

    private void BuildNow()
    {
        Generate();
        IsBuilt = true;
    }

    private void Finish(Action show, int number)
    {
        // Somebody may have built it anew meanwhile.
        if (number != _buildCount) return;
        show();
        IsBuilt = true;
    }

    /// <summary>Finds or makes the object that shows what is built.</summary>
    private void Initialize()
    {
        if (Object.FindChild(HolderName) is not { IsDestroyed: false } holder)
        {
            holder = new SceneObject(HolderName) { IsGenerated = true, Layer = Object.Layer, Components = { new MeshRenderer() } };
            Object.Children.Add(holder);
        }

        _holder = holder.GetOrAdd<MeshRenderer>();
        _holder.Material = customData?.Material;
    }

    /// <summary>Takes away what is seen and what is ridden on. The objects stay for the next time.</summary>
    private void ClearResult()
    {
        ForgetLand();
        DestroyGeneratedMeshIfAny();
        _meshParts.Clear();
        if (!_holder.IsAlive()) return;
        ReleaseMeshParts(keep: int.MaxValue);
        _holder.Object.Get<BoxCollider>()?.DestroyNow();
        _holder.Object.Get<MeshCollider>()?.DestroyNow();
    }

    private void DestroyGeneratedMeshIfAny()
    {
        if (_holder.IsAlive()) _holder.Mesh = null;
        _generatedMesh?.Destroy();
        _generatedMesh = null;
    }

    private void ReportMissingMaterial() => D.LogError("It has no material, so nothing is built: neither surface nor collider.", this);

    /// <summary>Which part of a surface lies at its object's place. Content holds the numbers.</summary>
    public enum BoxPivot
    {
        CornerLowerLeft = 0,

        /// <summary>The middle of its near edge.</summary>
        BottomCenter = 1,

        /// <summary>The middle of its room.</summary>
        Center = 2,

        CornerLowerRight = 3,
    }

    /// <summary>What a tunnel looks like from outside. Content holds the numbers.</summary>
    public enum ExtrudeType
    {
        Cylinder = 0,
        Box = 1,
    }

    /// <summary>What it builds. Content holds the numbers.</summary>
    public enum GeneratorType
    {
        /// <summary>A flat surface, or a block below it.</summary>
        Box = 0,

        /// <summary>A disc, or a block below it.</summary>
        Cylinder = 3,

        Tunnel = 4,

        /// <summary>A cross-section drawn along a path.</summary>
        Profile = 5,

        Web = 6,
        Terrain = 7,
    }

    /// <summary>How a stretch of the level's route is chosen. Content holds the numbers.</summary>
    public enum LevelPathMode
    {
        FollowByPercent = 0,
        FollowByDistance = 1,
    }

    /// <summary>What a profile looks like from its start. Content holds the numbers.</summary>
    public enum ProfileShape
    {
        /// <summary>A part of a circle.</summary>
        Arc = 0,

        /// <summary>A floor between two walls.</summary>
        UTrough = 1,

        /// <summary>A floor with a wall at its right.</summary>
        LCurb = 2,

        VDitch = 3,

        /// <summary>Whatever was drawn.</summary>
        Custom = 4,
    }
}
