using Korvalo.Forge.Levels;

namespace Korvalo.Forge.Sheets;

/// <summary>Compares what two levels are made of.</summary>
internal static class Likeness
{
    /// <summary>The kinds of sections that both have, and the share of the first one's way that they take. What only leads on doesn't count.</summary>
    public static (float Share, string[] Kinds) Compare(IReadOnlyList<Stretch> level, IReadOnlyList<Stretch> other)
    {
        HashSet<Type> known = [.. other.Select(static stretch => stretch.Section.GetType())];
        ILookup<bool, Stretch> own = level.Where(static stretch => !stretch.IsPlain).ToLookup(stretch => known.Contains(stretch.Section.GetType()));
        float alike = own[true].Sum(GetLength), all = alike + own[false].Sum(GetLength);
        return (all > 0f ? alike / all : 0f, [.. own[true].Select(static stretch => stretch.Section.GetType().Name).Distinct()]);

        static float GetLength(Stretch stretch) => stretch.To - stretch.From;
    }
}
