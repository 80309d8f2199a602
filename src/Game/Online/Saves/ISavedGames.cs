namespace Korvalo.Game.Online.Saves;

/// <summary>Keeps saved games for the player where other machines of his find them. Its calls come from beside the game, and may take long.</summary>
public interface ISavedGames
{
    /// <summary>Turns to a saved game, which may not have been written yet. Nobody else changes it until it is disposed of.</summary>
    /// <exception cref="IOException">It can't be reached now. So it is after an <see cref="UnauthorizedAccessException"/>, from here and from the game.</exception>
    ISavedGame Open(string name);
}
