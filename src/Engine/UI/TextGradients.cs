/*
 * Holds one table of gradients for the whole program, which several threads may fill and read at
 * once; names match by exact case.
 */
using System.Collections.Concurrent;

namespace Korvalo.Engine.UI;

/// <summary>The gradients that texts call by name with &lt;gradient="name"&gt;.</summary>
public static class TextGradients
{
    private static readonly ConcurrentDictionary<string, TextGradient> Known = new();

    /// <summary>
    /// A name added again replaces its earlier gradient.
    /// </summary>
    public static void Add(string name, in TextGradient gradient) => Known[name] = gradient;

    public static bool TryFind(ReadOnlySpan<char> name, out TextGradient gradient) => Known.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out gradient);
}
