namespace Korvalo.Game.Shell.Packing;

/// <summary>A list that content files can hold many of in one list.</summary>
public sealed class NestedList<T>
{
    public List<T> List = [];
}
