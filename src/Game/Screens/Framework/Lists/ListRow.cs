namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>One row or card of a <see cref="ScrollList{T}"/>.</summary>
/// <typeparam name="T">What it shows.</typeparam>
public abstract class ListRow<T>(string name = "row") : OSVElement(name)
{
    private IReadOnlyList<T> _entries = [];

    /// <summary>What it shows now. While the list scrolls, that is one entry after another.</summary>
    protected T Entry => _entries[Index];

    public sealed override void SetContent(int index, object? data)
    {
        base.SetContent(index, data);
        _entries = (IReadOnlyList<T>)data!;
        Show(Entry);
    }

    public sealed override void Refresh() => Show(Entry);

    /// <summary>Shows an entry, or the same one anew. It keeps nothing of an earlier one.</summary>
    protected abstract void Show(T entry);
}
