using Korvalo.Game.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>A panel that knows the rules of its kind.</summary>
public abstract class ChallengePanel<T> : InGameUI_LevelChallenge
    where T : LevelChallenge
{
    /// <summary>The bar and the text for the beginning.</summary>
    protected abstract void Begin(T challenge);

    /// <summary>What changes without an event.</summary>
    protected virtual void Follow(T challenge)
    {
    }

    /// <summary>Hears of the challenge's own events, or no longer.</summary>
    protected virtual void Listen(T challenge, bool listens)
    {
    }

    public sealed override void StartChallenge(LevelChallenge challenge)
    {
        Leave();
        base.StartChallenge(challenge);
        if (challenge is not T own) return;
        Begin(own);
        Listen(own, listens: true);
    }

    public sealed override void ResetUI()
    {
        Leave();
        base.ResetUI();
    }

    protected sealed override void OnFrame()
    {
        if (Challenge is T own) Follow(own);
    }

    protected sealed override void OnDestroyed() => Leave();

    private void Leave()
    {
        if (Challenge is T own) Listen(own, listens: false);
    }
}
