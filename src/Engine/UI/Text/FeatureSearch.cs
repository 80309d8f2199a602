namespace Korvalo.Engine.UI.Text;

/// <summary>Finds what a font does for a feature such as "kern" in its layout tables.</summary>
internal static class FeatureSearch
{
    /// <summary>The subtables of the first lookup of a feature, with the kind of that lookup.</summary>
    public static (int Kind, int[] Subtables) Find(FontFile font, int layoutTable, string feature)
    {
        int features = layoutTable + font.Read16(layoutTable + 6);
        int lookups = layoutTable + font.Read16(layoutTable + 8);
        int count = font.Read16(features);
        for (int i = 0; i < count; i++)
        {
            int record = features + 2 + i * 6;
            if (!font.HasTag(record, feature)) continue;
            int table = features + font.Read16(record + 4);
            if (font.Read16(table + 2) == 0) continue;
            return ReadLookup(font, lookups + font.Read16(lookups + 2 + font.Read16(table + 4) * 2));
        }

        return (0, []);
    }

    private static (int Kind, int[] Subtables) ReadLookup(FontFile font, int lookup)
    {
        int kind = font.Read16(lookup);
        var subtables = new int[font.Read16(lookup + 4)];
        for (int i = 0; i < subtables.Length; i++) subtables[i] = lookup + font.Read16(lookup + 6 + i * 2);
        return (kind, subtables);
    }
}
