namespace Korvalo.Game.Screens.Menus.Settings;

/// <summary>The store that the game was installed from. Answers come on the main thread, in a later frame.</summary>
public interface IAppStore
{
    /// <param name="answer">Whether there is a newer version; nothing if the store can't tell.</param>
    void RequestUpdateInfo(Action<bool?> answer);

    /// <summary>Updates the game before the player's eyes, and ends it if that goes well.</summary>
    /// <param name="ended">The player is back, so it did not.</param>
    void StartImmediateUpdate(Action ended);

    /// <param name="answer">Shows the store's own question for a rating, and calls back when it is gone; nothing if the store won't ask now.</param>
    void RequestReviewFlow(Action<Action<Action>?> answer);
}
