using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>The tricks from one landing to the next, and what they are worth together.</summary>
public sealed class TrickCombo
{
    private const int Kinds = 4;
    private const float LongStoppie = 50f;
    private const float ManyKinds = 2f;
    private const float NoKinds = 0.5f;

    /// <summary>Points for a flip, or for a metre, of each kind.</summary>
    public float[] rewardPerTrick = [20f, 20f, 1f, 2f];

    /// <summary>Metres that a wheelie or stoppie must exceed to count.</summary>
    public float wheelieStartValue = 10f;

    private readonly float[] _values = new float[Kinds];

    public bool IsWorthAnything => GetFactor() > NoKinds;

    public static bool IsFlip(TrickTypes type) => type is TrickTypes.FRONTFLIP or TrickTypes.BACKFLIP;

    /// <summary>Flips, or metres.</summary>
    public float this[TrickTypes type] => _values[(int)type];

    /// <param name="amount">Metres since the last call. Each call for a flip counts as one.</param>
    public void Add(float amount, TrickTypes type) => _values[(int)type] += IsFlip(type) ? 1f : amount;

    public bool Qualifies(TrickTypes type) => this[type] > (IsFlip(type) ? 0f : wheelieStartValue);

    public void Clear() => Array.Clear(_values);

    /// <summary>Flips first, then what was ridden on one wheel, the total last. Each further kind raises all of them.</summary>
    public TrickTotal[] GetTotals()
    {
        Span<float> points = stackalloc float[3];
        Span<int> counts = stackalloc int[3];
        for (int i = 0; i < Kinds; i++)
        {
            if (!Qualifies((TrickTypes)i)) continue;
            int group = IsFlip((TrickTypes)i) ? 0 : 1;
            points[group] += rewardPerTrick[i] * _values[i];
            points[2] += rewardPerTrick[i] * _values[i];
            counts[group] += (int)_values[i];
            counts[2] += (int)_values[i];
        }

        float factor = GetFactor();
        return [new(counts[0], (int)(points[0] * factor)), new(counts[1], (int)(points[1] * factor)), new(counts[2], (int)(points[2] * factor))];
    }

    /// <summary>Tells what it is worth now that it is over.</summary>
    public TrickTotal[] Bank()
    {
        if (this[TrickTypes.STOPPIE] > LongStoppie) AchievementManager.AchievementProgressed("achievement_stop_right_there");
        if (GetFactor() >= ManyKinds) AchievementManager.AchievementProgressed("achievement_combo_master");
        return GetTotals();
    }

    private float GetFactor()
    {
        float factor = NoKinds;
        for (int i = 0; i < Kinds; i++)
        {
            if (Qualifies((TrickTypes)i)) factor += 0.5f;
        }

        return factor;
    }
}
