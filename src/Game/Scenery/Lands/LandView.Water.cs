using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Lands;

public sealed partial class LandView
{
    /// <summary>
    /// Metres from the track down to water that covers all low land, as in lagoons and swamps; 0 leaves it dry. It follows the track, and under
    /// each gap it is as high as that gap's own.
    /// </summary>
    public float Flood;

    /// <summary>Slivers of light on that water, in 100 metres of the track.</summary>
    public float Glints;

    /// <summary>Metres that things are in the ground, how far from the shore they keep, and how deep those stand that wade.</summary>
    private const float Roots = 0.3f, Shore = 0.4f, Ford = 2f;

    private void BuildOn(FloodWater water, ILandFloor floor)
    {
        this.BuildLater(water.Shape, sheet => Show(sheet, floor.Along));
        this.BuildLater(() => water.ShapeFar(FarEnd), sheet => Show(sheet, floor.Far));
        if (Glints > 0f) this.BuildLater(() => water.ShapeGlints(Glints), glints => Show(glints, floor.Along));
        if (Far == FarLand.Isles) this.BuildLater(() => ShapeIsles(floor, water), isles => BuildRange(isles, floor));
    }

    private LandShape ShapeIsles(ILandFloor floor, FloodWater water) =>
        Isles.Shape((FarEnd, Back), floor.Far, water.FarHeightAt, FarSize, Seed).Move(floor.LayFar);

    private void Show(LandShape water, (float From, float To) along)
    {
        int count = (int)MathF.Ceiling((along.To - along.From) / PieceLength);
        for (int i = 0; i < count; i++)
        {
            int piece = i;
            this.BuildLater(() => water.ToMesh("water", Colours, 8f, piece, count), mesh => Show(mesh, _paint, Tags.Water).CastsShadows = false);
        }
    }

    /// <summary>The height of what is planted somewhere; none where it can't stand.</summary>
    private static float? StandAt(LandFooting footing, ILandFloor floor, FloodWater? water, float x, float z)
    {
        float ground = floor.HeightAt(x, z) - Roots;
        if (water is null) return ground;
        float level = water.HeightAt(x, z);
        return footing switch
        {
            LandFooting.Afloat => ground < level - Shore ? level : null,
            LandFooting.Wading => MathF.Max(ground, level - Ford),
            _ => ground > level + Shore ? ground : null,
        };
    }
}
