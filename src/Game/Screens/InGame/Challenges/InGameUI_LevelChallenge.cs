using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.InGame.Challenges;

/// <summary>Keeps the row of a kind of challenge in step with the running one. It stands on the object that holds the row.</summary>
public abstract class InGameUI_LevelChallenge : Component
{
    public ChallengeElementInGameUI GetElement { get; } = new();

    /// <summary>The kind that it serves.</summary>
    public abstract LevelChallengeType Type { get; }

    /// <summary>The one that is shown, if any.</summary>
    protected LevelChallenge? Challenge { get; private set; }

    public virtual void StartChallenge(LevelChallenge challenge)
    {
        Challenge = challenge;
        SetVisibility(true);
    }

    public virtual void ResetUI()
    {
        Challenge = null;
        GetElement.StopAppearing();
        SetVisibility(false);
    }

    public void SetVisibility(bool isVisible)
    {
        if (!Object.IsDestroyed) Object.IsActiveItself = isVisible;
    }
}
