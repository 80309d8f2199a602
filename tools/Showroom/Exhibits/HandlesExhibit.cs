/*
 * Shows one ramp at a time in a yard, lets the mouse reshape it, and prints its present numbers as
 * text for a level's file. Show builds yard, ramp and hands anew and stores them in fields; Drag
 * and the panel's Write read those fields when they are called, so they follow whichever ramp
 * stands there. A shape must therefore have been shown before either of them runs, which Open sees
 * to by performing the first step itself.
 */
using System.Numerics;
using ImGuiNET;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Ramps that the mouse reshapes. Their numbers are shown for the level's file.</summary>
public sealed class HandlesExhibit : Exhibit
{
    private Host _host = null!;
    private Yard? _yard;
    private RampHands _hands = null!;
    private RampCreator _ramp = null!;

    public override string Description => "Ramps to reshape with the mouse, until their numbers fit a level.";

    public override void Open(Host host)
    {
        _host = host;
        Step("curve", () => Show(new RampCreator.RampParameters
        {
            Length = 16f, Height = 3f, CustomCurve = new Curve(new CurveKey(0f, 0f), new CurveKey(0.4f, 0.3f, 1f, 1f), new CurveKey(1f, 1f, 0.4f, 0.4f)),
        }));
        Step("drag", Drag);
        Step("circle", () => Show(new RampCreator.RampParameters { RampType = RampCreator.RampType.Circle, CircleData = { Radius = 7f, InscribedAngle = 70f } }));
        Step("loop", () => Show(new RampCreator.RampParameters { RampType = RampCreator.RampType.Loop, LoopData = { Radius = 3.5f, ShiftLength = 5f } }));
        // The other panels are closed first, so that the ramp's numbers stand alone.
        foreach (DebugPanel panel in host.World.DebugPanels) panel.IsOpen = false;
        host.World.DebugPanels.Add(new DebugPanel("Ramp", Write) { IsOpen = true, Area = new Rectangle(20f, 40f, 1000f, 100f) });
        if (host.Overlay is { } overlay) overlay.IsOpen = true;
        // Runs "curve" at once: Write and Drag use the ramp and hands without a null check.
        Steps[0].Act();
    }

    private void Show(RampCreator.RampParameters shape)
    {
        // The yard shown before, null the first time, is handed over to be replaced; camera, ramp
        // and hands are then those of the new one.
        _yard = Yard.Replace(_yard, _host.World, LandLooks.Mountain, new Vector3(26f, 7f, 6f), new Vector3(0f, 3f, 6f), 36f);
        _yard.AddBox("ground", new Vector3(0f, -0.55f, 0f), new Vector3(300f, 1f, 300f), "turf");
        _ramp = new RampCreator { RampParams = shape, RampDataPrefab = _host.World.Assets.Load<Template>("templates/ramps.json") };
        // Switched off ahead of CreateRamp, which builds from the settings it finds.
        _ramp.SupportBeamParams.CreatSupportBeams = false;
        _yard.Scene.Add(new SceneObject("ramp") { Components = { _ramp } });
        _ramp.CreateRamp();
        _hands = new RampHands(_ramp, _yard.Eye.Get<Camera>()!);
        _yard.Scene.Add(new SceneObject("hands") { Components = { _hands } });
    }

    /// <summary>Does what a mouse would do, at the end of the ramp.</summary>
    private void Drag()
    {
        InputSystem input = _host.World.Input;
        // A machine without a mouse gets one, since the events below need its controls.
        if (input.Mouse is null) input.Add(new Mouse());
        Vector3 end = _yard!.Eye.Get<Camera>()!.ToPicture(_ramp.GetPoint(1f));
        // ToPicture gives fractions of the picture, and the input wants pixels: (0.5, 0.5) on a
        // screen of 1280 by 720 becomes (640, 360).
        Vector2 place = new Vector2(end.X, end.Y) * new Vector2(_host.World.Application.Screen.Width, _host.World.Application.Screen.Height);
        // The position is queued before the button, so that the press happens at the ramp's end
        // and not where the mouse was last.
        input.Queue(InputEvent.Changed(input.Mouse!.Position, place));
        input.Queue(InputEvent.Changed(input.Mouse.LeftButton, 1f));
        _hands.StartRoutine(Move());

        // Runs as a routine of the hands. The pauses of two frames keep press, move and release
        // apart, so that the hands can see each of them; queued together they could pass within
        // one frame. From (640, 360) the drag leads to (580, 470).
        System.Collections.IEnumerator Move()
        {
            yield return null;
            yield return null;
            input.Queue(InputEvent.Changed(input.Mouse.Position, place + new Vector2(-60f, 110f)));
            yield return null;
            yield return null;
            input.Queue(InputEvent.Changed(input.Mouse.LeftButton, 0f));
        }
    }

    private void Write()
    {
        ImGui.TextUnformatted(_hands.Text);
        RampCreator.RampParameters shape = _ramp.RampParams;
        // Each type prints only the numbers that shape it. The last arm takes every other type and
        // needs a custom curve. The "curve" step, before any drag, gives a length of 16, a height
        // of 3 and [0.4, 0.3, 1, 1] as its second key.
        ImGui.TextUnformatted(shape.RampType switch
        {
            RampCreator.RampType.Circle => $"\"circleData\": {{ \"radius\": {shape.CircleData.Radius:0.##}, \"startAngle\": {shape.CircleData.StartAngle:0.#}, \"inscribedAngle\": {shape.CircleData.InscribedAngle:0.#} }}",
            RampCreator.RampType.Loop => $"\"loopData\": {{ \"radius\": {shape.LoopData.Radius:0.##}, \"shiftLength\": {shape.LoopData.ShiftLength:0.##} }}",
            _ => $"\"length\": {shape.Length:0.##}, \"height\": {shape.Height:0.##},\n\"customCurve\": [{string.Join(", ", shape.CustomCurve!.Keys.Select(static key => $"[{key.Time:0.###}, {key.Value:0.##}, {key.InTangent:0.##}, {key.OutTangent:0.##}]"))}]",
        });
    }
}
