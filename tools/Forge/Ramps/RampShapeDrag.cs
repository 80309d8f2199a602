/*
 * Reshapes a ramp with a height curve by moving, adding or removing points of a RampShapeProfile,
 * each with a place along the way (M) and a height (H). Create reads the way over the map once;
 * then a drag goes Begin, Drag, End, and each Drag moves the active point anew from the profile
 * kept at Begin. ToWorld joins that fixed way with the profile's heights, for handles and line
 * alike. GetValues turns the profile back into length, height and curve, and tells where the
 * ramp's object belongs.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Ramps;

/// <summary>Handles of ramps with drawn heights: one for each point of the line. Who drags the line itself gets a new one.</summary>
public sealed class RampShapeDrag : IRampShapeHandles
{
    private const int CentrelineSamples = 128;
    private const int LineSamples = 200;

    /// <summary>In metres.</summary>
    private const float StepSize = 0.5f;

    private readonly Vector3 _position;
    private readonly Quaternion _rotation;

    /// <summary>The way over the map, in the ramp's own space.</summary>
    private readonly Vector3[] _horizontal;

    /// <summary>
    /// The length at creation, to which the way's points belong. It stays when the profile grows or
    /// shrinks, so the way doesn't stretch under the handles.
    /// </summary>
    private readonly float _length;

    private RampShapeProfile _startProfile;
    private DragPlane _plane;
    private Vector3 _grabStart;
    private Vector3 _along;
    private Vector3 _up;

    private RampShapeDrag(RampCreator ramp, float length, RampShapeProfile profile)
    {
        (_position, _rotation) = (ramp.Transform.Position, ramp.Transform.Rotation);
        (_length, _startProfile, Profile) = (length, profile, profile);
        _horizontal = [.. ramp.GetCenterline(CentrelineSamples).Select(point => ramp.Transform.ToLocalPoint(point) with { Y = 0f })];
    }

    public RampShapeProfile Profile { get; private set; }

    public bool IsDragging { get; private set; }

    public int ActiveHandle { get; private set; } = -1;

    public int HandleCount => Profile.Keys.Count;

    /// <returns>None for a ramp without a line.</returns>
    public static RampShapeDrag? Create(RampCreator? ramp, float length, float height, Curve? curve)
    {
        if (ramp is null || RampShapeProfile.FromRamp(length, height, curve) is not { } profile) return null;
        try
        {
            return new RampShapeDrag(ramp, length, profile);
        }
        catch (Exception exception)
        {
            // A ramp whose centreline can't be read gets a warning and no handles, instead of
            // stopping the caller.
            D.LogWarning($"{nameof(RampShapeDrag)}: cannot read the shape of '{ramp.Object.Name}': {exception.Message}", ramp);
            return null;
        }
    }

    public Vector3 HandlePoint(int index) => ToWorld(Profile.Keys[index].M, Profile.Keys[index].H);

    public Vector3 PointAlong(float along) => ToWorld(along, Profile.Evaluate(along));

    public List<Vector3> Polyline(int count) =>
        [.. Enumerable.Range(0, count).Select(i => PointAlong(float.Lerp(Profile.Start, Profile.End, i / MathF.Max(1f, count - 1f))))];

    public bool Pick(Func<Vector3, Vector2?> project, Vector2 mouse, out int handle, out float along)
    {
        handle = HandlePicker.PickHandle(this, project, mouse);
        along = handle >= 0 ? Profile.Keys[handle].M : 0f;
        if (handle >= 0) return true;
        float? place = HandlePicker.PickLine(this, project, mouse, Profile.Start, Profile.End, LineSamples);
        along = place ?? 0f;
        return place is not null;
    }

    public void Begin(int handle, float along, (Vector3 Origin, Vector3 Direction) ray)
    {
        _startProfile = Profile.Clone();
        // A mere click on the line already adds a point, as Profile becomes this copy before any
        // drag.
        ActiveHandle = handle >= 0 ? handle : _startProfile.Insert(along);
        Profile = _startProfile;
        IsDragging = true;

        float m = Profile.Keys[ActiveHandle].M;
        _up = Vector3.Transform(Vector3.UnitY, _rotation);
        _along = (ToWorld(m + 0.1f, 0f) - ToWorld(m - 0.1f, 0f)).ToDirection();
        Vector3 point = HandlePoint(ActiveHandle);
        _plane = DragPlane.Through(point, Vector3.Cross(_along, _up), ray.Direction);
        // Drags are measured from here, not from the point, so a point grabbed off its middle
        // doesn't jump to the mouse.
        _grabStart = _plane.Hit(ray) ?? point;
    }

    public void Drag((Vector3 Origin, Vector3 Direction) ray, bool verticalOnly, bool step)
    {
        if (!IsDragging || _plane.Hit(ray) is not { } hit) return;
        RampShapeProfile.Key key = _startProfile.Keys[ActiveHandle];
        float along = verticalOnly ? 0f : Vector3.Dot(hit - _grabStart, _along);
        float up = Vector3.Dot(hit - _grabStart, _up);
        if (step)
        {
            // Steps apply to the point's final height, not to the movement: at 1.2 m, a pull of
            // 0.4 m snaps 1.6 to 1.5 and so moves it by 0.3.
            up = Snap(key.H + up) - key.H;
            if (!verticalOnly) along = Snap(key.M + along) - key.M;
        }

        Profile = _startProfile.Moved(ActiveHandle, along, up);
    }

    public void End() => IsDragging = false;

    public bool RemoveHandle(int index)
    {
        // Removal is tried on a copy, so a refusal leaves the profile alone. After success no
        // handle stays active, since an old index may mean another point.
        RampShapeProfile fewer = Profile.Clone();
        if (!fewer.Remove(index)) return false;
        (Profile, ActiveHandle) = (fewer, -1);
        return true;
    }

    public string Describe()
    {
        RampShapeProfile.Result ramp = Profile.ToRamp();
        string point = ActiveHandle >= 0 && ActiveHandle < HandleCount ? $"point {Profile.Keys[ActiveHandle].H:0.##} m up, " : "";
        return $"{point}length {ramp.Length:0.##} m, height {ramp.Height:0.##} m";
    }

    public List<(string Path, object Value)> GetValues(out Vector3 position)
    {
        RampShapeProfile.Result ramp = Profile.ToRamp();
        // The ramp's numbers hold no offset, so a profile that begins at another place or height
        // has to move the object instead.
        position = ToWorld(ramp.StartOffset, ramp.BaseOffset);
        return [("RampParams.Length", ramp.Length), ("RampParams.Height", ramp.Height), ("RampParams.CustomCurve", ramp.Curve)];
    }

    private static float Snap(float metres) => MathF.Round(metres / StepSize) * StepSize;

    private Vector3 ToWorld(float m, float height) => _position + Vector3.Transform(GetHorizontal(m) + Vector3.UnitY * height, _rotation);

    /// <summary>Beyond its ends the way goes on straight.</summary>
    private Vector3 GetHorizontal(float m)
    {
        float place = m / MathF.Max(_length, 0.001f) * (_horizontal.Length - 1);
        // The index is clamped but the share below is not, which makes the straight run beyond the
        // ends: with 128 points over 127 m, m = 130 gives piece 126 and a share of 4. The way
        // needs at least two points.
        int piece = Math.Clamp((int)MathF.Floor(place), 0, _horizontal.Length - 2);
        return Vector3.Lerp(_horizontal[piece], _horizontal[piece + 1], place - piece);
    }
}
