using System.Diagnostics.CodeAnalysis;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

/// <summary>Small rules for arrays, lists, dictionaries and texts. Only where a rule says so may they be missing or empty.</summary>
public static partial class ExtensionMehtods
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? s) => string.IsNullOrEmpty(s);

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array is not { Length: > 0 };

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this List<T>? list) => list is not { Count: > 0 };

    public static bool IsNotNullAndHasIndex<T>([NotNullWhen(true)] this T[]? array, int index) => array is not null && (uint)index < (uint)array.Length;

    public static bool IsNotNullAndHasIndex<T>([NotNullWhen(true)] this List<T>? list, int index) => list is not null && (uint)index < (uint)list.Count;

    public static T Last<T>(this T[] array) => array[^1];

    public static T Last<T>(this List<T> list) => list[^1];

    public static T SecondLast<T>(this List<T> list) => list[^2];

    public static List<T> SubList<T>(this List<T> list, int startIndex, int lenght) => list.GetRange(startIndex, lenght);

    public static T[] SubArray<T>(this T[] array, int offset, int length) => array.AsSpan(offset, length).ToArray();

    public static T[] CreateNewArrayWithAdditionalElement<T>(this T[] array, T value) => [.. array, value];

    /// <summary>The place of the first element that equals the item, or -1.</summary>
    public static int GetIndexOf<T>(this T[] array, T item) => Array.IndexOf(array, item);

    /// <summary>Any element; the default where there is none, which is logged.</summary>
    public static T? GetRandomElement<T>(this T[]? array)
    {
        if (!array.IsNullOrEmpty()) return array[RandomSource.Shared.Whole(0, array.Length)];
        D.LogError("hei!");
        return default;
    }

    /// <inheritdoc cref="GetRandomElement{T}(T[])"/>
    public static T? GetRandomElement<T>(this List<T>? list)
    {
        if (!list.IsNullOrEmpty()) return list[RandomSource.Shared.Whole(0, list.Count)];
        D.LogError("hei!");
        return default;
    }

    /// <summary>Deals the elements into two heaps and lays one on the other. Within each heap they keep their order.</summary>
    public static T[] Shuffle<T>(this T[] array) => [.. array.OrderBy(static _ => Helpers.RandomBool)];

    /// <summary>A new dictionary with the same entries in the same order.</summary>
    public static Dictionary<T, U> Clone<T, U>(this Dictionary<T, U> dictionary)
        where T : notnull => new(dictionary);

    /// <summary>The value, or the default where there is no such key or no dictionary.</summary>
    public static K? GetValueOrNull<T, K>(this Dictionary<T, K>? dictionary, T key)
        where T : notnull => dictionary is not null && dictionary.TryGetValue(key, out K? value) ? value : default;

    /// <summary>The value, or another one where there is no such key or no dictionary.</summary>
    public static K GetValueOrDefault<T, K>(this Dictionary<T, K>? dictionary, T key, K defaultValue)
        where T : notnull => dictionary is not null && dictionary.TryGetValue(key, out K? value) ? value : defaultValue;
}
