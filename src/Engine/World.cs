using System.Collections.Concurrent;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Korvalo.Engine.UI;

namespace Korvalo.Engine;

/// <summary>
/// Everything that runs together: scenes, clock, physics, routines and tweens. It needs neither window nor sound;
/// whoever owns it calls <see cref="RunFrame"/>.
/// </summary>
public sealed class World : IDisposable
{
    private readonly List<IMortal> _doomed = [];
    private readonly ConcurrentQueue<Action> _posted = [];
    private Preferences? _preferences;

    /// <param name="isStepped">True where a test or tool steps the frames: neither the machine's clock nor chance has a say.</param>
    public World(bool isStepped = false)
    {
        if (isStepped) RandomSource.Shared.Seed(0);
        Application = new Application();
        Clock = new Clock(isStepped);
        Routines = new RoutineRunner(Clock);
        Tweens = new TweenRunner(Clock);
        CameraRig = new CameraRig(Clock);
        Physics = new PhysicsWorld();
        Sound = new SoundSystem(Picture);
        Scenes = new SceneSet(this);
        UI = new UISystem(this);
    }

    /// <summary>At the front of each frame, before anything else: the window hands over here what its devices say.</summary>
    public event Action? FrameBegins;

    /// <summary>After the physics steps, before all frame calls: timers run here.</summary>
    public event Action? BeforeFrameCalls;

    /// <summary>After all late frame calls, when the cameras stand in their place: interfaces are laid out here.</summary>
    public event Action? AfterLateFrameCalls;

    /// <summary>The program and its screen. A host puts one with a window here.</summary>
    public Application Application
    {
        get;
        init
        {
            field = value;
            value.Paused += () => _preferences?.Flush();
        }
    }

    /// <summary>False where a tool works on its scenes and nobody plays.</summary>
    public bool IsPlaying { get; init; } = true;

    /// <summary>The content that it draws on. Worlds can share one store.</summary>
    public AssetStore Assets { get => field ??= new AssetStore(); init; }

    /// <summary>The player's small settings. Those of a stepped world are forgotten with it.</summary>
    public Preferences Preferences
    {
        get => _preferences ??= Clock.IsStepped ? new Preferences() : new Preferences(DataFolder.Find("preferences.json"));
        init => _preferences = value;
    }

    public Clock Clock { get; }

    /// <summary>Keyboard, mouse, fingers and gamepads.</summary>
    public InputSystem Input { get; } = new();

    public SceneSet Scenes { get; }

    public RoutineRunner Routines { get; }

    public TweenRunner Tweens { get; }

    /// <summary>Moves things by clips and rigs.</summary>
    public AnimationRunner Animations { get; } = new();

    /// <summary>Decides from where the world is filmed.</summary>
    public CameraRig CameraRig { get; }

    public PhysicsWorld Physics { get; }

    /// <summary>What there is to hear.</summary>
    public SoundSystem Sound { get; }

    /// <summary>What lies in front of the world, and what the player does to it.</summary>
    public UISystem UI { get; }

    /// <summary>What there is to see.</summary>
    public Picture Picture { get; } = new();

    /// <summary>Shown by the developers' overlay, where there is one.</summary>
    public List<DebugPanel> DebugPanels { get; } = [];

    internal CallRegister Calls { get; } = new();

    /// <summary>Leaves a call for the front of the next frame. Any thread may do so, with an answer from a server for instance.</summary>
    public void Post(Action call) => _posted.Enqueue(call);

    /// <summary>Runs one frame of so many real seconds.</summary>
    public void RunFrame(float seconds)
    {
        Clock.BeginFrame(seconds);
        Callbacks.Raise(FrameBegins);
        RunPosted();
        Input.Update();
        Scenes.AdvanceLoadings();

        Calls.StartWaiting();
        while (Clock.TryBeginStep())
        {
            if (Physics.IsHeld) continue;
            Physics.ShowExactly();
            Calls.CallSteps();
            Physics.Step();
            Calls.StartWaiting();
        }

        Physics.ShowBetweenSteps(Clock.StepFraction);
        Callbacks.Raise(BeforeFrameCalls);
        Calls.StartWaiting();
        Calls.CallFrames();
        Routines.ResumeFrame();
        Tweens.Update();
        Animations.Update();
        Calls.CallLateFrames();
        CameraRig.Update();
        Callbacks.Raise(AfterLateFrameCalls);
        Routines.ResumeEndOfFrame();
        DestroyDoomed();
        Sound.Update(Clock.UnscaledFrameTime);
        Input.EndFrame();
        _preferences?.Update(Clock.UnscaledFrameTime);
    }

    public void Dispose()
    {
        Application.Quit();
        Scenes.UnloadAll();
        Physics.Dispose();
        Sound.Dispose();
        _preferences?.Flush();
    }

    internal void Destroy(IMortal thing) => _doomed.Add(thing);

    /// <summary>It goes at the end of this frame.</summary>
    internal bool IsDoomed(IMortal thing) => _doomed.Contains(thing);

    private void RunPosted()
    {
        // What they post in turn waits for the next frame.
        for (int i = _posted.Count; i > 0 && _posted.TryDequeue(out Action? call); i--) Callbacks.Raise(call);
    }

    private void DestroyDoomed()
    {
        // What is destroyed may doom others, which go in the same frame.
        for (int i = 0; i < _doomed.Count; i++)
        {
            if (_doomed[i] is SceneObject thing) thing.DestroyNow();
            else if (_doomed[i] is Component component) component.DestroyNow();
            else if (_doomed[i] is Scene scene) Scenes.UnloadNow(scene);
        }

        _doomed.Clear();
    }
}
