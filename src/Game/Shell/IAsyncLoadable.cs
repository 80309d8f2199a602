namespace Korvalo.Game.Shell;

/// <summary>Something that the game has to read before it can begin. It counts as loaded, too, when that has failed.</summary>
public interface IAsyncLoadable
{
    bool IsLoaded { get; }

    void StartLoading();
}
