using System.Diagnostics;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests;

/// <summary>A world without window and sound that the game runs in until the test is over.</summary>
public sealed class TestGame : IDisposable
{
    public const float FrameTime = 1f / 60f;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly TemporaryFolder _playersFolder = new();

    /// <param name="isStepped">False where the test is about the time that the machine takes.</param>
    /// <param name="content">A folder in place of the game's own content.</param>
    /// <param name="launchLink">The link that the game was opened with.</param>
    /// <param name="isForDevelopers">Runs the build that has their tools.</param>
    public TestGame(bool isStepped = true, string? content = null, string launchLink = "", bool isForDevelopers = false)
    {
        AssetStore assets = content is null ? new AssetStore() : new AssetStore(content, ContentTypes.OfProgram);
        World = new World(isStepped) { Preferences = new Preferences(), Assets = assets, Application = new Application { LaunchLink = launchLink, IsDevelopmentBuild = isForDevelopers } };
        DataFolder.Path = _playersFolder.Path;
        GameWorld.Enter(World);
        LogService.ClearAll();
        Scene = World.Scenes.Create("test");
    }

    public World World { get; }

    public Scene Scene { get; }

    /// <summary>What went wrong since the test began.</summary>
    public IEnumerable<string> Errors => LogService.Logs.Select(static entry => entry.message);

    /// <summary>Puts a component on a new object in the scene.</summary>
    public T Add<T>(T component, string name = "object")
        where T : Component
    {
        Scene.Add(new SceneObject(name) { Components = { component } });
        return component;
    }

    /// <summary>Lets runs have the game's bikes.</summary>
    public void AddBikes() => Add(new GameData { BikeDataStorageSO = World.Assets.Load<BikeDataStorageSO>("data/bikes.json") });

    public void RunFrames(int count = 1)
    {
        for (int i = 0; i < count; i++) World.RunFrame(FrameTime);
    }

    /// <summary>Presses a key or button, and lets it go a moment later.</summary>
    public void Press(InputControl control, int heldFrames = 2, float secondsAfter = 2f * FrameTime)
    {
        World.Input.Queue(InputEvent.Changed(control, 1f));
        RunFrames(heldFrames);
        World.Input.Queue(InputEvent.Changed(control, 0f));
        RunSeconds(secondsAfter);
    }

    public void RunSeconds(float seconds) => RunFrames((int)MathF.Ceiling(seconds / FrameTime - 0.001f));

    /// <summary>
    /// Runs frames until something is so. What other threads do takes another number of them each time. An empty frame takes them no time at all:
    /// without a breath after each, seconds of the game would be over before a file is read, and whoever has waited for it in vain would go on without.
    /// </summary>
    public void RunUntil(Func<bool> condition, float mostSeconds = 60f)
    {
        var watch = Stopwatch.StartNew();
        for (int left = (int)(mostSeconds / FrameTime); !condition(); left--)
        {
            Assert.True(left > 0 || watch.Elapsed < Patience, $"It takes too long. {string.Join('\n', Errors)}");
            RunFrames();
            Thread.Sleep(1);
        }
    }

    public void Dispose()
    {
        World.Dispose();
        GameWorld.Leave();
        _playersFolder.Dispose();
    }
}
