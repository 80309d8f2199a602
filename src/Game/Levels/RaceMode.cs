using Korvalo.Common.Drives;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>
/// A way to race: who has won, whom to tell, what giving up costs and where the way leads. Each has a class of its own, which "scenes/game.json"
/// names. This one is a race against a drive of which nobody wants to hear, and so serves for replays, too.
/// </summary>
public class RaceMode : Component
{
    private protected const string LosesMatch = "You will lose if you leave the match early, are you sure you want to continue to menu?";

    /// <summary>The runs that it is for. Null: those that have no mode of their own.</summary>
    public virtual GameType Type => GameType.Null;

    /// <summary>Who crashes before the first checkpoint comes back at the start. Otherwise the race begins anew.</summary>
    public virtual bool HasCheckpointAtStart => true;

    /// <summary>The opponent's time in seconds, where it is known before the ghost arrives.</summary>
    public virtual float? OpponentTime => null;

    /// <summary>The page of the end doesn't wait for the player.</summary>
    public virtual bool GoesOnByItself => false;

    /// <summary>The menu first shows both riders with their times.</summary>
    public virtual bool EndsOnVersusScreen => true;

    /// <summary>What the player is told before leaving on the way; nothing where that costs nothing.</summary>
    public virtual string? PriceOfLeaving => null;

    /// <summary>Whether the player, who is at the goal, has won.</summary>
    public virtual bool HasWon(LevelController run) => run.Ghost is not { IsFinished: true } ghost
        ? run.AreRoundMissionsCompleted
        : GetHundredths(run.GameTime) == GetHundredths(ghost.FinishTime);

    /// <summary>The level can't be loaded, and nobody loses a race that couldn't begin.</summary>
    public virtual void OnLevelMissing()
    {
    }

    /// <summary>The countdown is over: from now on the race counts.</summary>
    public virtual void OnStarted(LevelController run)
    {
    }

    /// <summary>The player is at the goal: tells those who keep the races of this mode.</summary>
    public virtual void OnFinished(LevelController run, RunResult result)
    {
    }

    /// <summary>Takes the drive of a race that was finished in time.</summary>
    public virtual void KeepDrive(LevelController run, TrackData drive) => D.Log("What gamemode is this??", this);

    /// <summary>The player leaves on the way and pays the price.</summary>
    public virtual void GiveUp(LevelController run)
    {
    }

    /// <summary>The player leaves for the menu after the goal.</summary>
    public virtual void OnLeft(LevelController run)
    {
    }

    private static int GetHundredths(float seconds) => (int)MathF.Round(seconds * 100f, MidpointRounding.ToEven);
}
