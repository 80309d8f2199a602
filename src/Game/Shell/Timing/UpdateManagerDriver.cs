using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell.Timing;

/// <summary>Makes the calls of the <see cref="UpdateManager"/>.</summary>
internal sealed class UpdateManagerDriver : Component
{
    public List<Action> Frames { get; } = [];

    public List<Action> Steps { get; } = [];

    public List<Action> LateFrames { get; } = [];

    protected override void OnFrame() => CallAll(Frames);

    protected override void OnPhysicsStep() => CallAll(Steps);

    protected override void OnLateFrame() => CallAll(LateFrames);

    /// <summary>
    /// Walks the list as it is at each moment: who is added during the walk is called in it, and who follows one that
    /// leaves is passed over until the next walk.
    /// </summary>
    private static void CallAll(List<Action> callbacks)
    {
        for (int i = 0; i < callbacks.Count; i++) callbacks[i]();
    }
}
