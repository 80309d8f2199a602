using System.Collections;
using System.Reflection;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.Scenes;

/// <summary>
/// A part of an object that makes it do something. Its life: woken once, enabled, started before its first frame or
/// physics step, then called each step and frame while enabled; disabled, and destroyed. Only overridden calls are made.
/// </summary>
public abstract class Component : IMortal
{
    private readonly ComponentCalls _calls;
    private SceneObject? _object;
    private List<Routine>? _routines;
    private HashSet<(Type, MethodBase?)>? _failures;
    private bool _isEnabled = true;
    private bool _isAwake;
    private bool _isDying;

    protected Component() => _calls = ComponentCalls.Of(GetType());

    /// <summary>The object it belongs to. It must have been added to one.</summary>
    public SceneObject Object => _object ?? throw new InvalidOperationException($"This {GetType().Name} belongs to no object yet.");

    public Transform Transform => Object.Transform;

    /// <summary>The world it lives in. Its object must have joined a scene.</summary>
    public World World => Object.World ?? throw new InvalidOperationException($"{Object} has not joined a scene yet.");

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch. Routines go on while it is off; step and frame calls don't.</summary>
    [Stored]
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value) return;
            _isEnabled = value;
            if (_object is not null) RefreshActivity();
        }
    }

    /// <summary>Enabled, awake, and its object is active.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Made by another component while the game runs: files of the scene leave it out.</summary>
    public bool IsGenerated { get; set; }

    /// <summary>Where it is seen, with all that shares its picture.</summary>
    internal Picture Picture => Object.Scene?.Picture ?? throw new InvalidOperationException($"{Object} has not joined a scene yet.");

    /// <summary>What tells it in files from others of its type on the same object.</summary>
    internal string Label { get; set; } = "";

    /// <summary>Its name in files.</summary>
    internal string Key => Label.Length > 0 ? $"{GetType().Name}@{Label}" : GetType().Name;

    internal bool IsStarted { get; private set; }

    public override string ToString() => _object is null ? GetType().Name : $"{_object} ({GetType().Name})";

    /// <summary>
    /// Starts a routine that ends with this component or when its object is switched off. Runs it up to its first wait.
    /// While its object is off, that is logged and the routine is over before it begins.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        if (!Object.IsActive || IsDestroyed || _isDying)
        {
            Log.Error("This component is destroyed or its object is not active, so it can't start a routine.", this);
            return Routine.Refuse(steps);
        }

        Routine routine = World.Routines.Start(steps, this);

        // Its first steps may have switched off or destroyed what it belongs to.
        if (!Object.IsActive || IsDestroyed || _isDying) routine.Stop();
        if (routine.IsDone) return routine;

        _routines ??= [];
        _routines.RemoveAll(static old => old.IsDone);
        _routines.Add(routine);
        return routine;
    }

    public void StopAllRoutines()
    {
        if (_routines is null) return;
        foreach (Routine routine in _routines) routine.Stop();
        _routines.Clear();
    }

    /// <summary>Removes this component at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (_object?.World is { } world) world.Destroy(this);
        else DestroyNow();
    }

    /// <summary>Removes this component within this call.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed || _isDying) return;
        _isEnabled = false;
        if (_object is not null) RefreshActivity();
        EndLife();
        _object?.Components.Remove(this);
    }

    /// <summary>Once, when its object first becomes active: within the call that made it so.</summary>
    protected internal virtual void OnWake()
    {
    }

    protected internal virtual void OnEnabled()
    {
    }

    /// <summary>Once, before the first step or frame, when everything created with it is awake.</summary>
    protected internal virtual void OnStart()
    {
    }

    /// <summary>Every 0.02 s of game time, before the physics moves on.</summary>
    protected internal virtual void OnPhysicsStep()
    {
    }

    protected internal virtual void OnFrame()
    {
    }

    /// <summary>Each frame, after all frame calls, routines and tweens.</summary>
    protected internal virtual void OnLateFrame()
    {
    }

    protected internal virtual void OnDisabled()
    {
    }

    /// <summary>Once, if it ever woke.</summary>
    protected internal virtual void OnDestroyed()
    {
    }

    internal void JoinObject(SceneObject owner)
    {
        if (_object is not null) throw new InvalidOperationException($"{this} belongs to {_object} already.");
        _object = owner;
    }

    /// <summary>Wakes, enables or disables it, whatever its own switch and its object now ask for.</summary>
    internal void RefreshActivity()
    {
        SceneObject owner = Object;
        if (owner.IsActive && !_isAwake && !_isDying)
        {
            _isAwake = true;
            Call(static component => component.OnWake(), nameof(OnWake));
        }

        bool shouldRun = _isEnabled && _isAwake && owner.IsActive && !_isDying;
        if (shouldRun == IsRunning) return;

        IsRunning = shouldRun;
        if (shouldRun)
        {
            owner.World!.Calls.Add(this, _calls);
            Call(static component => component.OnEnabled(), nameof(OnEnabled));
        }
        else
        {
            Call(static component => component.OnDisabled(), nameof(OnDisabled));
        }
    }

    internal void Begin()
    {
        if (IsStarted) return;
        IsStarted = true;
        Call(static component => component.OnStart(), nameof(OnStart));
    }

    internal void EndLife()
    {
        if (IsDestroyed || _isDying) return;
        _isDying = true;

        // It may have switched itself on again, or may be ended while its object is still being switched off.
        if (IsRunning) RefreshActivity();
        StopAllRoutines();
        if (_isAwake) Call(static component => component.OnDestroyed(), nameof(OnDestroyed));
        IsDestroyed = true;
    }

    /// <summary>Makes one of its calls. A failure is logged and harms nobody else.</summary>
    internal void Call(Action<Component> call, string name)
    {
        try
        {
            call(this);
        }
        catch (Exception exception)
        {
            Report(exception, name);
        }
    }

    /// <summary>Logs a failure with this component's name, the first time that it comes from the same place.</summary>
    internal void Report(Exception exception, string call)
    {
        _failures ??= [];
        if (!_failures.Add((exception.GetType(), exception.TargetSite))) return;
        Log.Exception(exception, this, $"{call} failed. Whatever fails again in the same way is not logged again.");
    }
}
