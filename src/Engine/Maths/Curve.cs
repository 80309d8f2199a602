namespace Korvalo.Engine.Maths;

/// <summary>A value over time, drawn through keys. Before the first and after the last one their values hold.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params CurveKey[] keys) => _keys = [.. keys.OrderBy(static key => key.Time)];

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>The time of the first key, 0 without keys.</summary>
    public float StartTime => _keys.Length > 0 ? _keys[0].Time : 0f;

    /// <summary>The time of the last key, 0 without keys.</summary>
    public float EndTime => _keys.Length > 0 ? _keys[^1].Time : 0f;

    public static Curve Constant(float value, float startTime = 0f, float endTime = 1f) =>
        new(new CurveKey(startTime, value), new CurveKey(endTime, value));

    public static Curve Linear(float startTime = 0f, float startValue = 0f, float endTime = 1f, float endValue = 1f)
    {
        float slope = endTime > startTime ? (endValue - startValue) / (endTime - startTime) : 0f;
        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>Leaves the start slowly and arrives slowly.</summary>
    public static Curve EaseInOut(float startTime = 0f, float startValue = 0f, float endTime = 1f, float endValue = 1f) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    /// <summary>The value at a time; 0 without keys.</summary>
    public float At(float time)
    {
        if (_keys.Length == 0) return 0f;
        if (!(time > _keys[0].Time)) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;

        int next = FindNext(time);
        return Between(_keys[next - 1], _keys[next], time);
    }

    /// <summary>The index of the first key that lies after the time. There is one.</summary>
    private int FindNext(float time)
    {
        int low = 0;
        int high = _keys.Length - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (_keys[middle].Time <= time) low = middle;
            else high = middle;
        }

        return high;
    }

    private static float Between(in CurveKey a, in CurveKey b, float time)
    {
        if (!float.IsFinite(a.OutTangent) || !float.IsFinite(b.InTangent)) return a.Value;

        float span = b.Time - a.Time;
        float t = (time - a.Time) / span;
        float rest = 1f - t;
        return a.Value + (b.Value - a.Value) * t * t * (3f - 2f * t)
            + (a.OutTangent * rest - b.InTangent * t) * t * rest * span;
    }
}
