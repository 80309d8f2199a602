using System.Numerics;

namespace Korvalo.Engine.UI.Painting;

/// <summary>The lines of all outlines in one list of numbers, which grows while the game runs and is copied to graphics cards.</summary>
internal static class OutlineBook
{
    private static readonly Lock Gate = new();
    private static Vector4[] numbers = new Vector4[1 << 14];

    public static int Count { get; private set; }

    /// <summary>Adds the numbers of one outline and tells where they begin.</summary>
    public static int Add(ReadOnlySpan<Vector4> outline)
    {
        lock (Gate)
        {
            int place = Count;
            while (place + outline.Length > numbers.Length) Array.Resize(ref numbers, numbers.Length * 2);
            outline.CopyTo(numbers.AsSpan(place));
            Count += outline.Length;
            return place;
        }
    }

    /// <summary>All numbers from a place on, with room behind them for whole rows.</summary>
    public static ReadOnlySpan<Vector4> From(int place)
    {
        lock (Gate) return numbers.AsSpan(place);
    }
}
