using System.Collections;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>
/// Builds a ramp from a few numbers whenever it is switched on. It leads ahead along z from its object, or from there along the level's
/// route.
/// </summary>
public sealed partial class RampCreator : Component, ICreatable, IDeferredMeshBuilder, IBakeable, ISteady
{
    /// <summary>Has <see cref="Ramps.RampData"/> on it. None stands for the one of the whole game.</summary>
    public Template? RampDataPrefab;

    /// <summary>Bends to the sides with the level's route. The object can't be turned then.</summary>
    public bool ShouldFollowLevelPath;

    /// <summary>Looks for the beginning on the route at its own height, too: for routes that cross themselves.</summary>
    public bool FollowPathYPosition;

    public RampParameters RampParams = new();
    public TiltParameters TiltParams = new();
    public BorderParameters BorderParams = new();
    public RampEndParameters RampEndParams = new();
    public SupportBeams SupportBeamParams = new();
    public UnderStructureParameters UnderStructureParams = new();
    public LOD_Parameters LODParameters = new();

    private readonly BuiltParts _built = new();
    private RampPlan? _plan;

    public bool IsCreated { get; set; }

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt => IsCreated;

    public RampData? RampData => RampDataPrefab?.Model.GetInChildren<RampData>(includeInactive: true) ?? GameData.Instance?.RampData;

    /// <summary>In metres: how large it is taken for when it comes to hiding it.</summary>
    public float RampSize => RampParams.RampType == RampType.Circle
        ? 2f * RampParams.CircleData.Radius
        : MathF.Max(RampParams.Height, RampParams.Length);

    private bool FollowsPath => ShouldFollowLevelPath || TiltParams.ShouldTiltRamp;

    private RampPlan Plan => _plan ??= CreatePlan(new SoundValues(this));

    /// <summary>The place on the deck, from its start at 0 to its end at 1.</summary>
    public Vector3 GetPoint(float x01) => Transform.ToWorldPoint(Plan.Shape.GetPoint(x01));

    /// <summary>The drawn height, from 0 at the lowest to 1 at the highest place.</summary>
    public float GetValue01(float x01) => Plan.Shape.GetValue01(x01);

    /// <summary>So many places along the middle of the deck, at least two, by the present numbers.</summary>
    public Vector3[] GetCenterline(int count)
    {
        _plan = null;
        int last = Math.Max(1, count - 1);
        return [.. Enumerable.Range(0, last + 1).Select(i => GetPoint(i / (float)last))];
    }

    public void Build() => CreateRamp();

    public void Bake() => CreateRamp(shouldRaycastLegs: true);

    public void OnBake()
    {
    }

    protected override void OnEnabled()
    {
        IsCreated = false;
        if (MeshBuildQueue.IsBuilding) MeshBuildQueue.Enqueue(this);
        else StartRoutine(BuildSoon());
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    protected override void OnDestroyed()
    {
        _built.Destroy();
        if (LevelController.Instance is { } level) level.OnPlayerBikeSet -= OnPlayerBikeSet;
    }

    /// <summary>Whoever puts it into a running level can still set its numbers, or build it sooner.</summary>
    private IEnumerator BuildSoon()
    {
        yield return null;
        yield return null;
        if (!IsCreated) CreateRamp();
    }
}
