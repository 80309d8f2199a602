using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Generated land around a track. Where the far row begins it is as high as that land.</summary>
/// <param name="plan">Tells what lies where along the track.</param>
internal sealed class GeneratedFloor(ILandFloor plan, GeneratedGround ground) : ILandFloor
{
    /// <summary>In metres: so far behind the end of the land the far row has its own height.</summary>
    private const float Passage = 70f;

    public (float From, float To) Across => plan.Across;

    public (float From, float To) Along => plan.Along;

    public (float From, float To) Far => plan.Far;

    public float LevelAt(float x, float z) => plan.LevelAt(x, z);

    public float FarLevelAt(float x, float z)
    {
        Vector3 edge = plan.LayFar(new Vector3(LandView.Back, 0f, z));
        return float.Lerp(ground.HeightAt(edge.X, edge.Z), plan.FarLevelAt(x, z), Numbers.SmoothStep((LandView.Back - x) / Passage));
    }

    public float HeightAt(float x, float z) => ground.HeightAt(x, z);

    public float TrackAt(float x, float z) => plan.TrackAt(x, z);

    public bool IsInPit(float x, float z) => ground.IsInRiver(x, z);

    public bool IsHidden(float x, float z) => plan.IsHidden(x, z);

    public float DistanceTo(float x, float z) => plan.DistanceTo(x, z);

    public float PlaceOf(float x, float z) => plan.PlaceOf(x, z);

    public float HeadingAt(float x, float z) => plan.HeadingAt(x, z);

    public IEnumerable<(float X, float Z)> Scatter(LandCrop crop, RandomSource random, float from, float to) => plan.Scatter(crop, random, from, to);

    public Vector3 LayFar(Vector3 planned) => plan.LayFar(planned);

    public LandFrame? GetFarFrame(float z) => plan.GetFarFrame(z);

    public LandFrame? GetFrame(float z) => plan.GetFrame(z);

    public bool IsSeen(float x, float z) => plan.IsSeen(x, z);

    public IEnumerable<(Vector3 Before, Vector3 Behind)> FindShores(LandPit pit) => plan.FindShores(pit);
}
