/*
 * Draws a straight line between two objects by moving its two points to them in each late frame.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Things;

/// <summary>A taut rope between two things that move.</summary>
public sealed class BungeeRope : Component
{
    public SceneObject? StartPos;

    public SceneObject? EndPos;

    /// <summary>In metres.</summary>
    public float Width = 0.15f;

    public Material? Material;

    private LineRenderer _line = null!;

    protected override void OnStart()
    {
        _line = Object.GetOrAdd<LineRenderer>();
        _line.Points = [Transform.Position, Transform.Position];
        // Read once, so a width changed later has no effect.
        _line.Widths = Curve.Constant(Width);
        _line.Material = Material ?? _line.Material;
    }

    protected override void OnLateFrame()
    {
        // An end that is missing or destroyed leaves its point where it last was, at first the
        // rope's own place.
        if (StartPos.IsAlive()) _line.Points[0] = StartPos.Transform.Position;
        if (EndPos.IsAlive()) _line.Points[1] = EndPos.Transform.Position;
    }
}
