using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Shell;

/// <summary>
/// What the player has to be told as soon as there is a place to show it: one sentence each, that says what happened and what
/// was kept. Whoever shows them takes them from here, oldest first.
/// </summary>
public static class PlayerNotices
{
    private static readonly Queue<string> Waiting = [];

    static PlayerNotices() => GameWorld.Entered += Waiting.Clear;

    public static event Action? Added;

    public static void Add(string sentence)
    {
        Waiting.Enqueue(sentence);
        Callbacks.Raise(Added);
    }

    /// <summary>The next sentence to show, or null once all are told.</summary>
    public static string? Take() => Waiting.TryDequeue(out string? sentence) ? sentence : null;
}
