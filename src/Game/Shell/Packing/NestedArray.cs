namespace Korvalo.Game.Shell.Packing;

/// <summary>An array that content files can hold many of in one list.</summary>
public sealed class NestedArray<T>
{
    public T[] Array = [];
}
