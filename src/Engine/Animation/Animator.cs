using Korvalo.Engine.Animation.Mixing;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Models;

namespace Korvalo.Engine.Animation;

/// <summary>
/// Moves its object and those below it by the clips of a state machine. Triggers, switches and numbers lead it from state to
/// state; triggers act in the order in which they are set, and one that no way out waits for is forgotten. When its object was
/// switched off, it begins anew.
/// </summary>
public sealed partial class Animator : Animated
{
    public StateMachine? Machine;

    /// <summary>1 is the clips' own speed, 0 stands still.</summary>
    public float Speed = 1f;

    /// <summary>Runs on while the game stands still or is slowed, as interfaces do.</summary>
    public bool IsInRealTime;

    private readonly Dictionary<string, AnimationClip> _ownClips = [];
    private readonly Operations _operations = new();
    private readonly List<Playback> _playing = [];
    private readonly Stack<Playback> _idle = [];
    private readonly List<string> _due = [];
    private ClipMixer? _mixer;
    private AnimationState? _state;

    /// <summary>The name of its state, from the moment on in which it sets out for it.</summary>
    public string State { get; private set; } = "";

    /// <summary>How far it is through the clip of its state, from 0 to 1.</summary>
    public float Progress => _playing.Count > 0 ? _playing[^1].Progress : 0f;

    /// <summary>Every clip that it may play.</summary>
    public IEnumerable<AnimationClip> Clips
    {
        get
        {
            foreach ((string name, AnimationState state) in Machine?.States ?? [])
            {
                if (_ownClips.TryGetValue(name, out AnimationClip? own)) yield return own;
                else if (state.Clip is not null) yield return state.Clip;
                else foreach (BlendPoint point in state.Blend) if (point.Clip is not null) yield return point.Clip;
            }
        }
    }

    /// <summary>The body whose bones have the right lengths, where several share one rig.</summary>
    [Stored]
    public Model? Skeleton
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_mixer is not null) Rebind();
        }
    }

    private ClipMixer Mixer
    {
        get
        {
            if (_mixer is not null) return _mixer;
            _mixer = new ClipMixer(Object);
            if (Skeleton is not null) _mixer.Reset(Skeleton);
            return _mixer;
        }
    }

    /// <summary>Plays a state from its start, whatever leads there.</summary>
    /// <param name="fade">In seconds, from what plays now.</param>
    /// <param name="progress">Begins farther on, from 0 to 1.</param>
    public void Play(string state, float fade = 0f, float progress = 0f)
    {
        if (_state is null) EnterStart();
        if (Enter(state, fade) is { } playback && progress > 0f) playback.Seek(progress);
    }

    /// <summary>Puts a clip in the place of a state's own, here alone. It is heard of when the state is next entered.</summary>
    public void SetClip(string state, AnimationClip? clip)
    {
        if (clip is null) _ownClips.Remove(state);
        else _ownClips[state] = clip;
    }

    /// <summary>Says what happens when a clip calls an operation, in place of what happened before.</summary>
    public void Bind(string operation, Action act) => _operations.Bind(operation, act);

    /// <summary>Looks now for all that its clips move, and not when each of them is first played.</summary>
    public void Prepare()
    {
        foreach (AnimationClip clip in Clips) Mixer.Bind(clip);
    }

    /// <summary>Puts everything back to its rest, looks for it anew, and begins at the start.</summary>
    public void Rebind()
    {
        if (Skeleton is not null) Mixer.Reset(Skeleton);
        else Mixer.Reset();
        _triggers.Clear();
        EnterStart();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (!Object.IsActive) _state = null;
    }

    protected internal override void OnAnimate()
    {
        if (_state is null) EnterStart();
        if (_state is null) return;
        FollowTriggers();
        FollowNumbers();

        float seconds = (IsInRealTime ? World.Clock.UnscaledFrameTime : World.Clock.FrameTime) * Speed;
        for (int i = 0; i < _playing.Count; i++)
        {
            _playing[i].Number = GetFloat(_playing[i].NumberId);
            _playing[i].Advance(seconds);
        }

        // A clip that fades out calls for nothing more.
        _playing[^1].Listen(_due);
        DropHidden();
        Mixer.Begin();
        for (int i = 0; i < _playing.Count; i++) _playing[i].Mix(Mixer);
        Mixer.Write();
        CallDue();
    }

    private void EnterStart()
    {
        while (_playing.Count > 0) DropFirst();
        _state = null;
        State = "";
        if (Machine is null) return;
        Machine.Check();
        if (Machine.FindStart() is { } start) Enter(start, 0f);
    }

    private Playback? Enter(string name, float fade)
    {
        if (Machine is null || !Machine.States.TryGetValue(name, out AnimationState? state))
        {
            Log.Error($"It has no state \"{name}\" and stays in \"{State}\".", this);
            return null;
        }

        _state = state;
        State = name;
        if (!_idle.TryPop(out Playback? playback)) playback = new Playback();
        playback.Begin(fade, state.Speed);
        _playing.Add(playback);
        if (_ownClips.TryGetValue(name, out AnimationClip? own)) playback.Add(0f, Mixer.Bind(own));
        else if (state.Clip is not null) playback.Add(0f, Mixer.Bind(state.Clip));
        else AddBlend(playback, state);
        return playback;
    }

    private void AddBlend(Playback playback, AnimationState state)
    {
        playback.NumberId = IdOf(state.BlendBy);
        foreach (BlendPoint point in state.Blend)
        {
            if (point.Clip is not null) playback.Add(point.At, Mixer.Bind(point.Clip));
        }
    }

    /// <summary>Ends what lies below a clip that is seen in full.</summary>
    private void DropHidden()
    {
        int top = _playing.FindLastIndex(static playback => playback.Share >= 1f);
        for (int i = 0; i < top; i++) DropFirst();
    }

    private void DropFirst()
    {
        _idle.Push(_playing[0]);
        _playing.RemoveAt(0);
    }

    private void CallDue()
    {
        for (int i = 0; i < _due.Count; i++) _operations.Call(_due[i], this);
        _due.Clear();
    }
}
