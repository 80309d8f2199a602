using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Forge.Rides;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The way winds up around a rock, or down. It wants steady gas, and a flight from the top as its prize.</summary>
public sealed class Spiral : Section
{
    /// <summary>Metres that one round must lie above the other.</summary>
    private const float LeastClimb = 5.5f;

    /// <summary>Metres of level ground at its lower end.</summary>
    private const float Landing = 14f;

    /// <summary>Metres from the middle of the way to the rock.</summary>
    private const float Ledge = 2.3f;

    [Range(0.5, 5)]
    public float Turns = 2f;

    /// <summary>Metres.</summary>
    [Range(14, 60)]
    public float Radius = 20f;

    /// <summary>Metres from its start to its end; below 0 it leads down.</summary>
    [Range(-60, 60)]
    public float Climb = 16f;

    /// <summary>Hills on its way up or down; as many in each round, so that no round comes too close to the next.</summary>
    [Range(0, 30)]
    public int Waves;

    /// <summary>Metres.</summary>
    [Range(0.3, 4)]
    public float WaveHeight = 1.6f;

    public override void Build(LevelDraft draft)
    {
        if (Turns > 0.8f && MathF.Abs(Climb) < LeastClimb * Turns)
            throw new InvalidDataException($"A \"Spiral\" of {Turns} turns must climb {LeastClimb * Turns} m at least, not {Climb}.");

        // From its upper end a bridge leads over its rounds.
        float bridge = MathF.Sqrt((Radius + Crossings.Span) * (Radius + Crossings.Span) - Radius * Radius);
        Vector2 start = draft.Pen.Straight(Climb < 0f ? bridge : Landing).End;
        float length = draft.TurnWay(-360f * Turns, Radius);
        if (Waves > 0) draft.Pen.RiseInWaves(length, Climb, Waves, WaveHeight);
        else Wind(draft.Pen, length, Climb);
        float end = start.Y + Climb;
        draft.Towers.Add(new LandTower
        {
            X = -Radius, Z = start.X, Radius = Radius - Ledge, Top = MathF.Max(start.Y, end) - 0.3f, Foot = MathF.Min(start.Y, end),
        });
        draft.Reserve(start.X - 1f, start.X + length + 1f);
        draft.Pen.Straight(Climb > 0f ? bridge : Landing);
    }

    /// <summary>An even slope, so that all rounds lie as far apart.</summary>
    private static void Wind(TrackProfile pen, float length, float height)
    {
        const float softness = 60f, steepest = 45f;
        float side = MathF.Sign(height), up = MathF.Abs(height), start = pen.End.Y;
        (float low, float high) = (0f, steepest);
        for (int i = 0; i < 30; i++)
        {
            float middle = (low + high) / 2f;
            if (GetHeight(middle, out _) < up) low = middle;
            else high = middle;
        }

        _ = GetHeight(low, out float straight);
        pen.Bend(softness, side * low).Straight(straight).Bend(softness, -side * low).Level(start + height);

        float GetHeight(float angle, out float between)
        {
            (float sine, float cosine) = MathF.SinCos(angle * Rotations.ToRadians);
            between = (length - 2f * softness * sine) / cosine;
            return between * sine + 2f * softness * (1f - cosine);
        }
    }
}
