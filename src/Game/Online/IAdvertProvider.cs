namespace Korvalo.Game.Online;

/// <summary>Brings adverts that players ask for.</summary>
public interface IAdvertProvider
{
    /// <summary>One can be shown at once.</summary>
    bool IsReady(AdManager.AdType type);

    /// <summary>Shows one, and calls back in the game's own thread.</summary>
    /// <param name="rewarded">The player has earned what was promised.</param>
    /// <param name="closed">The game goes on.</param>
    void Show(AdManager.AdType type, Action rewarded, Action closed);
}
