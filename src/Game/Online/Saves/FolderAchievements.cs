/*
 * Keeps the percentages of achievements in a saved game of their own, merged with what is there
 * already. Reading, writing and deleting are chained one behind the other on _running, away from
 * the caller's thread, and answers come back through the world's Post. Send only notes a value in
 * _unsent, which both threads share under its lock; the chained Write takes it from there.
 */
using System.Text;
using Korvalo.Common.Packing;
using Korvalo.Engine;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <summary>Achievements beside the copy of the progress. Several machines may write there: of each achievement the most counts.</summary>
internal sealed class FolderAchievements(string folder) : IAchievementService
{
    private const string FileName = "varnoks_achievements";

    /// <summary>
    /// Taken at construction, so that answers go to the world that was current then.
    /// </summary>
    private readonly World _world = GameWorld.Current;
    private readonly Dictionary<string, double> _unsent = [];
    private Task _running = Task.CompletedTask;

    public void Authenticate(Action<IReadOnlyDictionary<string, double>> onAuthenticated) => Run(game =>
    {
        // If the folder can't be opened, Run logs that and onAuthenticated isn't called.
        Dictionary<string, double> known = Read(game);
        _world.Post(() => onAuthenticated(known));
    });

    public void Send(string id, double percent)
    {
        lock (_unsent) _unsent[id] = percent;
        Run(Write, HasUnsent);
    }

    public void Delete() => Run(static game => game.Delete());

    private static Dictionary<string, double> Read(ISavedGame game)
    {
        try
        {
            return PlainJson.Parse<Dictionary<string, double>>(Encoding.UTF8.GetString(game.Read())) ?? [];
        }
        catch (Exception exception) when (PlainJson.IsUnreadable(exception))
        {
            D.LogError($"{nameof(FolderAchievements)}: what is there can't be read and begins anew. {exception.Message}");
            return [];
        }
    }

    /// <summary>What comes in one go is written in one go.</summary>
    private void Write(ISavedGame game)
    {
        KeyValuePair<string, double>[] sent;
        // Copied, so that the lock isn't held while the file is read and written.
        lock (_unsent) sent = [.. _unsent];
        Dictionary<string, double> known = Read(game);
        bool isMore = false;
        foreach ((string id, double percent) in sent)
        {
            // Progress never falls: with 50 in the file, a 40 is skipped and a 60 replaces it.
            if (known.GetValueOrDefault(id) >= percent) continue;
            known[id] = percent;
            isMore = true;
        }

        // If this throws, the removal below is skipped and the values wait in _unsent for the next
        // Write.
        if (isMore) game.Commit(FileName, Encoding.UTF8.GetBytes(PlainJson.Serialize(known)));
        lock (_unsent)
        {
            // A value that Send has changed meanwhile stays: 40 was written, 60 is there now, and
            // the Write queued with it takes care of that.
            foreach ((string id, double percent) in sent)
                if (_unsent.GetValueOrDefault(id) == percent) _unsent.Remove(id);
        }
    }

    private bool HasUnsent()
    {
        lock (_unsent) return _unsent.Count > 0;
    }

    /// <summary>One thing after the other, beside the game. What fails is told again at the next sign-in.</summary>
    private void Run(Action<ISavedGame> act, Func<bool>? isNeeded = null) => _running = _running.ContinueWith(
        _ =>
        {
            // Asked only when its turn comes: after three quick Sends the first Write may take
            // all, and the others needn't open the folder.
            if (isNeeded?.Invoke() == false) return;
            try
            {
                using ISavedGame game = new FolderSavedGames(folder).Open(FileName);
                act(game);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                D.LogWarning($"{nameof(FolderAchievements)}: {exception.Message}");
            }
        },
        TaskScheduler.Default);
}
