namespace Korvalo.Game.Data.Garage;

/// <summary>One end of a bike that drops onto its wheel, and rocks until it stands.</summary>
internal struct StandSpring
{
    /// <summary>Metres that the spring stretches by when it carries nothing.</summary>
    public const float Droop = 0.055f;

    private const float Gravity = 9.81f;
    private const float LongestStep = 1f / 240f;
    private const float Damping = 9f;

    /// <summary>Metres that it gives way at most.</summary>
    private const float Deepest = 0.11f;

    /// <summary>Metres above where it rests.</summary>
    public float Height;

    private float _speed;

    /// <summary>How far the wheel below it is off the ground.</summary>
    public readonly float WheelHeight => MathF.Max(0f, Height - Droop);

    /// <summary>Lets it go at a height.</summary>
    public void Drop(float height) => (Height, _speed) = (height, 0f);

    /// <param name="softness">1 is the usual spring.</param>
    public void Step(float seconds, float softness)
    {
        for (float left = MathF.Min(seconds, 0.1f); left > 0f; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            float push = Height < Droop ? -Height * Gravity / Droop / softness - _speed * Damping : -Gravity;
            _speed += push * step;
            Height += _speed * step;
            if (Height >= -Deepest) continue;
            (Height, _speed) = (-Deepest, MathF.Max(0f, _speed));
        }
    }
}
