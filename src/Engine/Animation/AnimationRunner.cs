namespace Korvalo.Engine.Animation;

/// <summary>Calls all that animate in their moment of the frame.</summary>
public sealed class AnimationRunner
{
    private readonly List<Animated?> _first = [];
    private readonly List<Animated?> _then = [];

    internal void Add(Animated animated, bool goesFirst) => (goesFirst ? _first : _then).Add(animated);

    /// <summary>Leaves a gap, since others may be on their way through the list.</summary>
    internal void Remove(Animated animated, bool goesFirst)
    {
        List<Animated?> list = goesFirst ? _first : _then;
        list[list.IndexOf(animated)] = null;
    }

    internal void Update()
    {
        // What was made in this frame is shown in it, so it starts now: rigs take measure before anything moves.
        Start(_first);
        Start(_then);
        Update(_first);
        Update(_then);
    }

    private static void Start(List<Animated?> list)
    {
        for (int i = 0; i < list.Count; i++) list[i]?.Begin();
    }

    private static void Update(List<Animated?> list)
    {
        int count = list.Count;
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
        {
            if (i < count) list[i]?.Call(static component => ((Animated)component).OnAnimate(), nameof(Animated.OnAnimate));
            if (list[i] is { } stays) list[kept++] = stays;
        }

        list.RemoveRange(kept, list.Count - kept);
    }
}
