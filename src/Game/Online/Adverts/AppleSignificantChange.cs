using Korvalo.Engine.Diagnostics;

namespace Korvalo.Game.Online.Adverts;

/// <summary>Asks parents whether a child may have a large change of the game, on devices that can. Here nobody is asked.</summary>
public static class AppleSignificantChange
{
    /// <summary>A parent has answered: to which question, what it was about, and whether he agrees.</summary>
    public static event Action<string, string, bool>? ParentResponded;

    public static void StartListening()
    {
    }

    /// <param name="onDone">Gets the question's id; nothing where nobody was asked.</param>
    public static void AskParent(string description, Action<string?>? onDone)
    {
        if (HasListener(onDone)) onDone!(null);
    }

    /// <summary>Tells an adult of a change.</summary>
    /// <param name="onDone">Gets whether he has taken notice.</param>
    public static void Acknowledge(string description, Action<bool>? onDone)
    {
        if (HasListener(onDone)) onDone!(false);
    }

    /// <summary>What a device calls that can ask.</summary>
    public static void Respond(string questionId, string description, bool approved) => ParentResponded?.Invoke(questionId, description, approved);

    private static bool HasListener(Delegate? onDone)
    {
        if (onDone is null) Log.Error("AppleSignificantChange: onDone is null");
        return onDone is not null;
    }
}
