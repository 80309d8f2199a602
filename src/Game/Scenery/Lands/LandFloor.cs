using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>
/// The land around a track that runs along z. Its heights follow the track's, so that from everywhere on it there is something to see below.
/// </summary>
internal sealed class LandFloor : ILandFloor
{
    private const float Step = 5f;
    private const float Reach = 30f;
    private const float FarReach = 120f;

    /// <summary>So far beyond the edge of a pit its banks begin to rise, and so long they do.</summary>
    private const float PitMargin = 4f;

    public const float BankLength = 9f;

    /// <summary>Metres that shores are closer to a gap before the track than behind it.</summary>
    private const float NearShore = 11f;

    /// <summary>The land is so far below the track, and may rise so steeply behind it.</summary>
    public const float TrackMargin = 0.5f;

    public const float BankSlope = 0.7f;

    /// <summary>Land and far row go on so far beyond both ends of the track.</summary>
    private const float Margin = 90f;

    private const float FarMargin = 200f;

    /// <summary>Land reaches across the track from behind the camera.</summary>
    private const float Front = 26f;

    private readonly LandView _view;
    private readonly float _start;
    private readonly float[] _track;
    private readonly float[] _near;
    private readonly float[] _far;
    private readonly float _seaLevel;

    /// <summary>That of the track, if all of the land is measured from there.</summary>
    private readonly float? _lowest;

    public LandFloor(LandView view)
    {
        _view = view;
        (_seaLevel, _lowest) = (view.SeaLevel, view.IsLevel ? view.Lowest : null);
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

    public (float From, float To) Across => (LandView.Back, Front);

    public (float From, float To) Along => (_view.Line[0].X - Margin, _view.Line[^1].X + Margin);

    public (float From, float To) Far => (_view.Line[0].X - FarMargin, _view.Line[^1].X + FarMargin);

    public float LevelAt(float x, float z) => GetLevel(-x, z);

    public float FarLevelAt(float x, float z) => GetLevel(-x, z);

    /// <summary>What the land's height is measured from, so far away from a place on the track.</summary>
    public float GetLevel(float away, float z) => float.Lerp(Read(_near, z), Read(_far, z), ShareOfFar(away));

    /// <summary>How much the land so far away follows all of the track, and not the part nearby.</summary>
    public static float ShareOfFar(float away) => Numbers.SmoothStep((away - 20f) / 80f);

    public float GetTrack(float z) => Read(_track, z);

    public float TrackAt(float x, float z) => GetTrack(z);

    public float HeightAt(float x, float z)
    {
        float behind = Numbers.SmoothStep((-x - 4f) / 14f);
        float height = (_lowest ?? LevelAt(x, z)) - float.Lerp(_view.Drop + _view.Dip, _view.Drop, behind)
            + _view.Roll * float.Lerp(0.4f, 1f, behind) * _view.RollAt(x, z) + MathF.Max(0f, -x - 40f) * _view.Rise;
        if (_view.Sea == 0f) height = _view.Pits.Aggregate(height, (at, pit) => Carve(pit, x, z, at));

        // Where the track leads down from a river, its banks must not hide the bike.
        return MathF.Max(_seaLevel, MathF.Min(height, Read(_track, z) - TrackMargin + MathF.Max(0f, -x - 4f) * BankSlope));
    }

    public bool IsInPit(float x, float z) => _view.Pits.Exists(pit => Beside(pit, x, z) < BankLength * 0.7f);

    public bool IsHidden(float x, float z) => false;

    public float DistanceTo(float x, float z) => -x;

    public float PlaceOf(float x, float z) => z;

    public float HeadingAt(float x, float z) => 0f;

    public IEnumerable<(float X, float Z)> Scatter(LandCrop crop, RandomSource random, float from, float to)
    {
        for (int i = (int)(crop.Count * 0.01f * (to - from)); i > 0; i--)
        {
            float x = -float.Lerp(crop.Away.X, crop.Away.Y, MathF.Pow(random.Fraction(), LandCrop.Nearness));
            yield return (x, random.Between(from, to));
        }
    }

    public Vector3 LayFar(Vector3 planned) => planned;

    public LandFrame? GetFarFrame(float z) => null;

    public LandFrame? GetFrame(float z) => null;

    public bool IsSeen(float x, float z) => true;

    public IEnumerable<(Vector3 Before, Vector3 Behind)> FindShores(LandPit pit)
    {
        for (float x = LandView.Back; x <= Front; x += Step) yield return (new Vector3(x, pit.Floor, ShoreOf(pit, x, -1)), new Vector3(x, pit.Floor, ShoreOf(pit, x, 1)));
    }

    /// <summary>Rivers wind, but they cross the track straight.</summary>
    public static float MiddleOf(LandPit pit, float x) =>
        (pit.From + pit.To) * 0.5f + 16f * Numbers.SmoothStep((MathF.Abs(x) - 8f) / 40f) * MathF.Sin(x / 23f + pit.From);

    /// <summary>Before the track, where the camera is close, water ends next to the gap.</summary>
    private static float HalfWidthOf(LandPit pit, float x) =>
        MathF.Max(4f, (pit.To - pit.From) * 0.5f) + PitMargin + BankLength - (pit.HasWater ? NearShore * Numbers.SmoothStep((x + 3f) / 4f) : 0f);

    /// <summary>Where a river ends along z. Where the track leads down below its water, it stays before that place.</summary>
    /// <param name="side">1 for the end behind the pit, -1 for the one before it.</param>
    public float ShoreOf(LandPit pit, float x, int side)
    {
        float shore = MiddleOf(pit, x) + side * HalfWidthOf(pit, x);
        if (x < -8f) return shore;
        float z = side > 0 ? pit.To : pit.From;
        while ((shore - z) * side > 0f && Read(_track, z) > pit.Floor + 0.7f) z += side;
        return side > 0 ? MathF.Min(z, shore) : MathF.Max(z, shore);
    }

    // Gorges end before the mountains do, or one would look through below those.
    private float Carve(LandPit pit, float x, float z, float height) =>
        Dig(pit, height, Beside(pit, x, z), Numbers.SmoothStep((-x - 35f) / 45f), _view.Flood > 0f, x > 0f);

    /// <param name="beside">Metres from where its banks begin to rise.</param>
    /// <param name="end">How much of a gorge is filled again there, from 0 to 1.</param>
    /// <param name="isFlooded">There is water all around, so that it needs no banks of its own.</param>
    /// <param name="isNear">It lies between the track and the camera, where banks would stand in the picture as wedges.</param>
    public static float Dig(LandPit pit, float height, float beside, float end, bool isFlooded, bool isNear)
    {
        if (!pit.HasWater || isFlooded || isNear)
        {
            float share = MathF.Max(Numbers.SmoothStep(beside / (BankLength * 2f)), end);
            return MathF.Min(height, float.Lerp(pit.Floor - 4f, height, share));
        }

        float bank = MathF.Max(height, pit.Floor + 1.5f);
        float raised = float.Lerp(bank, height, Numbers.SmoothStep((beside - BankLength) / (10f + 2f * (bank - height))));
        return beside < BankLength ? float.Lerp(pit.Floor - 3f, bank, Numbers.SmoothStep(beside / BankLength)) : raised;
    }

    /// <summary>Metres from where its banks begin to rise.</summary>
    public static float Beside(LandPit pit, float x, float z) => MathF.Abs(z - MiddleOf(pit, x)) - HalfWidthOf(pit, x) + BankLength;

    private static float[] Gather(float[] heights, int reach, Func<ArraySegment<float>, float> choose) =>
    [
        .. heights.Select((_, i) =>
        {
            int from = Math.Max(0, i - reach);
            return choose(new ArraySegment<float>(heights, from, Math.Min(heights.Length, i + reach + 1) - from));
        }),
    ];

    private float Read(float[] heights, float z)
    {
        float place = Math.Clamp((z - _start) / Step, 0f, heights.Length - 1.001f);
        int i = (int)place;
        return float.Lerp(heights[i], heights[i + 1], place - i);
    }
}
