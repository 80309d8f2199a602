/*
 * Turns mouse rays into new numbers for a ramp that is an arc of a circle or a loop. Circle or
 * Loop clamp the ramp's numbers into an Arc; then a drag goes Pick, Begin, Drag as often as the
 * mouse moves, End. Begin keeps the arc and a plane through the grabbed point, and Drag brings the
 * ray's hit into the ramp's own space to set radius, angle or shift. Nothing here writes to the
 * ramp: GetValues hands out the numbers and the place of its object, while position and rotation
 * stay those read at construction.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Ramps;

/// <summary>Handles of ramps that are part of a circle, and of loops.</summary>
public sealed class RampArcDrag : IRampShapeHandles
{
    private const int Start = 0;
    private const int Finish = 1;
    private const int Top = 2;

    /// <summary>In degrees.</summary>
    private const float MinAngle = 5f;

    /// <summary>In metres.</summary>
    private const float MinRadius = 1f;

    /// <summary>In metres.</summary>
    private const float MinShift = 0.5f;

    private const float MetreStep = 0.5f;
    private const float AngleStep = 5f;
    private const int LineSamples = 120;

    private readonly bool _isLoop;
    private readonly float _width;
    private readonly Vector3 _position;
    private readonly Quaternion _rotation;

    private Arc _arc;
    /// <summary>
    /// Circle drags and scaling start from this on each call, not from the last result, so that
    /// snapping and clamping don't add up.
    /// </summary>
    private Arc _beginArc;
    private DragPlane _plane;
    private Vector3 _grab;

    /// <summary>Degrees that the mouse has gone around the circle, however often.</summary>
    private float _unwrapped;

    private RampArcDrag(RampCreator ramp, bool isLoop, float width, Arc arc)
    {
        (_isLoop, _width, _arc) = (isLoop, width, arc);
        (_position, _rotation) = (ramp.Transform.Position, ramp.Transform.Rotation);
    }

    public bool IsDragging { get; private set; }

    public int ActiveHandle { get; private set; } = -1;

    public int HandleCount => _isLoop ? 3 : 2;

    /// <summary>The line's measure: a share for loops, degrees for circles.</summary>
    private float LineEnd => _isLoop ? 1f : _arc.Angle;

    public static RampArcDrag? Circle(RampCreator? ramp, float radius, float startAngle, float inscribedAngle) => ramp is null
        ? null
        : new RampArcDrag(ramp, isLoop: false, 0f, new Arc(MathF.Max(MinRadius, radius), startAngle, Math.Clamp(inscribedAngle, MinAngle, 360f), 0f, default));

    public static RampArcDrag? Loop(RampCreator? ramp, float radius, float shiftLength, float width) => ramp is null
        ? null
        : new RampArcDrag(ramp, isLoop: true, width, new Arc(MathF.Max(MinRadius, radius), 0f, 360f, MathF.Max(0f, shiftLength), default));

    public Vector3 HandlePoint(int index) => ToWorld(GetHandle(index));

    public Vector3 PointAlong(float along) => ToWorld(GetLinePoint(_arc, along));

    public List<Vector3> Polyline(int count) => [.. Enumerable.Range(0, count).Select(i => PointAlong(LineEnd * i / Math.Max(1, count - 1)))];

    public bool Pick(Func<Vector3, Vector2?> project, Vector2 mouse, out int handle, out float along)
    {
        along = 0f;
        handle = HandlePicker.PickHandle(this, project, mouse);
        if (handle >= 0) return true;
        float? place = HandlePicker.PickLine(this, project, mouse, 0f, LineEnd, LineSamples);
        along = place ?? 0f;
        return place is not null;
    }

    public void Begin(int handle, float along, (Vector3 Origin, Vector3 Direction) ray)
    {
        (ActiveHandle, IsDragging, _beginArc) = (handle, true, _arc);
        // Both ends count degrees from where the arc started, so the finish begins at the arc's
        // angle and the start at 0.
        _unwrapped = handle == Finish ? _arc.Angle : 0f;
        _grab = handle >= 0 ? GetHandle(handle) : GetLinePoint(_arc, along);
        _plane = DragPlane.Through(ToWorld(_grab), Vector3.Transform(Vector3.UnitX, _rotation), ray.Direction);
    }

    public void Drag((Vector3 Origin, Vector3 Direction) ray, bool verticalOnly, bool step)
    {
        if (!IsDragging || _plane.Hit(ray) is not { } hit) return;
        // The plane may face the eye instead of lying across the ramp's X axis, so a hit can lie
        // off to the side; that part is dropped.
        Vector3 pointer = Vector3.Transform(hit - _position, Quaternion.Conjugate(_rotation)) with { X = 0f };
        if (ActiveHandle < 0) Scale(pointer, step);
        else if (_isLoop) DragLoop(pointer, step);
        else DragCircle(pointer, step);
    }

    public void End() => IsDragging = false;

    public bool RemoveHandle(int index) => false;

    public string Describe()
    {
        if (_isLoop) return $"radius {_arc.Radius:0.##} m, in/out {_arc.Shift:0.##} m";
        string rest = _arc.Angle < 359.5f ? $" (open {360f - _arc.Angle:0}°)" : "";
        return $"radius {_arc.Radius:0.##} m, arc {_arc.Angle:0}°{rest}";
    }

    public List<(string Path, object Value)> GetValues(out Vector3 position)
    {
        // Only dragging the start of a circle moves the pivot; the object must follow it, or the
        // far end would shift.
        position = ToWorld(_arc.Pivot);
        return _isLoop
            ? [("RampParams.LoopData.Radius", _arc.Radius), ("RampParams.LoopData.ShiftLength", _arc.Shift)]
            :
            [
                ("RampParams.CircleData.Radius", _arc.Radius), ("RampParams.CircleData.StartAngle", _arc.StartAngle),
                ("RampParams.CircleData.InscribedAngle", _arc.Angle),
            ];
    }

    private static float Snap(float value, float size, bool isWanted) => isWanted ? MathF.Round(value / size) * size : value;

    private Vector3 ToWorld(Vector3 local) => _position + Vector3.Transform(local, _rotation);

    private Vector3 GetHandle(int index) => index switch
    {
        Top => new Vector3(0f, 2f * _arc.Radius, 0f),
        _ when _isLoop => new Vector3(0f, 0f, index == Start ? -_arc.Shift : _arc.Shift),
        _ => GetLinePoint(_arc, index == Start ? 0f : _arc.Angle),
    };

    private Vector3 GetLinePoint(in Arc arc, float along)
    {
        var ramp = new RampCreator.RampParameters
        {
            RampType = _isLoop ? RampCreator.RampType.Loop : RampCreator.RampType.Circle,
            Width = _width,
            LoopData = { Radius = arc.Radius, ShiftLength = arc.Shift },
            CircleData = { Radius = arc.Radius, StartAngle = arc.StartAngle, InscribedAngle = arc.Angle },
        };
        // The shape takes a share of its line, so degrees are divided by the arc's angle, which is
        // at least 5 and so never 0.
        return arc.Pivot + new RampShape(ramp).GetPoint(_isLoop ? along : along / arc.Angle);
    }

    /// <summary>
    /// The pointer's place sets the number directly: the top lies two radii up, so a pointer at 7.3
    /// m gives 3.65 m, or 3.5 m in steps. Both feet share one shift, so dragging either moves both.
    /// </summary>
    private void DragLoop(Vector3 pointer, bool step) => _arc = ActiveHandle switch
    {
        Top => _arc with { Radius = MathF.Max(MinRadius, Snap(pointer.Y / 2f, MetreStep, step)) },
        _ => _arc with { Shift = MathF.Max(MinShift, Snap(ActiveHandle == Finish ? pointer.Z : -pointer.Z, MetreStep, step)) },
    };

    /// <summary>The other end stays where it is.</summary>
    private void DragCircle(Vector3 pointer, bool step)
    {
        (float sine, float cosine) = MathF.SinCos(_beginArc.StartAngle * Rotations.ToRadians);
        // The circle's centre lies one radius from the pivot; the spoke leads from there to the
        // pointer, and has no angle to read when the pointer is on the centre.
        Vector3 spoke = pointer - _beginArc.Pivot - new Vector3(0f, cosine, -sine) * _beginArc.Radius;
        if (spoke.Length() < 0.01f) return;

        float turn = MathF.Atan2(spoke.Z, -spoke.Y) * Rotations.ToDegrees - _beginArc.StartAngle - _unwrapped;
        // The remainder takes the shorter way round, so crossing 0 doesn't jump: with a start
        // angle of 0 and 350 so far, a pointer at 10 gives -340, which becomes 20 and leads to
        // 370. The sum stays unclamped, so a mouse that went too far must come back the same way.
        _unwrapped += MathF.IEEERemainder(turn, 360f);
        float angle = Snap(_unwrapped, AngleStep, step);
        if (ActiveHandle == Finish)
        {
            _arc = _beginArc with { Angle = Math.Clamp(angle, MinAngle, 360f) };
            return;
        }

        // The limits keep what is left between 5 and 360 degrees. Moving the start of a 90 degree
        // arc by 30 leaves 60, and the pivot goes to the point 30 degrees along the old arc.
        angle = Math.Clamp(angle, _beginArc.Angle - 360f, _beginArc.Angle - MinAngle);
        _arc = _beginArc with { StartAngle = _beginArc.StartAngle + angle, Angle = _beginArc.Angle - angle, Pivot = GetLinePoint(_beginArc, angle) };
    }

    private void Scale(Vector3 pointer, bool step)
    {
        Vector3 grab = _grab with { X = 0f } - _beginArc.Pivot;
        if (grab.LengthSquared() < 0.01f) return;
        // The pointer is projected onto the line from the pivot to the grabbed place: 1.5 times as
        // far along it makes 4 m into 6 m. A grab within 0.1 m of the pivot would make this ratio
        // explode, so it does nothing.
        float radius = _beginArc.Radius * Vector3.Dot(pointer - _beginArc.Pivot, grab) / grab.LengthSquared();
        _arc = _beginArc with { Radius = MathF.Max(MinRadius, Snap(radius, MetreStep, step)) };
    }

    /// <param name="Angle">Degrees of the circle that are there.</param>
    /// <param name="Shift">Metres before and behind a loop.</param>
    /// <param name="Pivot">Where a circle begins, in the ramp's own space.</param>
    private readonly record struct Arc(float Radius, float StartAngle, float Angle, float Shift, Vector3 Pivot);
}
