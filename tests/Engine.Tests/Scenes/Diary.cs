/*
 * Writes a line such as "a wake" into a list for each of the calls it overrides, so that tests can
 * compare the order of calls across objects that share one list.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

/// <summary>A component that notes each of its calls, and does something in one of them.</summary>
internal sealed class Diary(List<string> notes, string when = "", Action<Diary>? act = null) : Component
{
    protected internal override void OnWake() => Note("wake");

    protected internal override void OnEnabled() => Note("enabled");

    protected internal override void OnStart() => Note("start");

    protected internal override void OnPhysicsStep() => Note("step");

    protected internal override void OnFrame() => Note("frame");

    protected internal override void OnLateFrame() => Note("late");

    protected internal override void OnDisabled() => Note("disabled");

    protected internal override void OnDestroyed() => Note("destroyed");

    private void Note(string call)
    {
        // Noted before acting, so that the calls the act sets off come after it and a call that
        // throws is still in the list.
        notes.Add($"{Object.Name} {call}");
        // A matching name needs an act with it; one that matches no call, such as "never", does
        // nothing.
        if (call == when) act!(this);
    }
}
