/*
 * Describes sample ramps made of the materials given to the constructor. All pairs each ramp with
 * its ground and view, and holds its maker as a delegate, so nothing is built until Create is
 * called on a sample. The makers fill in only what sets their ramp apart and hand it to the
 * private Create, which adds the template, the materials and the border. CreateHung goes further
 * and puts the finished deck into a larger object with a gantry and chains.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using static Korvalo.Game.Scenery.Ramps.RampCreator;

namespace Korvalo.Showroom.Lands;

/// <summary>One ramp of each kind, of what a land has.</summary>
internal sealed class SampleRamps(AssetStore assets, RampData.RampMaterial deck, RampData.PlankMaterial planks, RampData.BorderMaterial border,
    RampData.SupportStandMaterial beams)
{
    /// <summary>
    /// Goes from 0 at the foot to 1 at the lip. The tangent of 1.7 there keeps the ramp climbing at
    /// its very end, so that it throws the bike upwards.
    /// </summary>
    private static readonly Curve Rise = new(new CurveKey(0f, 0f), new CurveKey(1f, 1f, 1.7f, 1.7f));
    /// <summary>
    /// Up to 1 halfway and back to 0, so a ramp with this curve ends at the height where it began.
    /// </summary>
    private static readonly Curve Arch = new(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));

    private readonly Template _data = assets.Load<Template>("templates/ramps.json");

    /// <summary>
    /// Each reading makes new records, and each call of a sample's Create makes a new object.
    /// BikeAt is a share of the ramp, so it needs no change when a length does, but Sight is in
    /// metres and does.
    /// </summary>
    public SampleRamp[] All =>
    [
        new("planks", CreatePlanks, 0.5f, new Vector3(0f, 1.3f, 3f), 11.2f),
        new("kicker", CreateKicker, 0.45f, new Vector3(0f, 1.5f, 3f), 11.2f),
        new("loop", CreateLoop, 0.3f, new Vector3(0f, 4f, 0f), 22f),
        new("tilt", CreateTilt, 0.4f, new Vector3(0f, 1.6f, 9f), 16f),
        new("chains", CreateHung, 0.35f, new Vector3(0f, 2.6f, 4.5f), 14f),
        new("truss", CreateTruss, 0.4f, new Vector3(0f, 0.2f, 8f), 17f)
        {
            Ground = [[(-40f, 0.3f), (-12f, 0f), (0.6f, 0f)], [(15.4f, 0f), (24f, 0f), (60f, 0.4f)]],
        },
        new("scaffolding", CreateScaffolding, 0.55f, new Vector3(0f, 3f, 8f), 19f),
    ];

    /// <summary>
    /// Expects the template's model to carry a RampData; without one, the first use of the result
    /// in CreateHung fails.
    /// </summary>
    private RampData Data => _data.Model.Get<RampData>()!;

    /// <summary>
    /// A plank and its gap take 0.37 m together, so the 6.5 m have room for about 17 planks.
    /// </summary>
    private SceneObject CreatePlanks() => Create(new RampCreator
    {
        RampParams =
        {
            Length = 6.5f, Height = 1.7f, CustomCurve = Rise, Width = 2f, Thickness = 0.08f,
            UsePlanks = true, PlankMaterial = planks, PlankWidth = 0.34f, PlankGap = 0.03f, PlankMaxPositionOffset_ = 0.04f,
            PlankMaxLengthOffset_ = 0.05f,
        },
        SupportBeamParams = { NumberOfOfStands = 3, VerticalBeamLenght = 1.7f, SupportBeamOutsideAmount = -0.2f, BeamWidth = 0.12f },
    });

    /// <summary>
    /// The circle's radius and angle give the shape here, so Length, Height and a curve are left
    /// unset.
    /// </summary>
    private SceneObject CreateKicker() => Create(new RampCreator
    {
        RampParams = { RampType = RampType.Circle, CircleData = { Radius = 8f, InscribedAngle = 42f }, Thickness = 0.12f },
        SupportBeamParams =
        {
            Type = SupportBeams.SupportBeamType.AFork, NumberOfOfStands = 3, VerticalBeamLenght = 2.2f, VerticalBeamAngle = 12f,
            BeamWidth = 0.1f, SupportBeamOutsideAmount = 0.2f, DistanceBetweenHorizontalBeams = 0.9f,
        },
    });

    /// <summary>
    /// A radius of 4.5 m makes the loop about 9 m high, which is why its sample is seen from 22 m
    /// away and at a height of 4 m.
    /// </summary>
    private SceneObject CreateLoop() => Create(new RampCreator
    {
        RampParams = { RampType = RampType.Loop, LoopData = { Radius = 4.5f, ShiftLength = 7f }, Width = 1.8f, Thickness = 0.1f },
        SupportBeamParams = { CreatSupportBeams = false },
    });

    /// <summary>
    /// The same arch drives height and tilt, so the deck leans furthest, by 40 degrees, where it is
    /// highest: halfway, at z = 9, where the sample's Sight is.
    /// </summary>
    private SceneObject CreateTilt() => Create(new RampCreator
    {
        RampParams = { Length = 18f, Height = 2.4f, CustomCurve = Arch, Thickness = 0.12f },
        TiltParams = { ShouldTiltRamp = true, Type = TiltParameters.TiltType.Curve, TiltCurve = Arch, MaxTiltAngleCurve = -40f },
        SupportBeamParams = { NumberOfOfStands = 6, VerticalBeamLenght = 3f, SupportBeamOutsideAmount = 0.1f, BeamWidth = 0.12f },
    });

    /// <summary>
    /// The sample's ground is open from z = 0.6 to 15.4, so this 16 m deck rests 0.6 m on either
    /// bank. Change the length and the ground together. The understructure gets its material here
    /// because Create doesn't set it.
    /// </summary>
    private SceneObject CreateTruss() => Create(new RampCreator
    {
        RampParams =
        {
            Length = 16f, Height = 0.8f, CustomCurve = Arch, Thickness = 0.12f, OverridePresision = true, TriOptimization_MaxLength = 0.8f,
        },
        SupportBeamParams = { CreatSupportBeams = false },
        UnderStructureParams = { CreateUnderStructure = true, Height = 1.3f, BeamWidth = 0.14f, Material = beams },
    });

    /// <summary>
    /// Scaffolding has its own divisions and pole widths, in place of the stand count and beam
    /// width that other supports use.
    /// </summary>
    private SceneObject CreateScaffolding() => Create(new RampCreator
    {
        RampParams = { Length = 16f, Height = 5.5f, CustomCurve = Rise, Thickness = 0.12f },
        SupportBeamParams =
        {
            Type = SupportBeams.SupportBeamType.ConstructionScaffolding, ScaffoldingTrimAboveStructure = true,
            ScaffoldingExtraLengthOnBottom = 0f, ScaffoldingHorizontalDivision = 2f, ScaffoldingVerticalDivision = 1.8f,
            ScalloldingBasePoleWidth = 0.1f, ScaffoldingCornerBrickWidth = 0.16f,
        },
    });

    /// <summary>A deck on four chains below a gantry.</summary>
    private SceneObject CreateHung()
    {
        const float deckHeight = 1.3f, gantryHeight = 5.6f, aside = 1.02f;
        // This local hides the constructor's deck material, which still reaches the ramp through
        // Create.
        SceneObject deck = Create(new RampCreator
        {
            RampParams = { Length = 9f, Height = 0.9f, CustomCurve = Curve.Linear(), Thickness = 0.12f },
            SupportBeamParams = { CreatSupportBeams = false },
        });
        // Replaces the small lift that Create gave the object, so the deck starts at exactly 1.3
        // m.
        deck.Transform.LocalPosition = new Vector3(0f, deckHeight, 0f);

        var whole = new SceneObject("hung ramp") { Children = { deck } };
        Material? paint = Data.GetSupportStandMaterial(beams);
        var gantry = new Messi { Material = paint };
        // Both frames stand 1.2 m in from an end of the 9 m deck.
        foreach (float z in (ReadOnlySpan<float>)[1.2f, 7.8f])
        {
            Add(new Vector3(-1.9f, 0f, z), new Vector3(-1.9f, gantryHeight, z));
            Add(new Vector3(1.9f, 0f, z), new Vector3(1.9f, gantryHeight, z));
            Add(new Vector3(-2.1f, gantryHeight, z), new Vector3(2.1f, gantryHeight, z));
            foreach (float x in (ReadOnlySpan<float>)[-aside, aside])
            {
                // The deck climbs 0.9 m over 9 m, hence z * 0.1. The chain at z = 1.2 is 4.08 m
                // long and the one at 7.8 is 3.42 m, so both end 0.1 m above the deck's line.
                var links = new ChainCreator.ChainParameters
                {
                    ChainLength = 0.26f, ChainThickness = 0.035f, ChainWidth = 0.045f, Material = paint,
                    Length = gantryHeight - deckHeight - z * 0.1f - 0.1f,
                };
                whole.Children.Add(new SceneObject("chain")
                {
                    Components = { new ChainCreator { ChainParams = links } },
                    Transform = { LocalPosition = new Vector3(x, gantryHeight, z) },
                });
            }
        }

        // Comes after the loop, when the posts and crossbars of both frames have been gathered, so
        // that they become one mesh.
        gantry.CreateMesh(whole, "gantry", smooth: true);
        return whole;

        // UnitZ is square to the posts and to the crossbars alike; a bar along z would need
        // another direction.
        void Add(Vector3 from, Vector3 to) => new BoxSegment(from, to, Vector3.UnitZ, 0.18f) { DrawEnds = true, WrapsTexture = true }.AddTo(gantry);
    }

    /// <summary>
    /// Overwrites the materials of deck, border and supports, so a maker that sets these itself
    /// would lose its choice.
    /// </summary>
    private SceneObject Create(RampCreator ramp)
    {
        ramp.RampDataPrefab = _data;
        ramp.RampParams.Material = deck;
        (ramp.BorderParams.Width, ramp.BorderParams.StepHeight, ramp.BorderParams.Material) = (0.18f, 0.06f, border);
        ramp.SupportBeamParams.Material = beams;

        // A deck that lies level with the ground would flicker.
        return new SceneObject("ramp") { Components = { ramp }, Transform = { LocalPosition = new Vector3(0f, 0.03f, 0f) } };
    }
}
