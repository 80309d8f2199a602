/*
 * Turns a plan's scaffolding settings into beams, and hangs chains at the places it is given.
 * Distances to the ground come from rays cast in world space from points in the ramp's own space,
 * and are asked for only when the caller wants the ground measured. Lengths found on another set
 * of parameters can be written back to the ramp's own, which also give the chains their link
 * sizes.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>What the ramp stands on, and how far the ground is.</summary>
public sealed partial class RampCreator
{
    /// <summary>Metres. Over an abyss legs are a metre longer than this.</summary>
    internal const float LongestLeg = 100f;

    /// <summary>Where its stands are, in its own space: for tools.</summary>
    public IReadOnlyList<SupportStandRecord> SupportRecords { get; private set; } = [];

    /// <summary>Where its scaffolding is: for tools.</summary>
    public ScaffoldingRecord ScaffoldingBuilt { get; private set; }

    private void AddScaffolding(RampPlan plan, Messi beams, bool measuresGround, SafeNumbers values)
    {
        // Cleared first, so that every early return below leaves no record of scaffolding from an
        // earlier build.
        ScaffoldingBuilt = default;
        SupportBeams supports = plan.Supports;
        if (!supports.CreatSupportBeams || supports.Type != SupportBeams.SupportBeamType.ConstructionScaffolding) return;
        if (plan.FollowsPath)
        {
            D.LogError("Curved construction scaffolding not supported!", this);
            return;
        }

        // Written as what must hold, so that NaN is turned away too: each comparison with it is
        // false. Divisions of exactly 0.1 pass, as do shares of 0 and 1.
        bool canStand = supports is { ScaffoldingVerticalDivision: >= 0.1f, ScaffoldingHorizontalDivision: >= 0.1f };
        if (!canStand || supports.ScaffoldingDiagonalPercentage01 is not (>= 0f and <= 1f))
        {
            D.LogError("Ei-järkeviä arvoja SupportBeamParamsissa!!! Tätä peliä pelataan myös koiralaitteilla!", this);
            return;
        }

        var scaffolding = new RampScaffolding(plan);
        if (measuresGround) scaffolding.MeasureGround(MeasureLeg);
        ScaffoldingBuilt = scaffolding.AddTo(beams, RandomSource.Shared, values);
    }

    /// <summary>Metres from a place in the ramp's own space to the ground, in whole centimetres. Ramps are no ground.</summary>
    private float MeasureLeg(Vector3 from, Vector3 way)
    {
        var hits = new RayHit[32];
        Vector3 direction = Transform.ToWorldDirection(way);
        int count = World.Physics.RayCastAll(Transform.ToWorldPoint(from), direction, LongestLeg, hits, LayerMask.All);
        // Reads only the entries that the cast filled. Hits on a ramp, this one or another, are
        // passed over, and the first other hit gives the length: 12.346 becomes 12.35.
        foreach (RayHit hit in hits.AsSpan(0, count))
        {
            if (hit.Collider.Object.GetInParents<RampCreator>() is null) return MathF.Round(hit.Distance, 2);
        }

        return LongestLeg;
    }

    private void KeepLegs(SupportBeams measured)
    {
        // A measured length of 0 leaves the ramp's own as it was, while the extra length is taken
        // over even at 0.
        if (measured.VerticalBeamLenght > 0f) SupportBeamParams.VerticalBeamLenght = measured.VerticalBeamLenght;
        SupportBeamParams.ScaffoldingExtraLengthOnBottom = measured.ScaffoldingExtraLengthOnBottom;
    }

    private void HangChains(IReadOnlyList<HangingPlace> places, float length, SafeNumbers values)
    {
        if (places.Count == 0) return;
        // The width follows from the length of a link: 0.2 gives 0.03.
        ChainCreator.ChainParameters links = new ChainCreator.ChainParameters
        {
            ChainThickness = SupportBeamParams.ChainThickness,
            ChainLength = SupportBeamParams.ChainLength,
            ChainWidth = 0.15f * SupportBeamParams.ChainLength,
            Length = length,
            Material = GetSupportBeamMaterial(),
        }.ToSafe(values, places.Count);
        ChainCreator.Hang(Object, places, links, RampData?.SpriteChainPrefab);
    }
}
