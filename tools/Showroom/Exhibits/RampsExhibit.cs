using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Levels.Lands;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Each kind of ramp in each land, with a bike on it. All are built from a few numbers.</summary>
public sealed class RampsExhibit : Exhibit
{
    private const float WheelBase = 1.35f;

    private Host _host = null!;
    private LandStage? _stage;

    public override string Description => "Each kind of ramp in each of the four lands.";

    public override void Open(Host host)
    {
        _host = host;
        foreach (LandLook look in LandLooks.All)
        {
            RampLook made = Land.Of(look.Theme).Ramps;
            foreach (SampleRamp sample in new SampleRamps(host.World.Assets, made.Deck, made.Planks, made.Border, made.Beams).All)
                Step($"{look.Name} {sample.Name}", () => Show(look, sample));
        }

        Steps[0].Act();
    }

    private void Show(LandLook look, SampleRamp sample)
    {
        _stage?.Close();
        _stage = new LandStage(_host.World, look);
        _stage.Grow(sample.Ground);
        RampCreator ramp = _stage.Add(sample.Create()).GetInChildren<RampCreator>()!;
        ramp.CreateRamp();
        PutBike(_stage, ramp, sample.BikeAt);
        _stage.LookAtBike(sample.Sight, sample.Away, up: 1.2f + sample.Away * 0.06f, ahead: 0f, high: 0f);
    }

    /// <summary>Both wheels touch the deck, however steep it is.</summary>
    private static void PutBike(LandStage stage, RampCreator ramp, float rearAt)
    {
        Vector3 rear = ramp.GetPoint(rearAt);
        float frontAt = rearAt;
        while (Vector3.Distance(rear, ramp.GetPoint(frontAt)) < WheelBase && frontAt < 1f) frontAt += 0.001f;
        Vector3 way = ramp.GetPoint(frontAt) - rear;
        float pitch = MathF.Atan2(way.Y, way.Z) * Rotations.ToDegrees;

        // Bikes keep to their plane, also where a loop drifts to the side.
        stage.Ride((rear + way / 2f) with { X = 0f } + new Vector3(0f, 0.02f, 0f), pitch, "stand", "ember", "man");
    }
}
