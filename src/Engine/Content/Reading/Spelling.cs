namespace Korvalo.Engine.Content.Reading;

/// <summary>Guesses what a misspelt name was to be.</summary>
internal static class Spelling
{
    /// <summary>A question to put behind a complaint, or nothing if no name is near.</summary>
    public static string Suggest(string name, IEnumerable<string> known)
    {
        string? nearest = known.MinBy(each => GetDistance(name, each));
        int limit = Math.Clamp(name.Length / 2, 1, 3);
        return nearest is not null && GetDistance(name, nearest) <= limit ? $" Did you mean \"{nearest}\"?" : "";
    }

    /// <summary>How many letters must be changed, added or dropped.</summary>
    private static int GetDistance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 0; i < a.Length; i++)
        {
            int corner = row[0]++;
            for (int j = 0; j < b.Length; j++)
            {
                int change = corner + (char.ToLowerInvariant(a[i]) == char.ToLowerInvariant(b[j]) ? 0 : 1);
                corner = row[j + 1];
                row[j + 1] = Math.Min(change, Math.Min(row[j], corner) + 1);
            }
        }

        return row[^1];
    }
}
