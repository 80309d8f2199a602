/*
 * Builds a level's land from its stored heights, in queued steps. OnStart and any later OnEnabled
 * put the component into MeshBuildQueue. Build turns the settings into a plan, clears the old
 * pieces and queues the making of the shapes, which in turn queues one step per piece and a last
 * one that sets IsCreated. Scene objects hang below one generated holder, while their meshes are
 * listed in _createdMeshes and destroyed separately. The camera's height above the land is set
 * again at each build, game start and checkpoint.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Baked;

namespace Korvalo.Game.Terrain;

/// <summary>Land from a picture of its heights. "forge bake" reads the picture, and levels keep what they are built from.</summary>
public sealed partial class TerrainCreator : Component, ICreatable, IDeferredMeshBuilder, IBakeable, ISteady
{
    private const string HolderName = "CreatedStuff";

    /// <summary>In metres.</summary>
    private const float LargestSize = 20000f;

    /// <summary>More pieces along a side would take forever.</summary>
    private const float MostPieces = 50f;

    private readonly List<Mesh> _createdMeshes = [];
    /// <summary>
    /// Kept from OnStart, so that OnDestroyed takes its handlers off the same controller that got
    /// them; null if there was none then.
    /// </summary>
    private LevelController? _run;
    private bool _hasStarted;
    private int _buildCount;

    public bool IsCreated { get; set; }

    public MeshBuildPhase Phase => MeshBuildPhase.Carve;

    public bool IsBuilt => IsCreated;

    public void Build()
    {
        LiftCamera();
        IsCreated = false;
        // Raised before the plan is checked, so even a call that stops there outdates earlier
        // ones. If a second call makes it 2, steps that captured 1 no longer match and do nothing.
        int number = ++_buildCount;
        if (ToPlan() is not { } plan) return;
        // Old pieces go only once there is a plan; without one they stay, and IsCreated stays
        // false.
        SceneObject holder = AbortChildren();
        MeshBuildQueue.Enqueue(new BuildStep<List<BakedPiece>>(this, () => BakedLand.CreateMesh(plan), pieces =>
        {
            // One after the other, so that loading goes on between them.
            foreach (BakedPiece piece in pieces) Then(piece, Show);
            Then(true, isDone => IsCreated = isDone);
        }));

        void Then<T>(T value, Action<T> act) => MeshBuildQueue.Enqueue(new BuildStep<T>(this, () => value, known =>
        {
            // Somebody may have built it anew meanwhile.
            if (number == _buildCount) act(known);
        }));

        void Show(BakedPiece piece) => ShowPiece(piece, holder);
    }

    public void OnBake() => AbortChildren();

    /// <summary>Whoever adds one in play gives it its numbers right afterwards.</summary>
    protected override void OnStart()
    {
        _hasStarted = true;
        if (LevelController.Instance is { } run)
        {
            _run = run;
            run.OnGameStarted += LiftCamera;
            run.OnCheckpointActivated += LiftCamera;
        }

        MeshBuildQueue.Enqueue(this);
    }

    protected override void OnEnabled()
    {
        // Before OnStart has run nothing is queued here, since OnStart does that itself.
        if (_hasStarted) MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    protected override void OnDestroyed()
    {
        DestroyMeshes();
        if (_run is null) return;
        _run.OnGameStarted -= LiftCamera;
        _run.OnCheckpointActivated -= LiftCamera;
    }

    /// <summary>The camera forgets it whenever a ride ends.</summary>
    private void LiftCamera()
    {
        if (ForceCameraAboveTerrain) CameraController.Instance?.SetFroceCameraAboveTerrain(ForceCameraAboveTerrainAmount, ForceCameraAboveTerrainSpeed);
    }

    private BakedPlan? ToPlan()
    {
        if (TerrainParams.HeightMap is not { Length: > 0 } heights)
        {
            // On its way to its first bake it can't have one.
            if (GameWorld.IsPlaying || TerrainData is null) D.LogError("Its height map is missing, so nothing is built: run \"forge bake\".", this);
            return null;
        }

        // A missing row counts as 0 columns, so the check below stops at columns < 2 before it
        // reads that row's Array. Rows of 5, 5 and 4 numbers give 4, and the first row already
        // differs.
        int columns = heights.Min(static row => row?.Array.Length ?? 0);
        if (heights.Length < 2 || columns < 2 || heights.Any(row => row.Array.Length != columns || !row.Array.All(float.IsFinite)))
        {
            D.LogError("Its height map needs at least two rows, all with the same two numbers or more, so nothing is built.", this);
            return null;
        }

        var values = new SafeNumbers(this);
        Vector3 size = ToSafeSize(TerrainParams.Size, values);
        // Sets the lower limit for PieceSize, so it needs the checked size: land 200 m long allows
        // pieces from 200 / 50 = 4 m, and the default of 60 m stands.
        float longest = MathF.Max(size.X, size.Z);
        var plan = new BakedPlan(heights, TerrainParams.TextureMap, size, Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position))
        {
            UvScale = values.Keep(nameof(LowTerrainParams.UvScale), LowTerrainParams.UvScale, 0.0001f, LargestSize),
            FlipUV = LowTerrainParams.FlipUV,
            PieceSize = values.Keep(nameof(MeshOptimizationParams.LowTerrainGridSize), MeshOptimizationParams.LowTerrainGridSize, longest / MostPieces, float.MaxValue),
        };
        values.Report();
        return plan;
    }

    /// <summary>
    /// Height may be 0 or negative, while width and length start at 1 cm.
    /// </summary>
    private static Vector3 ToSafeSize(Vector3 size, SafeNumbers values) => new(
        values.Keep("width", size.X, 0.01f, LargestSize),
        values.Keep("height", size.Y, -LargestSize, LargestSize),
        values.Keep("length", size.Z, 0.01f, LargestSize));

    /// <summary>Takes away what it built, and nothing else that stands below it.</summary>
    /// <returns>What new pieces go below.</returns>
    private SceneObject AbortChildren()
    {
        if (Object.FindChild(HolderName) is not { IsDestroyed: false } holder) Object.Children.Add(holder = new SceneObject(HolderName) { IsGenerated = true });
        // The objects go before the meshes that their renderers and colliders use.
        holder.DestroyAllChildrenImmediate();
        DestroyMeshes();
        return holder;
    }

    private void DestroyMeshes()
    {
        foreach (Mesh mesh in _createdMeshes) mesh.Destroy();
        _createdMeshes.Clear();
    }

    private void ShowPiece(BakedPiece piece, SceneObject holder)
    {
        var parent = new SceneObject(piece.Name) { IsGenerated = true };
        holder.Children.Add(parent);
        piece.Shape.Material = LowTerrainParams.Material;
        // Holes are cut before the mesh is made, and the collider below shares that mesh, so they
        // are open to physics as well as to the eye.
        piece.Shape.RemoveTrianglesInsideColliders(HoleParams.HoleColliders, HoleParams.DeletionMethod);
        Mesh mesh = piece.Shape.CreateMesh(parent, "LOD0", smooth: false, destroyList: _createdMeshes);
        SceneObject shown = piece.Shape.CreatedObject!;
        (shown.Layer, shown.Tag) = (TerrainLayer, Tags.Terrain);
        MeshRenderer renderer = shown.Get<MeshRenderer>()!;
        renderer.CastsShadows = LowTerrainParams.CastShadows;
        shown.Components.Add(new MeshCollider { Mesh = mesh });
        // There is a single level, so a piece is either drawn in full or hidden: by default below
        // 0.08 of the picture's height.
        if (LOD_Params.ShouldUseLOD) shown.Components.Add(new LevelOfDetailGroup { Levels = [new DetailLevel { Size = LOD_Params.culledPercentage, Drawables = [renderer] }] });
    }
}
