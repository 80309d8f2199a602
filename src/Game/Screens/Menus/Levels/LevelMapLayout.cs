using System.Numerics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>
/// Where everything stands on the map. The road runs to the right, or upwards on phones held upright, where levels stand on both sides of it.
/// The chosen level is larger than the others, which make room for it.
/// </summary>
internal sealed class LevelMapLayout
{
    /// <summary>What stands on a road that runs to the right, stands so high.</summary>
    private const float Ground = 90f;

    private const float RoadHeight = 60f;
    private const float Gap = 20f;

    /// <summary>From the ends of the road to the middle of its first level and its last one.</summary>
    private const float RoomAtEnds = 330f;

    private const float ChosenSize = 1.55f;

    /// <summary>Upright: the width for which all lengths below are meant.</summary>
    private const float UprightWidth = 1100f;

    private const float UprightSize = 1.05f;
    private const float UprightChosenSize = 1.3f;

    /// <summary>Upright: the menu's bars lie over both ends.</summary>
    private const float RoomBelow = 250f;

    private const float RoomAbove = 430f;
    private const float UprightGap = 44f;

    /// <summary>Upright: a level stands at least so much higher than the one before, on the other side.</summary>
    private const float LeastRise = 130f;

    private const float BonusRoom = 176f;
    private const float RewardRoom = 236f;

    private readonly float[] _levels;
    private readonly float[] _rewards;
    private readonly float _width;
    private readonly float _unit = 1f;

    /// <param name="width">Of the map, on a phone held upright; 0 elsewhere.</param>
    /// <param name="hasBonus">Asked by the place in the order.</param>
    public LevelMapLayout(LevelData[] levels, Func<int, bool> hasBonus, LevelProgressUnlocksSO? unlocks, float width = 0f)
    {
        _width = width;
        _levels = new float[levels.Length];
        _rewards = new float[levels.Length];
        if (!IsUpright)
        {
            Length = Line(levels, unlocks);
            return;
        }

        _unit = width / UprightWidth;
        Length = Climb(levels, hasBonus, unlocks) * _unit;
        for (int i = 0; i < levels.Length; i++) (_levels[i], _rewards[i]) = (_levels[i] * _unit, _rewards[i] * _unit);
    }

    public bool IsUpright => _width > 0f;

    /// <summary>Of the whole road.</summary>
    public float Length { get; }

    /// <summary>So far before the place of a level something of it may be seen.</summary>
    private float Reach => IsUpright ? 900f * _unit : 480f;

    private float Rise => LevelButton.CardSize.Y * (UprightChosenSize - UprightSize) * _unit;

    /// <summary>How many levels are seen at a time, at most.</summary>
    public int CountSeen(float view)
    {
        float step = IsUpright ? (LevelButton.CardSize.Y * UprightSize + UprightGap) * 0.5f * _unit : LevelButton.CardSize.X + Gap;
        return (int)((view + Reach) / step) + 3;
    }

    /// <param name="start">How far along the road the view begins.</param>
    public int FindFirstSeen(float start)
    {
        int first = Array.BinarySearch(_levels, start - Reach);
        return first < 0 ? ~first : first;
    }

    /// <summary>How far along the road the middle of a level is while it is chosen.</summary>
    public float GetMiddle(int index) => IsUpright ? _levels[index] + LevelButton.CardSize.Y * 0.5f * UprightChosenSize * _unit : _levels[index];

    public float GetRewardPlace(int index) => IsUpright ? _rewards[index] + RewardRoom * 0.5f * _unit : _rewards[index];

    /// <summary>Where a level touches the road.</summary>
    /// <param name="focus">The place of the chosen level; between two while that changes.</param>
    public Vector2 GetRoadPlace(int index, float focus)
    {
        (Vector2 foot, float size) = GetLevel(index, focus);
        return IsUpright ? new Vector2(_width * 0.5f, foot.Y + LevelButton.CardSize.Y * 0.5f * size) : new Vector2(foot.X, Ground - 14f - RoadHeight * 0.5f);
    }

    /// <summary>Where the foot of a level stands, and how large it is.</summary>
    /// <inheritdoc cref="GetRoadPlace"/>
    public (Vector2 Foot, float Size) GetLevel(int index, float focus)
    {
        float growth = MathF.Max(0f, 1f - MathF.Abs(index - focus));
        return IsUpright
            ? (new Vector2(GetSide(index), _levels[index] + Rise * Math.Clamp(index - focus, 0f, 1f)), float.Lerp(UprightSize, UprightChosenSize, growth) * _unit)
            : (new Vector2(_levels[index] + Yield(index - focus), Ground), float.Lerp(1f, ChosenSize, growth));
    }

    /// <summary>Where the plate of a bonus level stands on its level, and how large it is.</summary>
    /// <inheritdoc cref="GetRoadPlace"/>
    public (Vector2 Foot, float Size) GetBonus(int index, float focus)
    {
        (Vector2 foot, float size) = GetLevel(index, focus);
        return (foot + new Vector2(40f, LevelButton.CardSize.Y * size), float.Lerp(1f, size, 0.4f));
    }

    /// <summary>Where the foot of the reward stands that lies behind a level, and how large it is.</summary>
    /// <inheritdoc cref="GetRoadPlace"/>
    public (Vector2 Foot, float Size) GetReward(int index, float focus) => IsUpright
        ? (new Vector2(GetSide(index + 1), _rewards[index] + Rise * Math.Clamp(index - focus, 0f, 1f)), _unit)
        : (new Vector2(_rewards[index] + Yield(2f * (index + 0.5f - focus)), Ground), 1f);

    /// <summary>Both neighbours of the chosen level stand farther away from it.</summary>
    private static float Yield(float way) => LevelButton.CardSize.X * (ChosenSize - 1f) * 0.5f * Math.Clamp(way, -1f, 1f);

    private float GetSide(int index) => _width * (index % 2 == 0 ? 0.25f : 0.75f);

    private float Line(LevelData[] levels, LevelProgressUnlocksSO? unlocks)
    {
        float x = RoomAtEnds;
        for (int i = 0; i < levels.Length; i++)
        {
            _levels[i] = x;
            x += LevelButton.CardSize.X + Gap + (unlocks?.GetAdditionalPixelsBetweenLevels(levels[i].OrderNumber) ?? 0);
            _rewards[i] = (_levels[i] + x) * 0.5f;
        }

        return x + RoomAtEnds;
    }

    /// <summary>Each thing stands as low as its side of the road has room.</summary>
    private float Climb(LevelData[] levels, Func<int, bool> hasBonus, LevelProgressUnlocksSO? unlocks)
    {
        Span<float> tops = [RoomBelow, RoomBelow];
        for (int i = 0; i < levels.Length; i++)
        {
            ref float here = ref tops[i % 2], there = ref tops[(i + 1) % 2];
            _levels[i] = i == 0 ? here : MathF.Max(here, _levels[i - 1] + LeastRise);
            here = _levels[i] + LevelButton.CardSize.Y * UprightSize + (hasBonus(levels[i].OrderNumber) ? BonusRoom : 0f) + UprightGap;
            if (unlocks?.GetRewardAtIndex(levels[i].OrderNumber) is null) continue;
            _rewards[i] = MathF.Max(there, _levels[i]);
            there = _rewards[i] + RewardRoom;
        }

        return MathF.Max(tops[0], tops[1]) + RoomAbove;
    }
}
