using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Water over all low land around a track. Under each gap of the track it is as high as that gap's own, and between them it evens out.</summary>
internal sealed class FloodWater
{
    private const float Step = 6f;
    private const float FarStep = 15f;

    /// <summary>So many metres beyond the edges of a gap its height reaches, and half of it is left so much farther.</summary>
    private const float GapMargin = 5f;

    private const float Reach = 24f;

    /// <summary>The track usually lies so many metres above it.</summary>
    private const float TrackMargin = 0.7f;

    /// <summary>Nowhere is it less than so many. Water may rise so much with each metre beyond the brink.</summary>
    private const float Freeboard = 0.45f, Brink = 14f, ShoreSlope = 0.1f;

    private readonly LandView _view;
    private readonly ILandFloor _floor;

    /// <summary>How much higher the water of each gap is than it would be there without.</summary>
    private readonly (Vector2 Place, float Half, float Lift)[] _gaps;

    public FloodWater(LandView view, ILandFloor floor)
    {
        (_view, _floor) = (view, floor);
        _gaps =
        [
            .. view.Pits.Where(static pit => pit.HasWater).Select(pit =>
            {
                float middle = (pit.From + pit.To) * 0.5f;
                Vector3 place = floor.GetFrame(middle)?.Origin ?? new Vector3(0f, 0f, middle);
                return (new Vector2(place.X, place.Z), (pit.To - pit.From) * 0.5f + GapMargin, pit.Floor - GetUsual(place.X, place.Z));
            }),
        ];
    }

    private float Below => MathF.Max(TrackMargin, _view.Flood);

    public float HeightAt(float x, float z)
    {
        (float sum, float weights) = (0f, 1f);
        foreach ((Vector2 place, float half, float lift) in _gaps)
        {
            float away = MathF.Max(0.01f, (Vector2.Distance(place, new Vector2(x, z)) - half) / Reach);
            float weight = 1f / (away * away);
            sum += weight * lift;
            weights += weight;
        }

        float raised = sum / weights, height = GetUsual(x, z) + raised;
        if (raised <= Below - Freeboard) return height;

        // Where the track leads down from a gap, the water of that gap would cover it.
        float shore = MathF.Max(0f, _floor.DistanceTo(x, z) - Brink) * ShoreSlope;
        return MathF.Min(height, _floor.TrackAt(x, z) - Freeboard + shore);
    }

    /// <summary>Land that nobody sees. Near the track it stays, for things to sink to.</summary>
    public bool Hides(Vector3 place)
    {
        const float deep = 1f, near = 14f;
        return HeightAt(place.X, place.Z) > place.Y + deep && _floor.DistanceTo(place.X, place.Z) > near;
    }

    /// <summary>Between the track and the far row.</summary>
    public LandShape Shape()
    {
        LandShape water = Landforms.Hills(_floor.Across, _floor.Along, Step, HeightAt, Paint);
        water.Remove(place => _floor.IsHidden(place.X, place.Z) || _floor.HeightAt(place.X, place.Z) > place.Y + 1.2f);
        return water;
    }

    /// <summary>Slivers of light on the water behind the track, longer the farther away they are.</summary>
    /// <param name="count">In 100 metres of the track.</param>
    public LandShape ShapeGlints(float count)
    {
        const float above = 0.06f, deep = 0.5f;
        var random = new RandomSource(_view.Seed);
        var glints = new LandShape();
        foreach ((float x, float z) in _floor.Scatter(new LandCrop { Count = count, Away = new Vector2(5f, 80f) }, random, _floor.Along.From, _floor.Along.To))
        {
            float height = HeightAt(x, z);
            if (_floor.HeightAt(x, z) > height - deep) continue;
            float far = 1f + _floor.DistanceTo(x, z) * 0.04f;
            Vector3 middle = new(x, height + above, z), side = new Vector3(0f, 0f, random.Between(0.3f, 1.2f) * far).TurnAboutUp(_floor.HeadingAt(x, z));
            Vector3 across = new Vector3(0.06f * far, 0f, 0f).TurnAboutUp(_floor.HeadingAt(x, z));
            glints.Skin([[middle - side, middle - side], [middle + across, middle - across], [middle + side, middle + side]], isClosed: false, static (_, _, _) => "water_light");
        }

        return glints;
    }

    /// <summary>Around what stands in the far row.</summary>
    public LandShape ShapeFar(float end) => Landforms.Hills((end, LandView.Back + Step), _floor.Far, FarStep, FarHeightAt, Paint).Move(_floor.LayFar);

    /// <summary>The same by a place that was planned in the far row.</summary>
    public float FarHeightAt(float x, float z)
    {
        Vector3 place = _floor.LayFar(new Vector3(x, 0f, z));
        return HeightAt(place.X, place.Z);
    }

    /// <summary>Clear water is brighter over shallows; dark water only has its glints.</summary>
    private string Paint(Vector3 place) => _view.Glints == 0f && Landforms.Wave(place.X * 0.4f, place.Z, 9f, 2f) > 0.26f ? "water_light" : "water";

    private float GetUsual(float x, float z) => _floor.LevelAt(x, z) - Below;
}
