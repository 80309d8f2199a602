using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A line through points, such as a rope: a band that faces the camera.</summary>
public sealed class LineRenderer : Drawable
{
    /// <summary>Change them at any time.</summary>
    public List<Vector3> Points = [];

    /// <summary>The points move with the object; otherwise they are places in the world.</summary>
    public bool IsLocal;

    public Material? Material;

    /// <summary>In metres, from the first point (0) to the last (1).</summary>
    public Curve Widths = Curve.Constant(0.1f);

    /// <summary>From the first point (0) to the last (1).</summary>
    public Gradient Colours = new(new GradientKey(0f, Colour.White));

    private readonly Ribbon _ribbon = new("line");
    private RibbonPoint[] _course = [];

    public override Bounds WorldBounds
    {
        get
        {
            Bounds room = Bounds.Empty;
            foreach (Vector3 point in Points) room = room.Include(ToWorld(point));
            return room.Grow(MathF.Max(Widths.At(0f), Widths.At(1f)));
        }
    }

    protected internal override void Draw(DrawList list)
    {
        if (Material is null || Points.Count < 2) return;
        if (_course.Length < Points.Count) _course = new RibbonPoint[Points.Count];
        Span<RibbonPoint> course = _course.AsSpan(0, Points.Count);
        Measure(course);
        _ribbon.Build(course, Widths, Colours, list.CameraToWorld.Translation);
        list.Add(this, _ribbon.Mesh, 0, Material, Matrix4x4.Identity);
    }

    private Vector3 ToWorld(Vector3 point) => IsLocal ? Transform.ToWorldPoint(point) : point;

    private void Measure(Span<RibbonPoint> course)
    {
        float length = 0f;
        for (int i = 0; i < course.Length; i++)
        {
            Vector3 place = ToWorld(Points[i]);
            if (i > 0) length += Vector3.Distance(place, course[i - 1].Place);
            course[i] = new RibbonPoint(place, length);
        }

        if (length <= 0f) return;
        for (int i = 0; i < course.Length; i++) course[i] = course[i] with { Share = course[i].Share / length };
    }
}
