namespace Korvalo.Game.Shell;

/// <summary>A list that content files can hold many of in one list.</summary>
public sealed class NestedList<T>
{
    public List<T> List = [];
}
