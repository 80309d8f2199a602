/*
 * Shows a bike standing at five chosen places of the same ground, once for each land. Open makes a
 * step for each pair of place and land, and each step calls Show. Show closes the stage before it,
 * grows the ground anew and sets the bike on it, and then turns the camera to the bike. Only one
 * stage is held at a time.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Levels;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Places in each land, as the game's camera shows them. All grow from a few numbers, just as in levels.</summary>
public sealed class LandsExhibit : Exhibit
{
    /// <summary>
    /// Two separate stretches of ground, with z rising within each. Nothing is given between z 70
    /// and 80, and the place " gap" at z 74 lies there.
    /// </summary>
    private static readonly (float Z, float Y)[][] Ground =
    [
        [(-60f, 3f), (-40f, 0f), (-10f, 0f), (0f, 1f), (6f, 3.3f), (14f, 4.4f), (30f, 4.4f), (44f, 10f), (58f, 10.5f), (70f, 10.5f)],
        [(80f, 9.5f), (100f, 9.5f), (120f, 4f), (140f, 4f)],
    ];

    private LandStage? _stage;

    public override string Description => "A climb, a height, a gap and a hollow in each land.";

    public override void Open(Host host)
    {
        foreach ((string place, float z, int seed) in (ReadOnlySpan<(string, float, int)>)
            [("", 1f, 3), (" gap", 74f, 3), (" height", 56f, 3), (" hollow", 124f, 3), (" other", 24f, 8)])
        {
            foreach (LandLook look in LandLooks.All) Step(look.Name + place, () => Show(host, look, z, seed));
        }

        Steps[0].Act();
    }

    private void Show(Host host, LandLook look, float z, int seed)
    {
        _stage?.Close();
        _stage = new LandStage(host.World, look);
        LevelDraft draft = _stage.Grow(Ground, seed);
        // The heights are taken under the two wheels, 1.35 apart. With 1 at the rear and 1.5 at
        // the front, the bike stands at 1.27 and is pitched by about 20 degrees.
        float? rear = draft.HeightAt(z - 0.675f), front = draft.HeightAt(z + 0.675f);
        // If either wheel has no ground, the bike hangs at height 12 with a pitch of 10 instead.
        Vector3 bike = rear is { } low && front is { } high ? new Vector3(0f, (low + high) / 2f + 0.02f, z) : new Vector3(0f, 12f, z);
        float pitch = rear is not null && front is not null ? MathF.Atan2(front.Value - rear.Value, 1.35f) * Rotations.ToDegrees : 10f;
        _stage.Ride(bike, pitch, rear is null ? "back" : "forward", "ember", "man");
        _stage.LookAtBike(bike);
    }
}
