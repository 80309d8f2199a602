/*
 * Builds stands out of beams, drums or chains whenever BuildParts runs. The numbers are first
 * brought into range, then a StandFrame made from the transform and the common numbers goes into a
 * StandShape, which gathers the parts that the chosen type asks for. Beams to a connected stand
 * join the same shape, and only then do its beams become visible and its solid ones get colliders.
 * Drums and chains take ways of their own, through ShowDrum and HangChains.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Stands;

/// <summary>
/// Stands that carry a road, a deck or nothing at all: one, or a row of them ahead along z. They hang down from their object, which lies on
/// top of the first one.
/// </summary>
public sealed partial class SupportStandCreator : SceneryBuilder, ISteady
{
    /// <summary>On all stands together: more would take long to build.</summary>
    private const float MostBraces = 1500f;

    /// <summary>Their lengths are never measured: they may well end below the ground.</summary>
    public UniversalParameters Params = new();

    /// <summary>Another one that beams lead to.</summary>
    public SupportStandCreator? ConnectedStand;

    /// <summary>Takes the place of the links of chains.</summary>
    public Template? SpriteChainPrefab;

    /// <summary>
    /// Decides which one of the parameter sets below is read; the others are left alone, and so are
    /// their numbers. SingleStand and Chain need no more than Params.
    /// </summary>
    public SupportStandType Type = SupportStandType.AStand;
    public AStandParameters AStand = new();
    public StraightSteelStructureParameters StraightSteelStructure = new();
    public CylinderParameters Cylinder = new();
    public ConstructionScaffoldingParameters ConstructionScaffolding = new();

    protected override void BuildParts(SafeNumbers values)
    {
        // Works on a copy within range, so Params keeps what was entered. Everything below that
        // measures must use this copy, or the parts wouldn't fit each other.
        UniversalParameters size = Params.ToSafe(values);
        var frame = new StandFrame(Transform, size);
        var shape = new StandShape(frame);
        // Spreads the allowed braces over the length of all stands and the gaps between them. A
        // hundred stands of 20 m, 8 m apart, give 100 * 28 / 1500, or about 1.87 m from brace to
        // brace; three of them give 0.056 m, and the floor of 0.2 m below takes over.
        float leastSpacing = frame.Count * (size.Length + size.DistanceBetweenStands) / MostBraces;
        // None has no case here, yet the steps after the switch still run, so such a stand can
        // consist of nothing but the beams that lead to another.
        switch (Type)
        {
            case SupportStandType.AStand:
                shape.AddForks(AStand.ToSafe(values, MathF.Max(0.2f, leastSpacing)));
                break;
            case SupportStandType.Cylinder:
                CylinderParameters look = Cylinder.ToSafe(values);
                foreach (Drum drum in shape.AddDrums(look)) ShowDrum(drum, GetMaterial(look.Material, look.OverridedMaterial));
                break;
            case SupportStandType.ConstructionScaffolding:
                shape.AddScaffolding(ConstructionScaffolding.ToSafe(values), CreateRandom());
                break;
            case SupportStandType.StraightSteelStructure:
                // Trusses get a floor four times as wide as that of forks: about 7.47 m for the
                // row that has 1.87 m there. This keeps a truss, which needs more braces for each
                // metre, within the same budget.
                shape.AddTrusses(StraightSteelStructure.ToSafe(values, MathF.Max(0.2f, 4f * leastSpacing)));
                break;
            case SupportStandType.SingleStand:
                shape.AddSingles();
                break;
            case SupportStandType.Chain:
                shape.AddChains();
                // Needs the places that AddChains has just put into the shape.
                HangChains(shape.Chains, size, values);
                break;
        }

        // Has to come before Show, which turns the beams gathered so far into what is seen.
        Connect(shape);
        Show(shape.Beams, "SupportStands", GetMaterial(size.Material, size.OverridedMaterial));
        foreach (BoxSegment beam in shape.Solid) beam.AddCollider(Object);
    }

    /// <summary>
    /// An override without a material of its own falls back to MetalRusty, which is also what a
    /// drum with untouched parameters gets. The result is null while there is no game data to ask.
    /// </summary>
    private static Material? GetMaterial(RampData.SupportStandMaterial type, Material? own)
    {
        if (type == RampData.SupportStandMaterial.OverrideMaterial)
        {
            if (own is not null) return own;
            type = RampData.SupportStandMaterial.MetalRusty;
        }

        return GameData.Instance?.RampData?.GetSupportStandMaterial(type);
    }

    private void Connect(StandShape shape)
    {
        // A stand linked to itself would have beams without any length to span, so it counts as
        // not linked.
        if (!ConnectedStand.IsAlive() || ConnectedStand == this) return;
        if (Type == SupportStandType.StraightSteelStructure || ConnectedStand.Type == SupportStandType.StraightSteelStructure)
        {
            D.LogError("ERROR! STAND TYPE CONNECTION COMING SOON (or not)", this);
            return;
        }

        // What is wrong with the other one's numbers it reports itself.
        shape.Connect(new StandFrame(ConnectedStand.Transform, ConnectedStand.Params.ToSafe(new SafeNumbers(ConnectedStand))));
    }

    /// <summary>
    /// The collider takes its mesh from the renderer that Show has made, so the drum must be shown
    /// first. The flag can be read from Params directly, since ToSafe leaves it as it is.
    /// </summary>
    private void ShowDrum(Drum drum, Material? material)
    {
        var messi = new Messi();
        drum.AddTo(messi);
        SceneObject shown = Show(messi, "Cylinder", material)!;
        if (Params.AddCollider) shown.Components.Add(new MeshCollider { Mesh = shown.Get<MeshRenderer>()!.Mesh, IsConvex = true });
    }

    private void HangChains(List<Vector3> places, UniversalParameters size, SafeNumbers values)
    {
        // Supplies the least length and width of a link. Thick wire makes links grow with it, so
        // that their holes don't close: wire of 0.4 m asks for links at least 2 m long and 0.4 m
        // wide.
        var usual = new ChainCreator.ChainParameters();
        ChainCreator.ChainParameters links = new ChainCreator.ChainParameters
        {
            ChainThickness = size.BeamWidth,
            ChainLength = MathF.Max(usual.ChainLength, 5f * size.BeamWidth),
            ChainWidth = MathF.Max(usual.ChainWidth, size.BeamWidth),
            Length = size.Length,
            Material = GetMaterial(size.Material, size.OverridedMaterial),
        }.ToSafe(values, Math.Max(1, places.Count));
        // World directions turned into those of this object, since the chains hang below it. They
        // thus fall plumb even where the stand itself is tilted. The places get the same treatment
        // in the next step.
        Vector3 down = Transform.ToLocalDirection(-Vector3.UnitY), forward = Transform.ToLocalDirection(Vector3.UnitZ);
        ChainCreator.Hang(Object, places.Select(place => new HangingPlace(Transform.ToLocalPoint(place), down, forward)), links, SpriteChainPrefab);
    }

    /// <summary>Legs that spread ahead and back. Angles in degrees.</summary>
    public sealed class AStandParameters
    {
        /// <summary>Of each leg.</summary>
        public float VerticalBeamAngle = 20f;

        /// <summary>Metres from brace to brace.</summary>
        public float DistanceBetweenHorizontalBeams = 5f;

        /// <summary>Of the braces.</summary>
        public float HorizontalBeamAngle = 15f;

        /// <summary>The same in numbers that can be built.</summary>
        internal AStandParameters ToSafe(SafeNumbers values, float leastSpacing) => new()
        {
            VerticalBeamAngle = values.Keep(nameof(VerticalBeamAngle), VerticalBeamAngle, -60f, 60f),
            DistanceBetweenHorizontalBeams =
                values.Keep(nameof(DistanceBetweenHorizontalBeams), DistanceBetweenHorizontalBeams, leastSpacing, 1000f),
            HorizontalBeamAngle = values.Keep(nameof(HorizontalBeamAngle), HorizontalBeamAngle, -25f, 25f),
        };
    }

    /// <summary>Content holds the numbers.</summary>
    public enum SupportStandType
    {
        None = 0,
        AStand = 1,
        Cylinder = 2,
        ConstructionScaffolding = 3,
        StraightSteelStructure = 4,
        SingleStand = 5,
        Chain = 6,
    }
}
