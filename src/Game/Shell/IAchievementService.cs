namespace Korvalo.Game.Shell;

/// <summary>Keeps what a player has achieved. There is one while the player is signed in.</summary>
public interface IAchievementService
{
    void Unlock(string id);

    void Increment(string id, int steps);

    /// <summary>Never takes steps away.</summary>
    void SetStepsAtLeast(string id, int steps);
}
