using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A fountain of coins or other currencies over the whole screen, in real time. It removes itself when the last one has fallen.</summary>
public sealed class JackpotSprayEffect : Component
{
    private const int ParticleCount = 45;
    private const float SpraySeconds = 2f;
    private const float MostSeconds = 8f;
    private const float ParticleSize = 60f;

    /// <summary>Heights of the screen per second.</summary>
    private const float LeastSpeed = 1.4f;

    private const float MostSpeed = 2.6f;
    private const float Gravity = 3.2f;
    private const float SpreadDegrees = 28f;

    /// <summary>Where it comes from, as parts of the screen: so far below its edge, and so far to each side of the middle.</summary>
    private const float MouthDepth = 0.05f;

    private const float MouthHalfWidth = 0.1f;

    /// <summary>Below the edge, as a part of the height, nothing can be seen any more.</summary>
    private const float FallDepth = 0.15f;

    private const int Taps = 5;
    private const float TapStart = 0.8f;
    private const float TapGap = 0.12f;

    private readonly List<RewardParticle> _live = [];
    private readonly List<Icon> _pictures;
    private readonly Vector2 _screen;
    private readonly Vector2 _mouth;
    private readonly float _halfWidth;
    private readonly float _speedFactor;
    private float _age;
    private int _thrown;
    private int _taps;

    private JackpotSprayEffect(List<Icon> pictures, Canvas canvas, UIElement? origin)
    {
        (_pictures, _screen) = (pictures, canvas.Rect.Size);
        _mouth = new Vector2(0f, -(0.5f + MouthDepth) * _screen.Y);
        _halfWidth = MouthHalfWidth * _screen.X;
        _speedFactor = 1f;
        if (origin is null) return;

        // From further up it must not fly any higher.
        Rectangle area = origin.Rect.ScreenArea;
        _mouth = canvas.Rect.ToLocal(area.Centre) - canvas.Rect.Area.Centre;
        _halfWidth = MathF.Abs(canvas.Rect.ToLocal(new Vector2(area.X + area.Width, area.Y)).X - canvas.Rect.ToLocal(new Vector2(area.X, area.Y)).X) * 0.5f;
        float height = _screen.Y > 0f ? _mouth.Y / _screen.Y + 0.5f : 0f;
        _speedFactor = MathF.Sqrt(Numbers.Clamp01((1f - height) / (1f + MouthDepth)));
    }

    /// <param name="canvas">What it flies over.</param>
    /// <param name="origin">What it comes out of; from below the screen without one.</param>
    /// <returns>Nothing where there is nothing to throw.</returns>
    public static JackpotSprayEffect? Play(Canvas? canvas, IReadOnlyList<Currency> currencies, UIElement? origin = null)
    {
        if (canvas is null || ObjectPool.Instance is not { } pool) return null;
        List<Icon> pictures = [.. currencies.SelectMany(pool.GetRewardParticleSprites)];
        if (pictures.Count == 0) return null;
        var effect = new JackpotSprayEffect(pictures, canvas, origin);
        canvas.Children.Add(new UIElement(nameof(JackpotSprayEffect)) { Place = Place.Fill(), IsTouchable = false, Components = { effect } });
        SoundController.Instance?.PlayFireworkSound();
        return effect;
    }

    protected override void OnFrame()
    {
        float seconds = World.Clock.UnscaledFrameTime;
        int due = Math.Clamp((int)MathF.Ceiling(_age / SpraySeconds * ParticleCount), 1, ParticleCount);
        while (_thrown < due) Throw();
        _age += seconds;
        if (_taps < Taps && _age >= TapStart + _taps * TapGap)
        {
            _taps++;
            HapticManager.TickSoft();
        }

        for (int i = _live.Count - 1; i >= 0; i--)
        {
            _live[i].StepBallistic(Gravity * _screen.Y, seconds);
            if (_live[i].Rect.AnchoredPosition.Y > -(0.5f + FallDepth) * _screen.Y && _age < MostSeconds) continue;
            Return(_live[i]);
            _live.RemoveAt(i);
        }

        if (_live.Count == 0 && _thrown >= ParticleCount) Object.Destroy();
    }

    /// <summary>Also when its screen is closed, which it doesn't outlive.</summary>
    protected override void OnDisabled()
    {
        foreach (RewardParticle particle in _live) Return(particle);
        _live.Clear();
        _thrown = ParticleCount;
        Object.Destroy();
    }

    private static void Return(RewardParticle particle)
    {
        if (!particle.IsDestroyed) ObjectPool.Instance?.ReturnRewardParticle(particle);
    }

    private void Throw()
    {
        _thrown++;
        if (ObjectPool.Instance?.GetRewardParticle() is not { } particle) return;
        particle.Parent = Object;
        particle.Begin(_pictures[RandomSource.Shared.Whole(0, _pictures.Count)], ParticleSize);
        particle.Rect.AnchoredPosition = _mouth + new Vector2(Helpers.Random(_halfWidth), 0f);
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Helpers.Random(SpreadDegrees)));
        particle.Speed = new Vector2(sin, cos) * RandomSource.Shared.Between(LeastSpeed, MostSpeed) * _screen.Y * _speedFactor;
        particle.IsActiveItself = true;
        _live.Add(particle);
    }
}
