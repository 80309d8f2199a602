/*
 * Turns mouse input into changes of a ramp's fields. On waking it creates the handles for the
 * ramp's shape; in each frame it casts a ray through the mouse and lets the handles pick, drag or
 * remove. Apply then writes their values into the ramp by reflection, rebuilds it and moves line
 * and knobs to match. If no handles could be created, the field stays null and the frames do
 * nothing.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Ramps;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Showroom;

/// <summary>
/// Lets the mouse reshape a ramp: drag a handle or the line, with Shift straight up and down, with Alt in whole steps. The right button
/// takes a handle away.
/// </summary>
internal sealed class RampHands(RampCreator ramp, Camera eye) : Component
{
    private const int LinePoints = 100;

    private readonly List<SceneObject> _knobs = [];
    private readonly LineRenderer _line = new() { Material = new Material("unlit") { Colour = Colour.FromHex("#FFE9A8") }, Widths = Curve.Constant(0.05f) };
    private readonly Material _paint = new("unlit") { Colour = Colour.FromHex("#FF5A2B") };
    private IRampShapeHandles? _handles;

    public string Text => _handles?.Describe() ?? "This ramp has no shape.";

    private Vector2 ScreenSize => new(World.Application.Screen.Width, World.Application.Screen.Height);

    protected override void OnWake()
    {
        _handles = RampShapeHandles.Create(ramp);
        Object.Components.Add(_line);
        ShowHandles();
    }

    protected override void OnFrame()
    {
        if (_handles is null || World.Input.Mouse is not { } mouse) return;
        Vector2 place = mouse.Position.Vector;
        (Vector3, Vector3) ray = eye.RayThrough(place / ScreenSize);
        if (mouse.LeftButton.WentDown && !World.Input.ArePointersTaken && _handles.Pick(Project, place, out int handle, out float along)) _handles.Begin(handle, along, ray);
        // The ramp is rebuilt only if RemoveHandle agrees to the removal.
        if (mouse.RightButton.WentDown && _handles.Pick(Project, place, out int old, out _) && _handles.RemoveHandle(old)) Apply();
        if (!_handles.IsDragging) return;

        Keyboard? keys = World.Input.Keyboard;
        // Without a keyboard both comparisons with true give false, so the drag is free and has no
        // steps.
        _handles.Drag(ray, verticalOnly: keys?[Key.LeftShift].IsHeld == true, step: keys?[Key.LeftAlt].IsHeld == true);
        Apply();
        // Ending comes after the drag, so the frame in which the button is let go still applies
        // the last place of the mouse.
        if (!mouse.LeftButton.IsHeld) _handles.End();
    }

    /// <summary>
    /// Gives a point in the same units as the mouse position, so that Pick can compare the two: on
    /// a screen of 1280 by 720, (0.5, 0.25) becomes (640, 180). A point whose depth is not above 0
    /// has no place on the screen and gives null.
    /// </summary>
    private Vector2? Project(Vector3 point)
    {
        Vector3 seen = eye.ToPicture(point);
        return seen.Z > 0f ? new Vector2(seen.X, seen.Y) * ScreenSize : null;
    }

    /// <summary>Writes the new numbers into the ramp, and builds it anew.</summary>
    private void Apply()
    {
        foreach ((string path, object value) in _handles!.GetValues(out Vector3 position))
        {
            object owner = ramp;
            string[] names = path.Split('.');
            // For a path "a.b.c" this reads a and then b, and the line below sets c. Each name
            // must be a public field, and the owners on the way must be classes, as a struct would
            // be changed only in its boxed copy.
            foreach (string name in names[..^1]) owner = owner.GetType().GetField(name)!.GetValue(owner)!;
            owner.GetType().GetField(names[^1])!.SetValue(owner, value);
            ramp.Transform.Position = position;
        }

        ramp.CreateRamp();
        ShowHandles();
    }

    private void ShowHandles()
    {
        if (_handles is null) return;
        _line.Points = _handles.Polyline(LinePoints);
        // Knobs are added but not taken away. With five knobs and four handles, the loop below
        // hides the fifth, ready for when a handle is added again.
        while (_knobs.Count < _handles.HandleCount)
        {
            var knob = new SceneObject("knob") { Components = { new MeshRenderer { Mesh = Shapes.Ball(0.16f), Material = _paint, CastsShadows = false } } };
            Object.Children.Add(knob);
            _knobs.Add(knob);
        }

        for (int i = 0; i < _knobs.Count; i++)
        {
            _knobs[i].IsActiveItself = i < _handles.HandleCount;
            if (i < _handles.HandleCount) _knobs[i].Transform.Position = _handles.HandlePoint(i);
        }
    }
}
