using Korvalo.Engine.Animation;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Animation;

public sealed class TimelineTests : IDisposable
{
    private readonly World _world = new(isStepped: true);

    public void Dispose() => _world.Dispose();

    [Fact]
    public void OperationsAreCalledInTimeWhateverOneOfThemDoes()
    {
        var calls = new List<string>();
        using var log = new LogListener("stage");
        var timeline = new Timeline
        {
            IsInRealTime = true,
            Cues = { new(0.2f, "drop"), new(0f, "lift"), new(0.1f, "broken"), new(0.1f, "missing"), new(0.1f, "shine") },
        };
        _world.Scenes.Create("test").Add(new SceneObject("stage") { Components = { timeline } });
        foreach (string name in new[] { "lift", "shine", "drop" }) timeline.Bind(name, () => calls.Add(name));
        timeline.Bind("broken", () => throw new InvalidOperationException());
        _world.Clock.Scale = 0f;

        timeline.Play();
        _world.RunFrame(0.1f);
        Assert.Equal(["lift", "shine"], calls);
        Assert.Equal(2, log.Entries.Count);

        _world.RunFrame(0.1f);
        Assert.Equal(["lift", "shine", "drop"], calls);
        Assert.False(timeline.IsPlaying);

        timeline.Play();
        timeline.Object.IsActiveItself = false;
        timeline.Object.IsActiveItself = true;
        _world.RunFrame(0.1f);
        Assert.Equal(3, calls.Count);
    }
}
