using System.Text;
using Korvalo.Engine;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Saves;

/// <summary>
/// The one saved game that the player keeps outside of this machine. One thing at a time is done with it, beside the game. What another machine
/// has written since it was last read here is never overwritten.
/// </summary>
public static class GooglePlaySaveManager
{
    public const string SAVE_FILE_NAME = "varnoks_progress";
    public const string SAVE_DESCRIPTION_PREFIX = "Korvalo";

    /// <summary>What was last read or written; nothing before.</summary>
    private static byte[] _known = [];

    private static Task<Outcome> _running = Task.FromResult(default(Outcome));

    /// <summary>Ends what is running; nothing if nothing is.</summary>
    private static Action<Outcome>? _end;

    static GooglePlaySaveManager() => GameWorld.Entered += static () =>
        (_known, _end, Service, LastKnownSaveTimeUtc, SaveCompleted, LoadCompleted) = ([], null, null, DateTime.MinValue, null, null);

    /// <summary>Told how it went, after whoever has asked for it.</summary>
    public static event Action<bool>? SaveCompleted;

    /// <inheritdoc cref="SaveCompleted"/>
    public static event Action<bool>? LoadCompleted;

    /// <summary>Who keeps it: a service of the device, or else the player's folder if there is one.</summary>
    public static ISavedGames? Service
    {
        get => field ?? (FolderSavedGames.Chosen is { Length: > 0 } folder ? new FolderSavedGames(folder) : null);
        set;
    }

    public static bool IsAvailable => Service is not null;

    public static bool IsBusy => _end is not null;

    /// <summary>The least time if it was never written, or never looked for.</summary>
    public static DateTime LastKnownSaveTimeUtc { get; private set; }

    public static void Save(string? text, Action<bool> callback) => Save(text is null ? null : Encoding.UTF8.GetBytes(text), callback);

    public static void Save(byte[]? bytes, Action<bool> callback)
    {
        if (bytes is null)
        {
            D.LogError($"{nameof(GooglePlaySaveManager)}: Save payload is null");
            Complete(isDone: false);
            return;
        }

        byte[] known = _known;
        string description = $"{SAVE_DESCRIPTION_PREFIX} {DateTime.UtcNow:yyyy-MM-dd HH:mm} UTC";
        Run("Save", "Commit", Commit, outcome => Complete(outcome.IsDone));

        byte[] Commit(ISavedGame game)
        {
            byte[] present = game.Read();
            if (present.Length > 0 && !present.AsSpan().SequenceEqual(known)) throw new IOException("Another machine has written it since it was read here.");
            game.Commit(description, bytes);
            return bytes;
        }

        void Complete(bool isDone)
        {
            callback(isDone);
            Callbacks.Raise(SaveCompleted, isDone);
        }
    }

    /// <param name="callback">Told whether it could be read, and what it holds.</param>
    public static void LoadBytes(Action<bool, byte[]> callback) => Run("Load", "Read", static game => game.Read(), outcome =>
    {
        callback(outcome.IsDone, outcome.Content ?? []);
        Callbacks.Raise(LoadCompleted, outcome.IsDone);
    });

    /// <param name="callback">Told whether there is a text, and the text.</param>
    public static void Load(Action<bool, string?> callback) => LoadBytes((_, bytes) =>
    {
        string? text = Decode(bytes, $"{nameof(GooglePlaySaveManager)}: Failed to decode payload: ");
        callback(text is not null, text);
    });

    public static void Delete(Action<bool> callback) => Run(
        "Delete",
        "Delete",
        static game =>
        {
            game.Delete();
            return [];
        },
        outcome => callback(outcome.IsDone));

    /// <summary>The game ends: what is running is ended first, unless that takes long.</summary>
    internal static void Finish(TimeSpan patience)
    {
        if (_end is { } end && _running.Wait(patience)) end(_running.Result);
    }

    /// <summary>The player's saved game is another one now: nobody waits for the old one any more.</summary>
    internal static void Forget()
    {
        _end?.Invoke(default);
        (_known, LastKnownSaveTimeUtc) = ([], DateTime.MinValue);
    }

    /// <returns>Nothing for no bytes, or if they are no text.</returns>
    internal static string? Decode(byte[] bytes, string failure)
    {
        try
        {
            return bytes.Length > 0 ? new UTF8Encoding(false, throwOnInvalidBytes: true).GetString(bytes) : null;
        }
        catch (ArgumentException exception)
        {
            D.LogError(failure + exception.Message);
            return null;
        }
    }

    private static bool CanStartOperation(string operation)
    {
        if (!IsAvailable) D.Log($"{nameof(GooglePlaySaveManager)}: {operation} skipped, there is nobody who keeps saved games.");
        else if (IsBusy) D.LogWarning($"{nameof(GooglePlaySaveManager)}: {operation} skipped, another operation is in flight.");
        return IsAvailable && !IsBusy;
    }

    /// <param name="act">Returns what the saved game holds from then on.</param>
    private static void Run(string operation, string step, Func<ISavedGame, byte[]> act, Action<Outcome> callback)
    {
        if (!CanStartOperation(operation))
        {
            callback(default);
            return;
        }

        ISavedGames service = Service!;
        World world = GameWorld.Current;
        Task<Outcome> running = _running = Task.Run(() => Do(service, step, act));
        _end = End;
        running.ContinueWith(_ => world.Post(() => End(running.Result)), TaskScheduler.Default);

        void End(Outcome outcome)
        {
            if (_end != End) return;
            _end = null;
            if (outcome.IsDone) (_known, LastKnownSaveTimeUtc) = (outcome.Content!, outcome.ModifiedUtc);
            callback(outcome);
        }
    }

    private static Outcome Do(ISavedGames service, string step, Func<ISavedGame, byte[]> act)
    {
        string now = "Open";
        try
        {
            using ISavedGame game = service.Open(SAVE_FILE_NAME);
            now = step;
            byte[] content = act(game);
            return new Outcome(true, content, game.ModifiedUtc);
        }
        catch (Exception exception)
        {
            // Whatever it was, nobody may wait for it for ever.
            D.LogError($"{nameof(GooglePlaySaveManager)}: {now} failed: {exception.Message}");
            return default;
        }
    }

    private readonly record struct Outcome(bool IsDone, byte[]? Content, DateTime ModifiedUtc);
}
