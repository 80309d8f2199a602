namespace Korvalo.Engine.Scenes;

/// <summary>Components that get one kind of call. Those that have stopped running drop out at the next walk.</summary>
internal sealed class CallList(string name, Action<Component> call)
{
    private readonly List<Component> _members = [];
    private readonly HashSet<Component> _known = [];

    public void Add(Component component)
    {
        if (_known.Add(component)) _members.Add(component);
    }

    /// <summary>Calls each running member. Who joins during the walk waits for the next one.</summary>
    public void CallAll()
    {
        int count = _members.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _members[i];
            if (component is { IsRunning: true, IsStarted: true }) component.Call(call, name);

            if (component.IsRunning) _members[kept++] = component;
            else _known.Remove(component);
        }

        _members.RemoveRange(kept, count - kept);
    }
}
