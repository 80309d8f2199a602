using System.Collections;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell.LevelBuilding;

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

    private RampPlan Plan => _plan ??= CreatePlan(new SafeNumbers(this));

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

    /// <summary>
    /// With what hides it while it looks small. One that follows the route has turned itself: it would stand as its file says, and is made anew.
    /// So is a loop, whose sides open and close for who rides through it.
    /// </summary>
    bool ISteady.Stays(Component part) => !FollowsPath && RampParams.RampType != RampType.Loop && (part == this || part is LevelOfDetailGroup);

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

    public sealed class Circle
    {
        /// <summary>In metres.</summary>
        public float Radius = 10f;

        /// <summary>The slope at the start, in degrees.</summary>
        public float StartAngle;

        /// <summary>Degrees of the circle that are there.</summary>
        public float InscribedAngle = 150f;

        internal Circle ToSafe(SafeNumbers values) => new()
        {
            Radius = values.Keep(nameof(Radius), Radius, 0.5f, 1000f),
            StartAngle = values.Keep(nameof(StartAngle), StartAngle, -360f, 360f),
            InscribedAngle = values.Keep(nameof(InscribedAngle), InscribedAngle, 1f, 360f),
        };
    }

    /// <summary>Hides large ramps that look small.</summary>
    public sealed class LOD_Parameters
    {
        public const float culledPercentageDefaultValue = 0.1f;

        public bool ShouldUseLOD = true;
        public bool overwriteDefaultCulledPercentage;

        /// <summary>A share of the picture's height.</summary>
        public float overWrittenCulledPercentage = culledPercentageDefaultValue;

        public float culledPercentage => overwriteDefaultCulledPercentage ? overWrittenCulledPercentage : culledPercentageDefaultValue;
    }

    public sealed class Loop
    {
        /// <summary>In metres.</summary>
        public float Radius = 8f;

        /// <summary>Metres of level way before the loop, and as many behind it.</summary>
        public float ShiftLength = 10f;

        internal Loop ToSafe(SafeNumbers values) => new()
        {
            Radius = values.Keep(nameof(Radius), Radius, 0.5f, 1000f),
            ShiftLength = values.Keep(nameof(ShiftLength), ShiftLength, 0f, 1000f),
        };
    }

    /// <summary>How the way over a ramp is drawn. Content holds the numbers.</summary>
    public enum RampType
    {
        /// <summary>By its heights.</summary>
        Curve = 0,

        /// <summary>An arc that bends up.</summary>
        Circle = 1,

        /// <summary>All the way round, and out beside the way in.</summary>
        Loop = 2,
    }

    /// <summary>Where scaffolding was built, in the ramp's own space: for tools.</summary>
    /// <param name="Bottom">In the middle of its length.</param>
    public readonly record struct ScaffoldingRecord(bool IsBuilt, Vector3 Bottom, Vector3 Top);

    /// <summary>The legs of one stand.</summary>
    public sealed class SingleSupportBeamParameters
    {
        /// <summary>In metres.</summary>
        public float Length = 20f;

        /// <summary>Degrees by which they lean along the ramp.</summary>
        public float Angle;

        /// <summary>They begin above the deck instead of below it.</summary>
        public bool CreateSupportAbove;
    }

    /// <summary>Where a stand was built, in the ramp's own space: for tools.</summary>
    /// <param name="X01">From 0, the start of the ramp, to 1.</param>
    /// <param name="Center">The middle of its beam under the deck.</param>
    /// <param name="Outward">To its right leg. All directions have a length of 1.</param>
    /// <param name="ZeroDown">The way its legs go at an angle of 0.</param>
    /// <param name="Axis">What they turn about.</param>
    public readonly record struct SupportStandRecord(int Index, float X01, Vector3 Center, Vector3 Outward, Vector3 ZeroDown, Vector3 Axis);

    /// <summary>A lattice under the deck. Lengths in metres.</summary>
    public sealed class UnderStructureParameters
    {
        public bool CreateUnderStructure;
        public float Height = 1.5f;
        public float BeamWidth = 0.2f;

        /// <summary>The slope of its diagonals, in degrees.</summary>
        public float TargetBeamAngle = 60f;

        public RampData.SupportStandMaterial Material = RampData.SupportStandMaterial.OverrideMaterial;

        internal UnderStructureParameters ToSafe(SafeNumbers values)
        {
            var safe = (UnderStructureParameters)MemberwiseClone();
            safe.Height = values.Keep(nameof(UnderStructureParams) + nameof(Height), Height, 0.1f, 100f);
            safe.BeamWidth = values.Keep(nameof(UnderStructureParams) + nameof(BeamWidth), BeamWidth, 0.01f, 10f);
            return safe;
        }
    }
}
