using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Animation;

/// <summary>What a running tween knows. Used again for others once it is over.</summary>
internal sealed class TweenState
{
    /// <summary>Frames that add up to a hair less than the end have reached it.</summary>
    private const double Hair = 1e-5;

    private Vector4 _from;
    private Vector4 _to;
    private Action<float>? _setNumber;
    private Action<Vector3>? _setVector;
    private Action<Colour>? _setColour;
    private double _time;
    private bool _hasStarted;

    public int Id { get; private set; }

    /// <summary>The frame in which it was made: its time counts from the next one.</summary>
    public long FirstFrame { get; private set; }

    public bool IsOver { get; set; } = true;

    /// <summary>Seconds from its start to its end, one way.</summary>
    public float Length { get; private set; }

    public float Delay { get; set; }

    public Easing Easing { get; set; }

    public Curve? Curve { get; set; }

    /// <summary>How often it goes its way, there and back counted as two.</summary>
    public long Legs { get; set; }

    public bool TurnsBack { get; set; }

    public bool IsEndless { get; set; }

    public bool IsInRealTime { get; set; }

    public Action? Started { get; set; }

    public Action? Completed { get; set; }

    /// <summary>For the log, which names who was called.</summary>
    public Delegate? Callback => _setNumber ?? _setVector ?? _setColour ?? (Delegate?)Completed ?? Started;

    public void Begin(int id, long frame, float length)
    {
        Id = id;
        FirstFrame = frame;
        Length = MathF.Max(0f, length);
        Easing = Easing.Linear;
        Legs = 1;
        Delay = 0f;
        TurnsBack = IsEndless = IsInRealTime = IsOver = _hasStarted = false;
        _time = 0d;
    }

    public void Lead(Action<float> set, float from, float to)
    {
        _setNumber = set;
        _from.X = from;
        _to.X = to;
    }

    public void Lead(Action<Vector3> set, Vector3 from, Vector3 to)
    {
        _setVector = set;
        _from = new Vector4(from, 0f);
        _to = new Vector4(to, 0f);
    }

    public void Lead(Action<Colour> set, Colour from, Colour to)
    {
        _setColour = set;
        _from = from.ToVector();
        _to = to.ToVector();
    }

    /// <summary>Lets go of everything it held, so that nothing outlives its use.</summary>
    public void Clear()
    {
        Id = 0;
        Curve = null;
        Started = Completed = null;
        _setNumber = null;
        _setVector = null;
        _setColour = null;
    }

    /// <summary>Moves on. Any callback may cancel it, and then no other one follows.</summary>
    public void Advance(float seconds)
    {
        _time += seconds;
        double running = _time - Delay;
        if (running < -Hair) return;

        if (!_hasStarted)
        {
            _hasStarted = true;
            Started?.Invoke();
            if (IsOver) return;
        }

        bool isAtEnd = !IsEndless && running >= Length * (double)Legs - Hair;
        Set(isAtEnd ? (TurnsBack ? 0f : 1f) : GetPlace(running));
        if (!isAtEnd || IsOver) return;

        IsOver = true;
        Completed?.Invoke();
    }

    /// <summary>Where it is on its way, from 0 to 1.</summary>
    private float GetPlace(double running)
    {
        if (Length <= 0f) return 1f;
        double legs = Math.Max(0d, running) / Length;
        double leg = Math.Floor(legs);
        var place = (float)(legs - leg);
        return TurnsBack && leg % 2d != 0d ? 1f - place : place;
    }

    private void Set(float place)
    {
        float way = Curve?.At(place) ?? Easing.At(place);
        if (_setNumber is not null) _setNumber(float.Lerp(_from.X, _to.X, way));
        else if (_setVector is not null) _setVector(Vector3.Lerp(Xyz(_from), Xyz(_to), way));
        else _setColour?.Invoke(Colour.Lerp(ToColour(_from), ToColour(_to), way));
    }

    private static Vector3 Xyz(Vector4 value) => new(value.X, value.Y, value.Z);

    private static Colour ToColour(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
}
