/*
 * Fills a yard with pieces that a MeshExtender makes longer, wider or higher, or bends along a
 * line. Each step replaces the yard of the step before and lays new ground, then adds its pieces
 * through Extend for models or AddBlock for plain boxes. Without a line a piece gets only the
 * extender; with one, Bend adds the line first and turns on the spline settings. Both ways end in
 * Add, which applies the caller's settings before the extender joins the piece. Open runs the
 * first step at once.
 */
using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Terrain.Presets;
using Korvalo.Showroom.Lands;
using Axis = Korvalo.Game.Roads.Extending.MeshExtender.Axis;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What levels make of short pieces: as long as wanted, up steps, round bends and over the ground.</summary>
public sealed class ExtendedExhibit : Exhibit
{
    private Host _host = null!;
    private Yard? _yard;

    public override string Description => "Walls, pipes, rails, rocks and walkways that levels make of one short piece, with a bike on one.";

    public override void Open(Host host)
    {
        _host = host;
        Step("pieces", ShowPieces);
        Step("bends", ShowBends);
        Step("ride", ShowRide);
        Steps[0].Act();
    }

    private void ShowPieces()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(22f, 10f, -7f), new Vector3(-1f, 0.8f, 8f), 36f);
        _yard.AddGround(Vector3.Zero, MeshGeneratorPresets.Type.Grass);
        for (int i = 0; i < 3; i++)
        {
            // The three walls are 4, 10 and 16 long and stand side by side at x = 9, 6.6 and 4.2.
            float length = 4f + 6f * i;
            Extend("wall", new Vector3(9f - 2.4f * i, 0f, 2f), run =>
            {
                KeepPillars(run);
                run.zSize = length;
            });
        }

        Extend("pipe", new Vector3(1.5f, 0f, 1.5f), static run => run.zSize = 16f);
        Add(AddBlock(new Vector3(2.6f, 4f, 0.5f), "cliff", new Vector3(-2.5f, -1.8f, 1.5f)), static run =>
        {
            (run.zSize, run.zAxis.stepMode, run.zAxis.stepDistance) = (8f, MeshExtender.StepMode.Custom, 0.22f);
        }, new MeshExtender());
        Extend("container", new Vector3(-7f, 0f, 3f), static run =>
        {
            (run.extendX, run.extendY, run.xSize, run.ySize, run.zSize) = (true, true, 5f, 7.8f, 12.12f);
            // Turns the growth in width towards negative x. The other way, 5 from x = -7 would
            // reach -2 and run into the cliff block around x = -2.5.
            run.xAxis.direction = MeshExtender.Direction.Negative;
        });
    }

    private void ShowBends()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(27f, 15f, -10f), new Vector3(0f, 0f, 9f), 36f);
        _yard.AddGround(Vector3.Zero, MeshGeneratorPresets.Type.Grass);
        // The pieces below stand at the origin, so the knots can be read directly as places in the
        // yard.
        Vector3[] bend = [new(10f, 0f, -6f), new(9f, 0f, 4f), new(12f, 0f, 12f), new(6f, 0f, 21f), new(-4f, 0f, 21f), new(-10f, 0f, 30f)];
        Extend("guard_rail", Vector3.Zero, static run => run.spline.subdivision = 8, Draw(TangentMode.AutoSmooth, bend));
        Extend("wall", Vector3.Zero, static run =>
        {
            KeepPillars(run);
            // The wall follows the same knots as the rail, and the offset sets it 3 beside the
            // line, so that the two do not stand in each other.
            run.spline.offset = -3f;
        }, Draw(TangentMode.AutoSmooth, bend));
        Vector3[] corners = [new(-4f, 0f, -4f), new(-4f, 0f, 5f), new(2f, 0f, 5f), new(2f, 0f, 11f), new(-10f, 0f, 11f)];
        // Linear tangents keep the corners sharp, and the empty action leaves the extender with
        // what Bend has set.
        Extend("pipe", Vector3.Zero, static _ => { }, Draw(TangentMode.Linear, corners));
        Bend(AddBlock(new Vector3(2f, 3f, 2f), "cliff", Vector3.Zero), static run =>
        {
            (run.noise.enabled, run.noise.displaceX, run.noise.displaceZ, run.noise.bumpHeight, run.noise.bumpSize) = (true, true, true, 0.5f, 2.4f);
        }, Draw(TangentMode.AutoSmooth, new(-9f, 0.8f, -6f), new(-10f, 0.8f, 4f), new(-15f, 0.8f, 11f), new(-26f, 0.8f, 14f)));
    }

    private void ShowRide()
    {
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(13f, 6f, 0f), new Vector3(0f, 4f, 0f), 36f);
        _yard.AddGround(new Vector3(0f, 0f, 40f), MeshGeneratorPresets.Type.Grass);
        // Twelve knots, 12 apart, from z = -20 to 112, with heights that alternate between 3.5 and
        // 4.4, so the walkway rises and falls. It goes on beyond the rider's TrackEnd of 100.
        Vector3[] way = [.. Enumerable.Range(0, 12).Select(static i => new Vector3(0f, 3.5f + i % 2 * 0.9f, i * 12f - 20f))];
        Extend("walkway", Vector3.Zero, static run =>
        {
            (run.spline.subdivision, run.colliderSettings.mode) = (16, MeshExtender.ColliderMode.Exact);
        }, Draw(TangentMode.AutoSmooth, way));
        // Starts at a height of 5, above the highest knots at 4.4, so the bike does not begin
        // inside the walkway.
        _yard.AddBike(new Vector3(0f, 5f, -6f), new YardRider { TrackEnd = 100f }, followsHeight: true);
    }

    /// <summary>A wall has one at each end.</summary>
    private static void KeepPillars(MeshExtender run)
    {
        // Sets apart the first and last 0.5 of the wall as sections of their own, so that the
        // pillars stay at the ends and are not repeated or stretched with the middle.
        run.zAxis.sectionMode = MeshExtender.SectionMode.ByDistance;
        run.zAxis.startSectionLength = run.zAxis.endSectionLength = 0.5f;
    }

    private SceneObject AddBlock(Vector3 size, string paint, Vector3 place) => _yard!.AddShape("block", place, Shapes.Box(size), paint);

    private void Extend(string model, Vector3 place, Action<MeshExtender> set, SplineContainer? line = null)
    {
        SceneObject piece = _yard!.Instantiate(model, place);
        if (line is not null) Bend(piece, set, line);
        else Add(piece, set, new MeshExtender());
    }

    private static void Bend(SceneObject piece, Action<MeshExtender> set, SplineContainer line)
    {
        // The line goes on first, so it is already there when the extender joins the piece.
        piece.Components.Add(line);
        // Braces without "new" change the spline settings that the extender already has, and the
        // rest keep their defaults. The caller's settings are applied later, in Add, and so can
        // override these.
        Add(piece, set, new MeshExtender { spline = { enabled = true, axis = Axis.Z } });
    }

    private static void Add(SceneObject piece, Action<MeshExtender> set, MeshExtender run)
    {
        set(run);
        // Comes after the settings, as nothing here tells the extender of a later change.
        piece.Components.Add(run);
    }

    /// <summary>
    /// Makes a new container on each call, so one array of knots can serve two pieces, each with a
    /// line of its own.
    /// </summary>
    private static SplineContainer Draw(TangentMode mode, params Vector3[] knots)
    {
        var line = new SplineContainer();
        foreach (Vector3 knot in knots) line.Spline!.Add(new Knot(knot), mode);
        return line;
    }
}
