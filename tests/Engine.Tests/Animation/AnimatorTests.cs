using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private const float Frame = 0.1f;

    private readonly World _world = new(isStepped: true);
    private readonly SceneObject _thing = new("door");
    private readonly Animator _animator = new();

    public AnimatorTests()
    {
        _animator.Machine = new StateMachine
        {
            States =
            {
                ["Closed"] = new AnimationState { Clip = Slide("closed", 0f, 0f), To = { new AnimationTransition("Open", "Open", 0f) } },
                ["Open"] = new AnimationState
                {
                    Clip = Slide("opening", 0f, 1f),
                    To = { new AnimationTransition("Closed", "Close", 0.2f), new AnimationTransition("Ajar", "Wind > 2 & !Locked", 0f) },
                },
                ["Ajar"] = new AnimationState { To = { new AnimationTransition("Open", "Open", fade: 0f) } },
            },
        };
        _thing.Components.Add(_animator);
        _world.Scenes.Create("test").Add(_thing);
    }

    private float Place => _thing.Transform.LocalPosition.Y;

    public void Dispose() => _world.Dispose();

    [Fact]
    public void TriggersActInTheirOrderAndThoseThatNobodyAwaitsAreForgotten()
    {
        Run(1);
        _animator.SetTrigger("Close");
        Run(1);
        Assert.Equal("Closed", _animator.State);

        _animator.SetTrigger("Open");
        Run(1);
        Assert.Equal(("Open", 0f), (_animator.State, Place));
        Run(5);
        Assert.Equal(0.5f, Place, 0.001f);

        _animator.SetTrigger("Close");
        _animator.SetTrigger("Open");
        Run(2);
        Assert.Equal(("Open", 0.1f), (_animator.State, MathF.Round(Place, 3)));
    }

    [Fact]
    public void ClipsFadeFromWhatIsThereAndWhatNoClipMovesStays()
    {
        _animator.Play("Open", progress: 1f);
        Run(2);
        Assert.Equal(1f, Place);
        _animator.SetTrigger("Close");
        Run(2);
        Assert.Equal(0.5f, Place, 0.001f);
        _animator.SetTrigger("Open");
        Run(3);

        _animator.SetFloat("Wind", 3f);
        _animator.SetBool("Locked", true);
        Run(1);
        Assert.Equal("Open", _animator.State);
        _animator.SetBool("Locked", false);
        Run(4);
        Assert.Equal("Ajar", _animator.State);
        Assert.Equal(0.3f, Place, 0.001f);
    }

    [Fact]
    public void ClipsAreReplacedByTheirStateAndCallOperationsInPassing()
    {
        int calls = 0;
        AnimationClip knock = Slide("knock", 5f, 5f);
        knock.IsLooping = true;
        knock.Cues.Add(new TimelineCue(0f, "Knock"));
        knock.Cues.Add(new TimelineCue(0.95f, "Knock"));
        _animator.Bind("Knock", () => calls++);
        _animator.SetClip("Closed", knock);
        Assert.Contains(knock, _animator.Clips);

        Run(1);
        Assert.Equal((5f, 1), (Place, calls));
        Run(20);
        Assert.Equal(5, calls);

        _thing.IsActiveItself = false;
        _thing.IsActiveItself = true;
        Run(1);
        Assert.Equal(6, calls);
    }

    [Fact]
    public void AWayWithoutConditionsOpensWhenTheClipHasPlayedOnceEvenIfThatGoesRound()
    {
        AnimationClip wave = Slide("wave", 3f, 3f);
        wave.IsLooping = true;
        _animator.Machine!.States["Wave"] = new AnimationState { Clip = wave, To = { new AnimationTransition("Closed", fade: 0f) } };
        _animator.Play("Wave");
        Run(10);
        Assert.Equal("Wave", _animator.State);
        Run(2);
        Assert.Equal("Closed", _animator.State);
    }

    [Fact]
    public void InterfacesMoveInRealTimeByAnyNumberOfTheirElements()
    {
        var button = new Korvalo.Engine.UI.Image("button");
        var label = new Korvalo.Engine.UI.Image("icon") { Colour = Colour.White };
        button.Children.Add(label);
        var clip = new AnimationClip("appear")
        {
            Length = 1f,
            Numbers =
            {
                new ValueTrack("", "alpha", Curve.Linear()),
                new ValueTrack("icon", "colour.a", Curve.Linear()),
                new ValueTrack("icon", "localScale", Curve.Linear(endValue: 2f)),
            },
        };
        button.Components.Add(new Animator { Machine = StateMachine.Of([clip]), IsInRealTime = true });
        _thing.Scene!.Add(button);
        _world.Clock.Scale = 0f;
        Run(6);
        Assert.Equal(0.5f, button.Alpha, 0.001f);
        Assert.Equal(0.5f, label.Colour.A, 0.001f);
        Assert.Equal(1f, label.Transform.LocalScale.Z, 0.001f);
    }

    [Fact]
    public void FilesTellOfWaysThatLeadNowhereAndOfAWrongStart()
    {
        using var folder = new TemporaryFolder();
        folder.Write("data/lamp.json", """
            {
              "StateMachine": {
                "start": "Drak",
                "states": {
                  "Dark": { "to": [{ "state": "Bright", "when": "On" }] },
                  "Bright": { "clip": "data/flicker.json", "to": [{ "state": "Dusk", "when": "Off" }] }
                }
              }
            }
            """);
        folder.Write("data/flicker.json", """
            {
              "AnimationClip": {
                "length": 2,
                "numbers": [{ "member": "localPosition.x", "curve": 4 }],
                "cues": [{ "time": 1, "operation": "Buzz" }]
              }
            }
            """);
        var assets = new AssetStore(folder.Path, ContentTypes.OfProgram);
        using var log = new LogListener("lamp.json");
        _animator.Machine = (StateMachine)assets.Load<DataAsset>("data/lamp.json");
        Run(2);
        Assert.Equal("Dark", _animator.State);
        Assert.Equal(2, log.Entries.Count);
        Assert.Contains("Drak", log.Entries[0].Message);
        Assert.Contains("Dusk", log.Entries[1].Message);
        Assert.Equal(["flicker"], _animator.Clips.Select(static clip => clip.Name));

        Run(1);
        _animator.SetTrigger("On");
        Run(3);
        Assert.Equal(4f, _thing.Transform.LocalPosition.X);
        _animator.SetTrigger("Off");
        Run(1);
        Assert.Equal("Bright", _animator.State);
    }

    private static AnimationClip Slide(string name, float from, float to) =>
        new(name) { Length = 1f, Numbers = { new ValueTrack("", "localPosition.y", Curve.Linear(startValue: from, endValue: to)) } };

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++) _world.RunFrame(Frame);
    }
}
