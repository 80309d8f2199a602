using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class CallOrderTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly List<string> _calls = [];

    [Fact]
    public void ComponentsLiveInOrder()
    {
        Scene scene = _world.Scenes.Create("test");
        var parent = new SceneObject("parent") { Components = { new Diary(_calls) }, Children = { new SceneObject("child") { Components = { new Diary(_calls) } } } };
        Assert.Empty(_calls);

        scene.Add(parent);
        Assert.Equal("parent wake, parent enabled, child wake, child enabled", Take());

        _world.RunFrame(0.02f);
        Assert.Equal("parent start, child start, parent step, child step, parent frame, child frame, parent late, child late", Take());

        parent.Destroy();
        Assert.True(parent.IsAlive());
        _world.RunFrame(0.001f);
        Assert.Equal("parent frame, child frame, parent late, child late, parent disabled, child disabled, child destroyed, parent destroyed", Take());
        Assert.False(parent.IsAlive());
    }

    public void Dispose() => _world.Dispose();

    private string Take()
    {
        string calls = string.Join(", ", _calls);
        _calls.Clear();
        return calls;
    }

    private sealed class Diary(List<string> calls) : Component
    {
        protected internal override void OnWake() => Note("wake");

        protected internal override void OnEnabled() => Note("enabled");

        protected internal override void OnStart() => Note("start");

        protected internal override void OnPhysicsStep() => Note("step");

        protected internal override void OnFrame() => Note("frame");

        protected internal override void OnLateFrame() => Note("late");

        protected internal override void OnDisabled() => Note("disabled");

        protected internal override void OnDestroyed() => Note("destroyed");

        private void Note(string call) => calls.Add($"{Object.Name} {call}");
    }
}
