using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A band that an object draws behind it, and that fades after a time.</summary>
public sealed class TrailRenderer : Drawable
{
    /// <summary>In seconds: how long each piece of it stays.</summary>
    public float Time = 0.5f;

    /// <summary>In metres between two of its points: less makes rounder bends.</summary>
    public float LeastDistance = 0.1f;

    /// <summary>False lets what there is fade and adds nothing.</summary>
    public bool IsDrawing = true;

    public Material? Material;

    /// <summary>In metres, from the object (0) to the end (1).</summary>
    public Curve Widths = Curve.Linear(0f, 0.2f, 1f, 0f);

    /// <summary>From the object (0) to the end (1).</summary>
    public Gradient Colours = new(new GradientKey(0f, Colour.White), new GradientKey(1f, new Colour(1f, 1f, 1f, 0f)));

    private readonly Ribbon _ribbon = new("trail");
    private readonly List<(Vector3 Place, double Time)> _marks = [];
    private RibbonPoint[] _course = new RibbonPoint[32];

    public TrailRenderer() => CastsShadows = false;

    public override Bounds WorldBounds
    {
        get
        {
            if (_marks.Count == 0) return Bounds.Empty;
            Bounds room = Bounds.Empty.Include(Transform.Position);
            for (int i = 0; i < _marks.Count; i++) room = room.Include(_marks[i].Place);
            return room.Grow(MathF.Max(Widths.At(0f), Widths.At(1f)));
        }
    }

    /// <summary>Removes it, as when its object has been put somewhere else.</summary>
    public void Clear() => _marks.Clear();

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected internal override void OnLateFrame()
    {
        double now = World.Clock.Time;
        int faded = 0;
        while (faded < _marks.Count && now - _marks[faded].Time > Time) faded++;
        _marks.RemoveRange(0, faded);

        Vector3 place = Transform.Position;
        if (IsDrawing && (_marks.Count == 0 || Vector3.Distance(place, _marks[^1].Place) >= LeastDistance)) _marks.Add((place, now));
    }

    protected internal override void Draw(DrawList list)
    {
        if (Material is null || _marks.Count == 0) return;
        if (_course.Length <= _marks.Count) Array.Resize(ref _course, _marks.Count * 2);
        int count = 0;
        double now = World.Clock.Time;
        Vector3 place = Transform.Position;
        if (IsDrawing && _marks[^1].Place != place) _course[count++] = new RibbonPoint(place, 0f);
        for (int i = _marks.Count - 1; i >= 0; i--) _course[count++] = new RibbonPoint(_marks[i].Place, (float)((now - _marks[i].Time) / Time));
        if (count < 2) return;

        _ribbon.Build(_course.AsSpan(0, count), Widths, Colours, list.CameraToWorld.Translation);
        list.Add(this, _ribbon.Mesh, 0, Material, Matrix4x4.Identity);
    }
}
