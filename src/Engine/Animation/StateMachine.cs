using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Animation;

/// <summary>
/// What an animator plays, and what leads from one thing to the next. One serves any number of animators. Its parameters need no
/// list: they are the words that its conditions and blends use.
/// </summary>
public sealed class StateMachine : DataAsset
{
    /// <summary>The state that it begins in; the first one if none is named.</summary>
    public string Start = "";

    public Dictionary<string, AnimationState> States = [];

    /// <summary>Ways that stand open in every state.</summary>
    public List<AnimationTransition> FromAny = [];

    private bool _isChecked;

    /// <summary>A state for each clip, for code that plays them by their names.</summary>
    public static StateMachine Of(IEnumerable<AnimationClip> clips)
    {
        var machine = new StateMachine();
        foreach (AnimationClip clip in clips) machine.States[clip.Name] = new AnimationState { Clip = clip };
        return machine;
    }

    protected internal override void OnLoaded() => Check();

    internal string? FindStart() => States.ContainsKey(Start) ? Start : States.Keys.FirstOrDefault();

    /// <summary>Tells once of ways that lead nowhere, which never open, and of a start that there isn't.</summary>
    internal void Check()
    {
        if (_isChecked) return;
        _isChecked = true;
        if (Start.Length > 0 && !States.ContainsKey(Start)) Log.Error($"It is to begin in \"{Start}\", but there is no such state.", this);
        foreach (AnimationTransition way in States.Values.SelectMany(static state => state.To).Concat(FromAny))
        {
            if (!States.ContainsKey(way.State)) Log.Error($"A way leads to \"{way.State}\", but there is no such state.", this);
            _ = way.Conditions;
        }
    }
}
