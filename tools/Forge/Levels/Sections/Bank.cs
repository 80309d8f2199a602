using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A bend whose road leans over until it is nearly a wall. It carries the fast, and whoever gets too slow slides off. It turns to the right,
/// so that one looks at it from within.
/// </summary>
public sealed class Bank : Section
{
    /// <summary>Metres before and behind the bend in which the road leans over.</summary>
    private const float Lean = 10f;

    /// <summary>Metres from the road down to the ground.</summary>
    private const float Depth = 3.2f;

    private const float Width = 3.4f;

    /// <summary>Degrees. Steeper walls would ask for more than a stock bike has.</summary>
    private const float Steepest = 60f;

    private const float AngleStep = 5f;

    /// <summary>Degrees from which on it leads over the way that one came by, and metres that it then climbs at least.</summary>
    private const float Crossing = 200f;

    private const float CrossingClimb = 12f;

    /// <summary>Degrees.</summary>
    [Range(45, 360)]
    public float Angle = 180f;

    /// <summary>Metres.</summary>
    [Range(14, 40)]
    public float Radius = 18f;

    /// <summary>km/h that it asks for: the more, the steeper it is.</summary>
    [Range(20, 75)]
    public float Speed = 50f;

    /// <summary>Metres that it climbs on its way round; more where it leads over itself.</summary>
    [Range(0, 20)]
    public float Climb;

    /// <summary>What its road is made of, such as "materials/ramps/brass.json"; none makes it of what ramps are made of here.</summary>
    public string Material = "";

    public override float NeededSpeed => Speed + 4f;

    public override void Build(LevelDraft draft)
    {
        const float overlap = 0.5f;
        float climb = Angle > Crossing ? MathF.Max(Climb, CrossingClimb) : Climb;
        Vector2 start = draft.Pen.Straight(2f).End;
        draft.Break(Depth);
        draft.Pen.Straight(Lean);
        float bend = draft.TurnWay(Angle, Radius);
        if (climb > 0f) draft.Pen.Rise(bend, climb);
        else draft.Pen.Straight(bend);
        float length = draft.Pen.Straight(Lean).End.X - start.X;
        draft.Break(-Depth);
        draft.Reserve(start.X - 2f, start.X + length + 2f);
        draft.Pen.Straight(Angle > Crossing ? Radius + Crossings.Span - Lean : 4f);

        // Level up to the bend and behind it, as the ground is.
        float from = (Lean + overlap) / (length + 2f * overlap);
        var road = new RampCreator
        {
            ShouldFollowLevelPath = true,
            FollowPathYPosition = true,
            RampParams =
            {
                Length = length + 2f * overlap, Height = climb, Width = Width, Thickness = 0.2f, OverridePresision = true, TriOptimization_MaxLength = 1f,
                CustomCurve = climb > 0f ? new Curve(new CurveKey(0f, 0f), new CurveKey(from, 0f), new CurveKey(1f - from, 1f), new CurveKey(1f, 1f)) : Curve.Linear(),
            },
            TiltParams = { ShouldTiltRamp = true, MaxTiltAngleAutomatic = FindLean(draft.RampData), DistanceToChangeAngle = Lean },
            SupportBeamParams = { VerticalBeamLenght = Depth + 1f },
        };
        draft.AddRamp("Bank", start - new Vector2(overlap, 0f), road);
        if (Material.Length > 0) (road.RampParams.Material, road.RampParams.OverridedMaterial) = (RampData.RampMaterial.OverrideMaterial, draft.Assets.Load<Material>(Material));
    }

    private float FindLean(RampData ramps)
    {
        float lean = AngleStep;
        while (lean < Steepest && ramps.GetRequiredSpeedOnTiltedRamp(lean + AngleStep) * 3.6f <= Speed) lean += AngleStep;
        return lean;
    }
}
