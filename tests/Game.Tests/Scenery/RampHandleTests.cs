/*
 * Drags the handles of loop, circle and line ramps with a simulated mouse, then checks the text
 * that describes the shape and the points where it lies. Create and Add put a ramp into the test
 * game's scene, and Drag goes through Pick, Begin, Drag and End in that order, because Begin takes
 * the handle and the place along the line that Pick finds. For arcs and lines, what GetValues
 * returns is fed to a second ramp, whose points must match those the handles showed.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Ramps;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Game.Tests.Scenery;

/// <summary>Each handle is dragged as if seen from the right, through a screen on which a metre has ten pixels.</summary>
public sealed class RampHandleTests : IDisposable
{
    /// <summary>
    /// Lies off the origin on every axis, so a handle that left out the ramp's position would end
    /// up elsewhere.
    /// </summary>
    private static readonly Vector3 Place = new(4f, 2f, 30f);

    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>The handle, and where to, in metres ahead of and above the ramp's place.</summary>
    [Theory]
    [InlineData(2, 0f, 9f, false, "radius 4.5 m, in/out 10 m")]
    [InlineData(2, 0f, 1f, false, "radius 1 m, in/out 10 m")]
    [InlineData(1, 3.26f, 0f, true, "radius 8 m, in/out 3.5 m")]
    [InlineData(0, -3.24f, 0f, true, "radius 8 m, in/out 3 m")]
    [InlineData(0, 5f, 0f, false, "radius 8 m, in/out 0.5 m")]
    public void LoopsTakeTheSizeThatTheyAreDraggedTo(int handle, float ahead, float up, bool step, string result)
    {
        // The loop starts with a radius of 8 m and 10 m in and out, so each row changes one number
        // and keeps the other. Handle 2 is a diameter up: 9 m gives a radius of 4.5 m, while 1 m
        // would give 0.5 m but stops at 1 m. With step, lengths go to the nearest half metre, 3.26
        // to 3.5 and 3.24 to 3. Handle 0 dragged to the wrong side stops at 0.5 m.
        IRampShapeHandles loop = Create(new RampCreator.RampParameters { RampType = RampCreator.RampType.Loop });
        Drag(loop, loop.HandlePoint(handle), Place + new Vector3(0f, up, ahead), step);
        Assert.Equal(result, loop.Describe());
    }

    [Fact]
    public void ArcsKeepTheirOtherEnd()
    {
        IRampShapeHandles arc = Create(new RampCreator.RampParameters { RampType = RampCreator.RampType.Circle, CircleData = { InscribedAngle = 90f } });
        Vector3 end = arc.HandlePoint(1);
        // Moving the first end 30° into an arc of 90° leaves 60°, and the other end may not move
        // by more than a millimetre.
        Drag(arc, arc.HandlePoint(0), arc.PointAlong(30f), step: true);
        Assert.Equal("radius 10 m, arc 60° (open 300°)", arc.Describe());
        Assert.True(Vector3.Distance(end, arc.HandlePoint(1)) < 0.001f);

        // The ramp built of these numbers is the one that was shown.
        List<(string Path, object Value)> values = arc.GetValues(out Vector3 position);
        // The values are read by index and cast, so their order matters: radius, start angle,
        // inscribed angle. The position belongs to them, as the ramp has to stand there for its
        // end to match.
        RampCreator ramp = Add(new RampCreator.RampParameters
        {
            RampType = RampCreator.RampType.Circle,
            CircleData = { Radius = (float)values[0].Value, StartAngle = (float)values[1].Value, InscribedAngle = (float)values[2].Value },
        }, position);
        Assert.True(Vector3.Distance(end, ramp.GetPoint(1f)) < 0.001f);

        // All the way round it is a circle, however far the mouse goes on.
        Vector3 centre = Place + Vector3.UnitY * 10f;
        arc.Begin(1, 0f, RayTo(arc.HandlePoint(1)));
        // The first end is now at 30°, so the circle closes at 390° and the last step, 490°, is
        // beyond it. A ray to 490° is the same as one to 130°; only the small steps of 20° tell
        // that the mouse has gone round.
        for (float angle = 90f; angle < 500f; angle += 20f) arc.Drag(RayTo(centre - (Vector3.UnitY * 10f).TurnAbout(Vector3.UnitX, -angle)), false, false);
        Assert.Equal("radius 10 m, arc 360°", arc.Describe());
    }

    [Fact]
    public void LinesGetPointsWhereTheyAreDragged()
    {
        var shape = new RampCreator.RampParameters { Length = 20f, Height = 4f, CustomCurve = Curve.Linear() };
        IRampShapeHandles line = Create(shape);
        // The drag starts halfway along the line, where there is no handle yet, and so makes a new
        // one between the two ends. With step, 5.2 m up and 12.1 m ahead become 5 and 12.
        Drag(line, Place + new Vector3(0f, 2f, 10f), Place + new Vector3(0f, 5.2f, 12.1f), step: true);
        Assert.Equal(3, line.HandleCount);
        Assert.StartsWith("point 5 m up, length 20 m, height 5", line.Describe());
        Assert.Equal(Place + new Vector3(0f, 5f, 12f), line.HandlePoint(1));

        // Never past its neighbour; and the ramp begins where its lowest point is.
        Drag(line, line.HandlePoint(1), Place + new Vector3(0f, -1f, 40f), step: false);
        // The neighbour is at 20 m, and the point stops a quarter of a metre before it although
        // the mouse went to 40.
        Assert.Equal(19.75f, line.HandlePoint(1).Z - Place.Z, 0.001f);
        List<(string Path, object Value)> values = line.GetValues(out Vector3 position);
        RampCreator ramp = Add(new RampCreator.RampParameters
        {
            Length = (float)values[0].Value, Height = (float)values[1].Value, CustomCurve = (Curve)values[2].Value,
        }, position);
        List<Vector3> shown = line.Polyline(21);
        Assert.All(Enumerable.Range(0, 21), i => Assert.True(Vector3.Distance(shown[i], ramp.GetPoint(i / 20f)) < 0.02f));

        // The calls run from left to right. The first end can't be removed, the point in the
        // middle can, and after that index 1 is the other end, which stays.
        Assert.Equal((false, true, false), (line.RemoveHandle(0), line.RemoveHandle(1), line.RemoveHandle(1)));
        // Default parameters give no handles but null, so this goes round the helper that rules
        // null out.
        Assert.Null(RampShapeHandles.Create(Add(new RampCreator.RampParameters(), Place)));
    }

    /// <summary>
    /// Starts 50 m to the side and looks straight along X, so it meets the ramp's plane at the
    /// point itself.
    /// </summary>
    private static (Vector3 Origin, Vector3 Direction) RayTo(Vector3 point) => (point + Vector3.UnitX * 50f, -Vector3.UnitX);

    private static void Drag(IRampShapeHandles handles, Vector3 from, Vector3 to, bool step)
    {
        Assert.True(handles.Pick(static point => Project(point), Project(from), out int handle, out float along));
        handles.Begin(handle, along, RayTo(from));
        handles.Drag(RayTo(to), verticalOnly: false, step);
        handles.End();

        static Vector2 Project(Vector3 point) => new Vector2(point.Z, point.Y) * 10f;
    }

    private IRampShapeHandles Create(RampCreator.RampParameters shape) => RampShapeHandles.Create(Add(shape, Place))!;

    private RampCreator Add(RampCreator.RampParameters shape, Vector3 place)
    {
        var ramp = new RampCreator { RampParams = shape };
        _game.Scene.Add(new SceneObject("ramp") { Components = { ramp }, Transform = { LocalPosition = place } });
        return ramp;
    }
}
