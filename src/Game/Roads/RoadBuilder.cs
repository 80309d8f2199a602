using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads;

/// <summary>
/// Lays a road along a path, with a bank on either side. Where its edges lie is worked out once and kept with the level; the meshes are built
/// whenever it is switched on. It stands below its object, which must have no other children.
/// </summary>
public sealed partial class RoadBuilder : Component, ICreatable, IBakeable, ISteady
{
    /// <summary>An <see cref="IPath"/>.</summary>
    public Component? pathSource;

    /// <summary>What road and banks are made of.</summary>
    public RoadStyle roadStyle;

    public RoadParameters roadParams = new();
    public GroundSnapParameters groundSnapParams = new();

    /// <summary>Of both banks, or of the right one alone.</summary>
    public BankParameters bankParams = new();

    /// <summary>Gives the left bank parameters of its own.</summary>
    public bool overrideLeftBank;

    public BankParameters leftBankParams = new();
    public MeshOptimizationParameters meshOptimizationParams = new();

    /// <summary>None as long as nobody has laid the road.</summary>
    public RoadBuilderData? data;

    private readonly List<Mesh> _createdMeshes = [];
    private bool _isBuilding;

    public bool IsCreated { get; set; }

    public IPath? Path => pathSource.IsAlive() ? pathSource as IPath : null;

    public bool HasValidPath => Path is not null;

    /// <summary>Land shall follow it.</summary>
    public bool SmoothTerrainEnabled => groundSnapParams.SmoothTerrain;

    public float SmoothTerrainWidth => groundSnapParams.SmoothTerrainWidth;

    public Curve? SmoothTerrainFalloff => groundSnapParams.SmoothTerrainFalloff;

    /// <summary>Roads are kept in its own space, and tilt with it.</summary>
    private Transform? Level => Object.GetInParents<LevelMetaData>()?.Transform;

    /// <summary>The ground under the middle of the road in the world, from the path's start to its end, or null.</summary>
    public List<Vector3>? GetRoadCenterlinePoints()
    {
        if (data?.RoadPoints is not { Count: >= 2 } edges) return null;
        Transform? level = Level;
        var middle = new List<Vector3>(edges.Count / 2);
        for (int i = 0; i + 1 < edges.Count; i += 2)
        {
            Vector3 ground = (edges[i] + edges[i + 1]) / 2f - Vector3.UnitY * groundSnapParams.AboveGroundAmount;
            middle.Add(level?.ToWorldPoint(ground) ?? ground);
        }

        return middle;
    }

    public (Material? Road, Material? Bank) GetMaterials() => GameData.Instance?.GetRoadMaterials(roadStyle) ?? default;

    public Material? GetRoadMaterial() => GetMaterials().Road;

    public Material? GetBankMaterial() => GetMaterials().Bank;

    public BankParameters GetBankParams(bool left) => left && overrideLeftBank ? leftBankParams : bankParams;

    /// <summary>Builds the road unless it is there.</summary>
    public void Initialize()
    {
        if (Object.Children.Count == 0 && !_isBuilding) Create(createVertices: false);
    }

    /// <summary>Takes the road away, and all that stands below its object.</summary>
    public void DestroyAll()
    {
        _isBuilding = false;
        Object.DestroyAllChildrenImmediate();
        foreach (Mesh mesh in _createdMeshes) mesh.Destroy();
        _createdMeshes.Clear();
    }

    public void OnBake() => DestroyAll();

    /// <summary>Lays the road anew, on the ground as it is now, for tools that save the level.</summary>
    public void Bake()
    {
        FindPathSource();
        Create(createVertices: true);
    }

    /// <summary>Whoever adds one in play gives it its path right afterwards; only when it starts it must have one.</summary>
    protected override void OnEnabled()
    {
        if (HasValidPath) Initialize();
    }

    protected override void OnStart()
    {
        Initialize();
        if (!IsCreated && !_isBuilding && HasValidPath) D.LogError("There are other things below it, so no road is built.", this);
    }

    protected override void OnDisabled() => DestroyAll();

    /// <summary>Takes a path from the objects around where none, or something else, was given.</summary>
    private void FindPathSource()
    {
        if (pathSource.IsAlive() && pathSource is not IPath)
        {
            if (pathSource.Object.Get<IPath>() is Component path) pathSource = path;
            else D.LogError($"{Object.Name}: assigned Path Source does not implement IPath.", this);
        }

        if (!pathSource.IsAlive()) pathSource = Object.Components.LastOrDefault(static component => component is IPath);
    }

    /// <summary>How finely a road is built.</summary>
    public sealed class MeshOptimizationParameters
    {
        /// <summary>Metres along the path from one pair of points to the next.</summary>
        public float TriangleSize = 5f;

        /// <summary>In metres: a road is cut into squares of this size, so that only those in sight are drawn.</summary>
        public float SplitMeshSize = 200f;
    }

    /// <summary>What becomes of the heights that a road finds on the ground.</summary>
    public enum RaycastSmoothing
    {
        None = 0,

        /// <summary>The highest around.</summary>
        UseMaxValue = 1,

        /// <summary>The mean of those around.</summary>
        Smooth = 2,
    }

    public sealed class RoadParameters
    {
        /// <summary>In metres.</summary>
        public float Width = 6f;
    }
}
