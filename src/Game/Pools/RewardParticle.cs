using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Pools;

/// <summary>One piece of a gain: it bursts out to any side and then homes to a counter, or falls. Whoever has lent it moves it, in units of its parent.</summary>
public sealed class RewardParticle : IconImage
{
    private const float AppearSeconds = 0.15f;

    /// <summary>So long before it arrives it fades, and flies straight to the target.</summary>
    private const float HideSeconds = 1f / 6f;

    /// <summary>It must not circle around the target for ever.</summary>
    private const float MostSeconds = 3f;

    private const float SpinSpeed = 9f;

    private float _age;
    private float _turn;
    private bool _isHiding;

    public RewardParticle()
        : base((Icon?)null, 0f)
    {
        Name = "RewardParticle";
        IgnoresLayout = true;
    }

    /// <summary>Units per second.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>Units per second that each second adds towards the target.</summary>
    public float Acceleration { get; set; }

    public Vector2 TargetPos { get; set; }

    /// <summary>Seconds for which it flies as it was thrown.</summary>
    public float StartGracePeriod { get; set; } = 0.5f;

    /// <summary>It is at its target.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>Puts it to the origin of its parent, with another picture.</summary>
    public void Begin(Icon? icon, float size)
    {
        Icon = icon;
        Place = Place.Centre(size * (icon?.Aspect ?? 1f), size);
        _age = 0f;
        _turn = Helpers.Random(MathF.PI);
        _isHiding = HasArrived = false;
        Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, Helpers.Random(40f)));
        Show(0f);
    }

    /// <summary>Goes on towards the target. True once it is there, or can't be seen any more.</summary>
    public bool FlyParticleTowardsTarget(float seconds)
    {
        if (HasArrived || !IsActive) return true;
        _age += seconds;
        Vector2 way = TargetPos - Rect.AnchoredPosition;
        float distance = way.Length();
        float speed = Speed.Length();
        _isHiding |= distance <= speed * HideSeconds || _age > MostSeconds;
        if (distance <= MathF.Max(speed * seconds, 1f))
        {
            HasArrived = true;
            return true;
        }

        Vector2 towards = way / distance;
        Rect.AnchoredPosition += Speed * seconds;
        if (_isHiding) Speed = towards * MathF.Max(speed, distance / HideSeconds);
        else if (_age > StartGracePeriod) Speed += towards * Acceleration * seconds;
        Show(_isHiding ? MathF.Min(1f, distance / (speed * HideSeconds + 1f)) : 1f);
        return false;
    }

    /// <summary>Falls, for sprays that have no target.</summary>
    public void StepBallistic(float gravity, float seconds)
    {
        if (!IsActive) return;
        _age += seconds;
        Speed -= new Vector2(0f, gravity * seconds);
        Rect.AnchoredPosition += Speed * seconds;
        Show(1f);
    }

    /// <summary>It grows as it sets out, and turns around itself like a coin.</summary>
    private void Show(float part)
    {
        float size = Numbers.Clamp01(_age / AppearSeconds) * (0.5f + 0.5f * part);
        float width = MathF.Max(0.2f, MathF.Abs(MathF.Cos(_turn + _age * SpinSpeed)));
        Rect.LocalScale = new Vector3(size * width, size, 1f);
    }
}
