using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lands;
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
        var hills = new TrackShape();
        var rocks = new TrackShape { Seed = 0.9f, Layers = 1f, Back = [(1.5f, 0.3f), (3f, 2.5f), (4f, 12f)], Depth = 13f };
        var drifts = new TrackShape { Seed = 5f, Hem = 0.2f, Back = [(1.6f, 0.1f), (5f, 0.9f), (11f, 3.5f)] };
        var yard = new TrackShape { Half = 4f, Depth = 5f, Rough = 0f, Hem = 0f, Back = [(3f, 0f), (12f, 0f), (40f, 0f)], Step = 1.2f };
        AddSteps(LandLooks.Mountain, hills, MountainLand.BuildBackdrop,
            RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);
        AddSteps(LandLooks.Canyon, rocks, CanyonLand.BuildBackdrop,
            RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.MetalRusty, RampData.SupportStandMaterial.MetalRusty);
        AddSteps(LandLooks.Snow, drifts, SnowLand.BuildBackdrop,
            RampData.RampMaterial.WoodSnowy, RampData.PlankMaterial.WoodSnowy, RampData.BorderMaterial.WoodSnowy, RampData.SupportStandMaterial.WoodSnowy);
        AddSteps(LandLooks.City, yard, BuildCity,
            RampData.RampMaterial.Steel, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Striped, RampData.SupportStandMaterial.Steel);
        Steps[0].Act();
    }

    private void AddSteps(LandLook look, TrackShape ground, Action<LandStage> buildBackdrop, RampData.RampMaterial deck, RampData.PlankMaterial planks,
        RampData.BorderMaterial border, RampData.SupportStandMaterial beams)
    {
        foreach (SampleRamp sample in new SampleRamps(_host.World.Assets, deck, planks, border, beams).All)
            Step($"{look.Name} {sample.Name}", () => Show(look, ground, buildBackdrop, sample));
    }

    /// <summary>With lamps above the ramp: those of the harbour stand elsewhere.</summary>
    private static void BuildCity(LandStage stage)
    {
        CityLand.BuildBackdrop(stage);
        foreach (float z in (ReadOnlySpan<float>)[-3f, 6f, 15f])
            stage.AddLamp(new Vector3(7f, 9f, z), new Vector3(0f, 1f, z + 0.6f), "#FFE4B8", 2.8f, 22f, 42f);
    }

    private void Show(LandLook look, TrackShape ground, Action<LandStage> buildBackdrop, SampleRamp sample)
    {
        _stage?.Close();
        _stage = new LandStage(_host.World, look);
        buildBackdrop(_stage);
        foreach ((float Z, float Y)[] line in sample.Ground) _stage.Add(new Track(line, ground).ToMesh(_stage.Colours));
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
