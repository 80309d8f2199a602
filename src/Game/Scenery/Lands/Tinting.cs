using System.Globalization;
using System.Runtime.CompilerServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Lets things of a kind differ by some of their colours, as the houses of a street do.</summary>
internal static class Tinting
{
    /// <summary>Whoever wants the same colours shares the painted models.</summary>
    private static readonly ConditionalWeakTable<ColourScheme, Dictionary<string, ColourScheme[]>> Known = [];

    /// <summary>A land's colours with the first of all tints, with the second, and so on. Without any there is one.</summary>
    public static ColourScheme[] Mix(ColourScheme land, Dictionary<string, List<Colour>> tints)
    {
        int count = tints.Values.Select(static choice => choice.Count).Append(0).Max();
        if (count == 0) return [land];
        string name = string.Join(' ', tints.SelectMany(static tint => tint.Value.Select(colour => string.Create(CultureInfo.InvariantCulture, $"{tint.Key} {colour}"))));
        Dictionary<string, ColourScheme[]> known = Known.GetOrCreateValue(land);
        lock (known)
        {
            return known.TryGetValue(name, out ColourScheme[]? mixed) ? mixed : known[name] = [.. Enumerable.Range(0, count).Select(i => Mix(land, tints, i))];
        }
    }

    private static ColourScheme Mix(ColourScheme land, Dictionary<string, List<Colour>> tints, int place)
    {
        var mixed = new ColourScheme { Colours = new Dictionary<string, Colour>(land.Colours) };
        foreach ((string surface, List<Colour> choice) in tints) mixed.Colours[surface] = choice[place % choice.Count];
        return mixed;
    }
}
