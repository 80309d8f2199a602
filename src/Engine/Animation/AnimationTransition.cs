namespace Korvalo.Engine.Animation;

/// <summary>A way to another state.</summary>
public sealed class AnimationTransition
{
    /// <summary>The state that it leads to.</summary>
    public string State = "";

    /// <summary>
    /// What opens it: a trigger or switch ("Jump"), a switch that is off ("!Jump"), a number ("Speed > 2"), or several with "&amp;"
    /// between. Without any it opens at the end of the clip.
    /// </summary>
    public string When = "";

    /// <summary>In seconds, from one to the other.</summary>
    public float Fade = 0.1f;

    /// <summary>The share of the clip that has to play before it opens: 1 at its end.</summary>
    public float After;

    private Condition[]? _conditions;

    public AnimationTransition()
    {
    }

    public AnimationTransition(string state, string when = "", float fade = 0.1f)
    {
        State = state;
        When = when;
        Fade = fade;
    }

    internal Condition[] Conditions => _conditions ??= Condition.Read(When);

    internal float OpensAt => Conditions.Length == 0 && After <= 0f ? 1f : After;
}
