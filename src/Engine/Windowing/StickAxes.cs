using System.Numerics;

namespace Korvalo.Engine.Windowing;

/// <summary>Puts a stick together from its two axes, which are told one by one.</summary>
internal struct StickAxes
{
    /// <summary>Worn sticks rest this far from the middle.</summary>
    private const float Slack = 0.125f;

    /// <summary>And don't quite reach the edge.</summary>
    private const float Reach = 0.95f;

    private Vector2 _raw;

    public Vector2 SetX(short value) => Set(new Vector2(Share(value), _raw.Y));

    /// <summary>Devices count downwards.</summary>
    public Vector2 SetY(short value) => Set(new Vector2(_raw.X, -Share(value)));

    /// <summary>0 to 1, or -1 to 1 where there is a middle.</summary>
    public static float Share(short value) => MathF.Max(value / 32767f, -1f);

    private Vector2 Set(Vector2 raw)
    {
        _raw = raw;
        float length = raw.Length();
        return length <= Slack ? Vector2.Zero : raw / length * Math.Clamp((length - Slack) / (Reach - Slack), 0f, 1f);
    }
}
