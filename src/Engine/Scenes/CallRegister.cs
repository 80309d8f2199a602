namespace Korvalo.Engine.Scenes;

/// <summary>Who is called at which moment of a frame, in the order in which they were first enabled.</summary>
internal sealed class CallRegister
{
    private readonly List<Component> _unstarted = [];
    private readonly CallList _steps = new(nameof(Component.OnPhysicsStep), static component => component.OnPhysicsStep());
    private readonly CallList _frames = new(nameof(Component.OnFrame), static component => component.OnFrame());
    private readonly CallList _lateFrames = new(nameof(Component.OnLateFrame), static component => component.OnLateFrame());

    public void Add(Component component, ComponentCalls calls)
    {
        if (!component.IsStarted) _unstarted.Add(component);
        if (calls.PhysicsStep) _steps.Add(component);
        if (calls.Frame) _frames.Add(component);
        if (calls.LateFrame) _lateFrames.Add(component);
    }

    /// <summary>Starts all that wait for it, those included that others create while they start.</summary>
    public void StartWaiting()
    {
        for (int i = 0; i < _unstarted.Count; i++)
        {
            if (_unstarted[i].IsRunning) _unstarted[i].Begin();
        }

        _unstarted.Clear();
    }

    public void CallSteps() => _steps.CallAll();

    public void CallFrames() => _frames.CallAll();

    public void CallLateFrames() => _lateFrames.CallAll();
}
