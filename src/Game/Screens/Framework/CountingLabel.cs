using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>A number that counts to each new value, in real time, and swells when it is there.</summary>
public class CountingLabel : Label
{
    private const float SwellSeconds = 0.2f;
    private const float Growth = 0.12f;

    private readonly Action<float> _pose;
    private readonly Action _end;
    private double _from;
    private int? _tweenId;

    public CountingLabel(in TextStyle style)
        : base("", style)
    {
        _pose = Pose;
        _end = End;
    }

    /// <summary>How the number is written. What it doesn't show is rounded.</summary>
    public string Format { get; init; } = "N0";

    /// <summary>What stands before the number, marks and all.</summary>
    public string Before { get; set; } = "";

    /// <summary>What stands behind the number, marks and all.</summary>
    public string After { get; set; } = "";

    /// <summary>Of a count.</summary>
    public float Seconds { get; set; } = 0.7f;

    /// <summary>What it shows in the end.</summary>
    public double Value { get; private set; }

    public bool IsCounting => _tweenId is not null;

    /// <summary>Shows a number at once.</summary>
    public void Set(double value)
    {
        Stop();
        (_from, Value) = (value, value);
        Write(value);
    }

    /// <param name="delay">Seconds until it begins.</param>
    public void CountTo(double value, float delay = 0f) => Count(Value, value, delay);

    /// <summary>Shows the first number until it begins to count. While nobody sees it, it is at the second at once.</summary>
    /// <inheritdoc cref="CountTo"/>
    public void Count(double from, double to, float delay = 0f)
    {
        Set(IsActive ? from : to);
        if (!IsActive) return;
        Value = to;
        _tweenId = World!.Tweens.Run(0f, Seconds + SwellSeconds, Seconds + SwellSeconds, _pose).After(delay).InRealTime().OnComplete(_end).Id;
    }

    /// <summary>Shows at once what it counts to.</summary>
    public void Finish() => Set(Value);

    /// <summary>For those who keep the time themselves: shows a part of the way from one number to another, from 0 to 1.</summary>
    public void Show(double from, double to, float part)
    {
        Stop();
        (_from, Value) = (from, to);
        Write(part >= 1f ? to : double.Lerp(from, to, part));
    }

    protected override void OnDisabled() => Finish();

    private void Pose(float age)
    {
        Write(age >= Seconds ? Value : double.Lerp(_from, Value, Easing.EaseOutCubic.At(age / Seconds)));
        Grow(MathF.Sin(MathF.PI * Numbers.Clamp01((age - Seconds) / SwellSeconds)));
    }

    private void End() => _tweenId = null;

    private void Stop()
    {
        if (_tweenId is null) return;
        World?.Tweens.Cancel(_tweenId);
        _tweenId = null;
        Grow(0f);
    }

    private void Grow(float part) => Rect.LocalScale = new Vector3(1f + Growth * part, 1f + Growth * part, 1f);

    private void Write(double value)
    {
        Span<char> text = stackalloc char[Before.Length + After.Length + 32];
        Before.CopyTo(text);
        if (!value.TryFormat(text[Before.Length..], out int length, Format, CultureInfo.InvariantCulture)) return;
        After.CopyTo(text[(Before.Length + length)..]);
        Write(text[..(Before.Length + length + After.Length)]);
    }
}
