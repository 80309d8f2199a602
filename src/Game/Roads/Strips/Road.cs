using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

/// <summary>
/// Lays a road with hanging banks along a path of lines and arcs, and sets things along it. "forge bake" works out where its edges lie: without
/// them there is no road.
/// </summary>
public sealed partial class Road : StripRoad, IDeferredMeshBuilder
{
    public PiecePath? Path;
    public RoadParameters RoadParams = new();
    public BankParameters BankParams = new();
    public BankParameters LeftBankParams = new();
    public List<RoadDecoration> Decorations = [];

    /// <summary>Its edges in the level's own space: left, right, left, right and so on.</summary>
    public List<Vector3> RoadPoints => DONT_TOUCH_RoadCreationData.RoadPoints;

    /// <summary>The path was carried elsewhere since the edges were laid.</summary>
    public bool HasPiecePathOrientationChanged
    {
        get
        {
            if (!Path.IsAlive()) return false;
            Vector3 way = Vector3.Abs(ToLevel(Path.Transform.Position) - DONT_TOUCH_RoadCreationData.PiecePathPosition);
            return MathF.Max(way.X, MathF.Max(way.Y, way.Z)) >= 0.1f;
        }
    }

    public override bool KeepsChildren => UseManualHeightControlPoints;

    protected override BankParameters MainBank => BankParams;

    protected override BankParameters OtherLeftBank => LeftBankParams;

    protected override bool HasWay => RoadPoints is { Count: > 0 };

    public PiecePath? GetPath() => Path;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        BeginDecorating();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (!HasWay && World.IsPlaying) D.LogError("Nobody has worked out where it lies, so there is no road.", this);
        if (_decorationWork is null) BeginDecorating();
    }

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        _decorationWork = null;
        base.OnDisabled();
    }

    protected override (Material? Road, Material? Bank) ChooseMaterials() => (RoadParams.Material, BankParams.Material);

    protected override RoadWay? FindWay(bool createVertices, SafeNumbers values)
    {
        if (createVertices || !HasWay)
        {
            if (!Path.IsAlive())
            {
                D.LogError("It has no path to follow, so there is no road.", this);
                return null;
            }

            DONT_TOUCH_RoadCreationData.RoadPoints = LayEdges(Path, values).ConvertAll(ToLevel);
            DONT_TOUCH_RoadCreationData.PiecePathPosition = ToLevel(Transform.Position);
        }

        List<Vector3> edges = RoadEdges.KeepRealPairs(RoadPoints, this);
        if (edges.Count < 4)
        {
            D.LogError("Its path is too short for a road. A smaller triangleSize can help.", this);
            return null;
        }

        Vector3 shift = HasPiecePathOrientationChanged ? ToLevel(Transform.Position) - DONT_TOUCH_RoadCreationData.PiecePathPosition : Vector3.Zero;
        return new RoadWay(edges[0], Pair(edges), shift);
    }

    /// <summary>Things that stand along a road, all alike.</summary>
    public sealed class RoadDecoration
    {
        public Template? ObjectToSpawn;

        /// <summary>Metres along the path, at least 1.</summary>
        public float SpawnInterval = 1f;

        public float ObjectScale = 1f;

        /// <summary>They don't lean with the ground.</summary>
        public bool KeepStraight;

        /// <summary>In metres: to the right of the path's middle, above the ground, ahead.</summary>
        public Vector3 PositionOffset;

        /// <summary>In degrees.</summary>
        public Vector3 RotationOffset;
    }

    public sealed class RoadParameters
    {
        public Material? Material;

        /// <summary>In metres.</summary>
        public float Width = 6f;

        /// <summary>The road lies on the ground, wherever its path runs.</summary>
        public bool RaycastToGround = true;

        /// <summary>In metres: how far above the ground the road lies.</summary>
        public float AboveGroundAmount = 2f;

        /// <summary>Only what is tagged as land counts as ground.</summary>
        public bool RaycastOnlyTerrain;

        public RoadBuilder.RaycastSmoothing RaycastSmoothingType = RoadBuilder.RaycastSmoothing.Smooth;

        /// <summary>How many pairs of points each way have a say in the height of one.</summary>
        public int SmoothingWindow = 3;
    }
}
