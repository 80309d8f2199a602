using System.Numerics;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// The heights of the land around a track. They follow the track's, so that from everywhere on it there is something to see below. All in metres.
/// </summary>
internal sealed class LandFloor
{
    private const float Step = 5f;
    private const float Reach = 30f;
    private const float FarReach = 120f;

    /// <summary>So far beyond the edge of a pit its banks begin to rise, and so long they do.</summary>
    private const float PitMargin = 4f;

    private const float BankLength = 9f;

    /// <summary>The land is so far below the track, and may rise so steeply behind it.</summary>
    private const float TrackMargin = 0.5f;

    private const float BankSlope = 0.7f;

    private readonly LandView _view;
    private readonly float _start;
    private readonly float[] _track;
    private readonly float[] _near;
    private readonly float[] _far;

    public LandFloor(LandView view)
    {
        _view = view;
        _start = view.Line[0].X - FarReach;
        int count = (int)((view.Line[^1].X + FarReach - _start) / Step) + 1;
        var line = new float[count];
        int next = 0;
        for (int i = 0; i < count; i++)
        {
            float z = _start + i * Step;
            while (next + 1 < view.Line.Count && view.Line[next].X < z) next++;
            (Vector2 before, Vector2 after) = (view.Line[Math.Max(0, next - 1)], view.Line[next]);
            float share = after.X > before.X ? Math.Clamp((z - before.X) / (after.X - before.X), 0f, 1f) : 1f;
            line[i] = float.Lerp(before.Y, after.Y, share);
        }

        _track = Gather(line, 1, static heights => heights.Min());

        // The mean of lowest places is nowhere above the track.
        int reach = (int)(Reach / Step);
        _near = Gather(Gather(line, reach, static heights => heights.Min()), reach, static heights => heights.Average());
        _far = Gather(line, (int)(FarReach / Step), static heights => heights.Average());
    }

    /// <summary>What the land's height is measured from.</summary>
    public float LevelAt(float x, float z) => float.Lerp(Read(_near, z), Read(_far, z), Soft((-x - 20f) / 80f));

    public float HeightAt(float x, float z)
    {
        float behind = Soft((-x - 4f) / 14f);
        float height = LevelAt(x, z) - float.Lerp(_view.Drop + 3f, _view.Drop, behind)
            + _view.Roll * float.Lerp(0.4f, 1f, behind) * Landforms.Wave(x, z, 34f, _view.Seed) + MathF.Max(0f, -x - 40f) * _view.Rise;
        foreach (LandPit pit in _view.Pits) height = Carve(pit, x, z, height);

        // Where the track leads down from a river, its banks must not hide the bike.
        return MathF.Min(height, Read(_track, z) - TrackMargin + MathF.Max(0f, -x - 4f) * BankSlope);
    }

    /// <summary>Where nothing grows.</summary>
    public bool IsInPit(float x, float z) => _view.Pits.Exists(pit => Beside(pit, x, z) < BankLength * 0.7f);

    /// <summary>Rivers wind, but they cross the track straight.</summary>
    public static float MiddleOf(LandPit pit, float x) =>
        (pit.From + pit.To) * 0.5f + 16f * Soft((MathF.Abs(x) - 8f) / 40f) * MathF.Sin(x / 23f + pit.From);

    public static float HalfWidthOf(LandPit pit) => MathF.Max(4f, (pit.To - pit.From) * 0.5f) + PitMargin + BankLength;

    /// <summary>Where a river ends along z. Where the track leads down below its water, it stays before that place.</summary>
    /// <param name="side">1 for the end behind the pit, -1 for the one before it.</param>
    public float ShoreOf(LandPit pit, float x, int side)
    {
        float shore = MiddleOf(pit, x) + side * HalfWidthOf(pit);
        if (x < -8f) return shore;
        float z = side > 0 ? pit.To : pit.From;
        while ((shore - z) * side > 0f && Read(_track, z) > pit.Floor + 0.7f) z += side;
        return side > 0 ? MathF.Min(z, shore) : MathF.Max(z, shore);
    }

    private static float Carve(LandPit pit, float x, float z, float height)
    {
        float beside = Beside(pit, x, z);
        if (!pit.HasWater)
        {
            // Gorges end before the mountains do, or one would look through below those.
            float share = MathF.Max(Soft(beside / (BankLength * 2f)), Soft((-x - 35f) / 45f));
            return MathF.Min(height, float.Lerp(pit.Floor - 4f, height, share));
        }

        float bank = MathF.Max(height, pit.Floor + 1.5f);
        float raised = float.Lerp(bank, height, Soft((beside - BankLength) / (10f + 2f * (bank - height))));
        return beside < BankLength ? float.Lerp(pit.Floor - 3f, bank, Soft(beside / BankLength)) : raised;
    }

    private static float Beside(LandPit pit, float x, float z) => MathF.Abs(z - MiddleOf(pit, x)) - HalfWidthOf(pit) + BankLength;

    private static float[] Gather(float[] heights, int reach, Func<ArraySegment<float>, float> choose) =>
    [
        .. heights.Select((_, i) =>
        {
            int from = Math.Max(0, i - reach);
            return choose(new ArraySegment<float>(heights, from, Math.Min(heights.Length, i + reach + 1) - from));
        }),
    ];

    private static float Soft(float share)
    {
        float t = Math.Clamp(share, 0f, 1f);
        return t * t * (3f - 2f * t);
    }

    private float Read(float[] heights, float z)
    {
        float place = Math.Clamp((z - _start) / Step, 0f, heights.Length - 1.001f);
        int i = (int)place;
        return float.Lerp(heights[i], heights[i + 1], place - i);
    }
}
