using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>Lets the picture of a river flow, and its surface rise and sink.</summary>
public sealed class RiverFlow : Component
{
    /// <summary>How much of the picture passes in a sixtieth of a second.</summary>
    public float SpeedX;

    public bool UseCustomCurveOnX;

    /// <summary>Where the picture lies, from 0 to 1 of a period.</summary>
    public Curve CustomCurveX = new();

    /// <summary>In seconds.</summary>
    public float CustomCurveTimeX = 1f;

    public float CustomCurveAmplitudeX = 1f;

    /// <summary>How much of the picture passes in a sixtieth of a second.</summary>
    public float SpeedY = 0.1f;

    public bool UseCustomCurveOnY;

    /// <summary>Where the picture lies, from 0 to 1 of a period.</summary>
    public Curve CustomCurveY = new();

    /// <summary>In seconds.</summary>
    public float CustomCurveTimeY = 1f;

    public float CustomCurveAmplitudeY = 1f;

    /// <summary>How high the surface stands, from 0 to 1 of a period.</summary>
    public Curve ScaleAnimationCurve = new();

    public float MaximumScale = 1.2f;

    /// <summary>The same as the greatest one keeps the surface still.</summary>
    public float MinimumScale = 1f;

    /// <summary>In seconds.</summary>
    public float ScaleCurveLength = 1f;

    private const string Picture = "_MainTex";

    /// <summary>Speeds are told in frames of this length.</summary>
    private const float FramesPerSecond = 60f;

    private Material? _surface;
    private float _timeX;
    private float _timeY;
    private float _scalingTime;

    protected override void OnStart() => _surface = Object.Get<MeshDrawable>()?.OwnMaterial;

    protected override void OnFrame()
    {
        float seconds = World.Clock.FrameTime;
        if (_surface is not null && _surface.Has(Picture)) Flow(_surface, seconds);
        if (MaximumScale != MinimumScale) Breathe(seconds);
    }

    private static float Follow(Curve curve, float period, float amplitude, ref float time, float seconds)
    {
        time += seconds;
        if (time > period) time -= period;
        return curve.At(time / period) * amplitude;
    }

    private static float Scroll(float place, float speed, float seconds)
    {
        float next = place + speed * FramesPerSecond * seconds;
        return next is < -1f or > 1f ? 0f : next;
    }

    private void Flow(Material surface, float seconds)
    {
        Vector4 lies = surface.GetTiling(Picture);
        float x = UseCustomCurveOnX ? Follow(CustomCurveX, CustomCurveTimeX, CustomCurveAmplitudeX, ref _timeX, seconds) : Scroll(lies.Z, SpeedX, seconds);
        float y = UseCustomCurveOnY ? Follow(CustomCurveY, CustomCurveTimeY, CustomCurveAmplitudeY, ref _timeY, seconds) : Scroll(lies.W, SpeedY, seconds);
        surface.SetTiling(Picture, new Vector2(lies.X, lies.Y), new Vector2(x, y));
    }

    private void Breathe(float seconds)
    {
        if (_scalingTime > ScaleCurveLength) _scalingTime = 0f;
        float height = float.Lerp(MinimumScale, MaximumScale, ScaleAnimationCurve.At(_scalingTime / ScaleCurveLength));
        Transform.LocalScale = Transform.LocalScale with { Y = height };
        _scalingTime += seconds;
    }
}
