using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Lets things of a kind differ by some of their colours, as the houses of a street do.</summary>
internal static class Tinting
{
    /// <summary>A land's colours with the first of all tints, with the second, and so on. Without any there is one.</summary>
    public static ColourScheme[] Mix(ColourScheme land, Dictionary<string, List<Colour>> tints)
    {
        int count = tints.Values.Select(static choice => choice.Count).Append(0).Max();
        if (count == 0) return [land];
        return
        [
            .. Enumerable.Range(0, count).Select(i =>
            {
                var mixed = new ColourScheme { Colours = new Dictionary<string, Colour>(land.Colours) };
                foreach ((string surface, List<Colour> choice) in tints) mixed.Colours[surface] = choice[i % choice.Count];
                return mixed;
            }),
        ];
    }
}
