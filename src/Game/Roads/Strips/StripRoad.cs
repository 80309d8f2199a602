using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Strips;

/// <summary>
/// A road whose banks hang down from its edges, segment by segment, cut into pieces along its way. It stands below its object, and is built
/// whenever it is switched on.
/// </summary>
public abstract partial class StripRoad : Component, IBakeable, ISteady
{
    /// <summary>Gives the left bank a shape of its own.</summary>
    public bool OverrideLeftBank;

    public MeshOptimizationParameters MeshOptimizationParams = new();

    /// <summary>What has once been worked out or drawn, and is kept with the level.</summary>
    public DONT_TOUCH_RoadData DONT_TOUCH_RoadCreationData = new();

    private readonly List<Mesh> _createdMeshes = [];

    /// <summary>The road stands below it; others may build below the same object.</summary>
    private SceneObject? _parent;

    public virtual bool KeepsChildren => false;

    /// <summary>Decides for both banks whether there are any, and what they are made of.</summary>
    protected abstract BankParameters MainBank { get; }

    protected abstract BankParameters OtherLeftBank { get; }

    /// <summary>Whether it knows where to run.</summary>
    protected abstract bool HasWay { get; }

    /// <summary>Builds the road anew.</summary>
    /// <param name="createVertices">Works out anew where its edges lie, if that is kept with the level.</param>
    public void Create(bool createVertices)
    {
        DestroyAll();
        var values = new SafeNumbers(this);
        if (DONT_TOUCH_RoadCreationData.RoadBankSeed == 0)
            DONT_TOUCH_RoadCreationData.RoadBankSeed = DeterministicRandomNumberGenerator.GenerateRandomSeed();

        Object.Children.Add(_parent = new SceneObject("Parent") { IsGenerated = true });
        if (FindWay(createVertices, values) is { Pairs.Count: >= 2 } way) Build(way, _parent, values);
        values.Report();
    }

    /// <summary>Lays the road anew, on the ground as it is now, and draws its banks' seed once and for all, for tools that save the level.</summary>
    public void Bake() => Create(createVertices: true);

    public void Refresh() => Create(createVertices: false);

    /// <summary>Takes away the road and all that was set down along it.</summary>
    public virtual void DestroyAll()
    {
        if (_parent.IsAlive()) _parent.DestroyNow();
        foreach (Mesh mesh in _createdMeshes) mesh.Destroy();
        _createdMeshes.Clear();
    }

    bool ISteady.Stays(Component part) => part == this && IsSteady;

    protected virtual bool IsSteady => true;

    /// <summary>Where it runs, or null, with a word about it, where that can't be known.</summary>
    protected abstract RoadWay? FindWay(bool createVertices, SafeNumbers values);

    protected abstract (Material? Road, Material? Bank) ChooseMaterials();

    /// <summary>Builds the road unless it is there.</summary>
    protected void Initialize()
    {
        if (HasWay && !_parent.IsAlive()) Refresh();
    }

    /// <summary>Whoever adds one in play gives it its path right afterwards.</summary>
    protected override void OnEnabled() => Initialize();

    protected override void OnStart() => Initialize();

    protected override void OnDisabled() => DestroyAll();

    /// <summary>From the world into the space in which roads are kept, so that they tilt with their level.</summary>
    protected Vector3 ToLevel(Vector3 point) => Object.GetInParents<LevelMetaData>()?.Transform.ToLocalPoint(point) ?? point;

    /// <summary>Metres between pairs of points, so that there are not too many.</summary>
    protected float KeepStep(float length, SafeNumbers values)
    {
        int segments = Math.Max(MainBank.TriCount, OverrideLeftBank ? OtherLeftBank.TriCount : 1);
        return RoadEdges.KeepStep(MeshOptimizationParams.TriangleSize, length, segments, values);
    }

    private void Build(RoadWay way, SceneObject parent, SafeNumbers values)
    {
        (Material? road, Material? bank) = ChooseMaterials();
        var strips = new RoadStrips(new Messi { Material = road });
        if (MainBank.DrawRoadBanks)
        {
            BankParameters right = MainBank.ToSafe(values);
            BankParameters left = OverrideLeftBank ? OtherLeftBank.ToSafe(values) : right;
            if (Math.Max(MainBank.TriCount, OverrideLeftBank ? OtherLeftBank.TriCount : 0) > BankParameters.MostSegments)
                D.LogError("Really? Ajattele koiria!", this);

            var random = new DeterministicRandomNumberGenerator(DONT_TOUCH_RoadCreationData.RoadBankSeed);
            bool skipsNumbers = MainBank.RandomAngleAmount > 0.01f;
            strips.LeftBank = new HangingBank(left, isLeft: true, random, skipsNumbers) { Strip = { Material = bank, UvScale = right.UvScale } };
            strips.RightBank = new HangingBank(right, isLeft: false, random, skipsNumbers) { Strip = { Material = bank, UvScale = right.UvScale } };
        }

        float pieceLength = KeepPieceLength(way, values);
        RoadParts.Build(this, () => strips.Build(way, pieceLength), parent, _createdMeshes);
    }

    /// <summary>Infinite for a road in one piece.</summary>
    private float KeepPieceLength(RoadWay way, SafeNumbers values)
    {
        const float mostPieces = 1000f;
        if (!(MeshOptimizationParams.SplitMeshSize > 0f)) return float.PositiveInfinity;
        float length = 0f;
        for (int i = 1; i < way.Pairs.Count; i++) length += Vector3.Distance(way.Pairs[i - 1].Place, way.Pairs[i].Place);
        return values.Keep(nameof(MeshOptimizationParams.SplitMeshSize), MeshOptimizationParams.SplitMeshSize, length / mostPieces, float.PositiveInfinity);
    }

    /// <summary>Written by "forge bake", not by hand.</summary>
    public sealed class DONT_TOUCH_RoadData
    {
        /// <summary>Its edges in the level's own space: left, right, left, right and so on.</summary>
        public List<Vector3> RoadPoints = [];

        /// <summary>0 as long as none was drawn.</summary>
        public long RoadBankSeed;

        /// <summary>Where the road's object stood when its edges were laid.</summary>
        public Vector3 PiecePathPosition;
    }

    /// <summary>How finely a road is built.</summary>
    public sealed class MeshOptimizationParameters
    {
        /// <summary>Metres along the path from one pair of points to the next.</summary>
        public float TriangleSize = 10f;

        /// <summary>In metres: a new piece begins after each such distance. 0 for one piece.</summary>
        public float SplitMeshSize = 200f;
    }
}
