using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Experience;

namespace Korvalo.Game.Levels;

/// <summary>Counts what the tricks of a run are worth. A combo counts when it has landed; who crashes loses it.</summary>
public sealed class RunTricks
{
    private const float MostTimeModifier = 5f;

    private readonly TrickTotal[] _totals = new TrickTotal[3];
    private TrickController? _bike;

    /// <summary>The tricks since the last landing. Each has one of its own.</summary>
    public TrickCombo Combo { get; private set; } = new();

    /// <summary>By kind, and all of them last.</summary>
    public IReadOnlyList<TrickTotal> Totals => _totals;

    /// <summary>Tricks of a fast run are worth up to five times as much.</summary>
    /// <param name="time">Seconds that the run took.</param>
    /// <param name="target">Seconds for three stars.</param>
    public static float GetTimeModifier(float time, float target)
    {
        float over = time - target;
        if (over < 0f) return MostTimeModifier;
        return target <= 0f ? 1f : MostTimeModifier - 4f * Math.Clamp(over / (target / 60f * 100f), 0f, 1f);
    }

    /// <summary>Counts what is done on this bike from now on.</summary>
    public void Follow(TrickController? bike)
    {
        if (_bike is not null)
        {
            _bike.TrickDone -= Add;
            _bike.TrickEnded -= Land;
        }

        _bike = bike;
        Combo = new TrickCombo();
        if (bike is null) return;
        bike.TrickDone += Add;
        bike.TrickEnded += Land;
    }

    /// <summary>The run is over. What is still in the air counts, too.</summary>
    public void Finish()
    {
        Land();
        Follow(null);
    }

    internal void Add(float amount, TrickTypes type)
    {
        if (amount > 0f) Combo.Add(amount, type);
    }

    internal void Land()
    {
        if (!Combo.IsWorthAnything)
        {
            Combo.Clear();
            return;
        }

        TrickTotal[] gained = Combo.Bank();
        for (int i = 0; i < gained.Length; i++)
            _totals[i] = new TrickTotal(_totals[i].Count + gained[i].Count, _totals[i].Points + gained[i].Points);
        Combo = new TrickCombo();
    }
}
