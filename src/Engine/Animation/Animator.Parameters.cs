/*
 * Keeps the animator's parameters and picks the transitions to take. OnAnimate calls
 * FollowTriggers and then FollowNumbers before the clips advance. Both ask FindWay, which tries
 * the state's own ways before those from any state, and pass the result to Enter; the next search
 * then starts from the new state. The searches need a machine, a current state and at least one
 * playback.
 */
using System.Collections.Concurrent;

namespace Korvalo.Engine.Animation;

/// <content>What leads it from state to state.</content>
public sealed partial class Animator
{
    /// <summary>
    /// Number-led steps allowed in one frame, so that states whose conditions lead in a circle
    /// cannot hang it.
    /// </summary>
    private const int LongestChain = 8;

    private static readonly ConcurrentDictionary<string, int> Ids = [];
    /// <summary>
    /// Raised before use, so the first id is 1 and 0 stays free to mean "no trigger" in FindWay.
    /// </summary>
    private static int _lastId;

    private readonly Dictionary<int, float> _numbers = [];
    private readonly List<int> _triggers = [];

    /// <summary>A number for a parameter's name, the same for all animators.</summary>
    public static int IdOf(string parameter) => Ids.GetOrAdd(parameter, static _ => Interlocked.Increment(ref _lastId));

    public void SetTrigger(string name) => SetTrigger(IdOf(name));

    public void SetTrigger(int id)
    {
        // A trigger waits only once; setting it again moves it to the back.
        _triggers.Remove(id);
        _triggers.Add(id);
    }

    public void SetBool(string name, bool value) => SetFloat(IdOf(name), value ? 1f : 0f);

    public void SetBool(int id, bool value) => SetFloat(id, value ? 1f : 0f);

    public void SetFloat(string name, float value) => SetFloat(IdOf(name), value);

    public void SetFloat(int id, float value) => _numbers[id] = value;

    public float GetFloat(string name) => GetFloat(IdOf(name));

    public float GetFloat(int id) => _numbers.GetValueOrDefault(id);

    private void FollowTriggers()
    {
        for (int i = 0; i < _triggers.Count;)
        {
            int trigger = _triggers[i];
            if (FindWay(trigger) is { } way)
            {
                _triggers.RemoveAt(i);
                Enter(way.State, way.Fade);
                // Triggers passed over before may open a way out of the new state. This ends, as
                // every step uses one up.
                i = 0;
            }
            else if (IsAwaited(trigger))
            {
                i++;
            }
            else
            {
                _triggers.RemoveAt(i);
            }
        }
    }

    private void FollowNumbers()
    {
        for (int i = 0; i < LongestChain && FindWay(0) is { } way; i++) Enter(way.State, way.Fade);
    }

    /// <param name="trigger">The one that is to open it, or 0 for ways that need none.</param>
    private AnimationTransition? FindWay(int trigger)
    {
        foreach (AnimationTransition way in _state!.To)
        {
            if (IsOpen(way, trigger)) return way;
        }

        foreach (AnimationTransition way in Machine!.FromAny)
        {
            // Only triggers begin a state anew that it is in already.
            if ((trigger != 0 || way.State != State) && IsOpen(way, trigger)) return way;
        }

        return null;
    }

    private bool IsOpen(AnimationTransition way, int trigger)
    {
        if (_playing[^1].Played < way.OpensAt || !Machine!.States.ContainsKey(way.State)) return false;
        // A trigger must be named by some condition: "Speed > 2" alone does not open for "Jump".
        bool isMeant = trigger == 0;
        foreach (Condition condition in way.Conditions)
        {
            bool isTrigger = condition.Parameter == trigger;
            isMeant |= isTrigger;
            if (!condition.Holds(isTrigger ? 1f : GetFloat(condition.Parameter))) return false;
        }

        return isMeant;
    }

    private bool IsAwaited(int trigger) => IsAwaited(_state!.To, trigger) || IsAwaited(Machine!.FromAny, trigger);

    private static bool IsAwaited(List<AnimationTransition> ways, int trigger)
    {
        foreach (AnimationTransition way in ways)
        {
            foreach (Condition condition in way.Conditions)
            {
                // Other conditions and the clip's progress are ignored, so "Jump & Speed > 2"
                // keeps Jump waiting while Speed is 1.
                if (condition.Parameter == trigger && condition.Holds(1f)) return true;
            }
        }

        return false;
    }
}
