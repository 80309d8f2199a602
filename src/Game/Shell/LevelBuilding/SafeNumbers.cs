using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>
/// Gives builders numbers that they can work with: whatever lies outside its limits gets the nearest value inside, and what is no number
/// at all counts as 0. Call <see cref="Report"/> when all are read: it names the object and the numbers in one entry of the log.
/// </summary>
public sealed class SafeNumbers(object owner)
{
    private readonly List<string> _changes = [];

    public float Keep(string name, float value, float min, float max)
    {
        float safe = Math.Clamp(float.IsNaN(value) ? 0f : value, min, max);
        if (!safe.Equals(value)) _changes.Add($"{name} {value} as {safe}");
        return safe;
    }

    public int Keep(string name, int value, int min, int max)
    {
        int safe = Math.Clamp(value, min, max);
        if (safe != value) _changes.Add($"{name} {value} as {safe}");
        return safe;
    }

    /// <summary>None in place of a curve that leads through no real points.</summary>
    public Curve? Keep(string name, Curve? curve)
    {
        if (curve is null || curve.Keys.All(static key => float.IsFinite(key.Time) && float.IsFinite(key.Value))) return curve;
        _changes.Add($"{name} as none");
        return null;
    }

    public void Report()
    {
        if (_changes.Count > 0) D.LogError($"Can't be built with these numbers; it takes {string.Join(", ", _changes)}.", owner);
        _changes.Clear();
    }
}
