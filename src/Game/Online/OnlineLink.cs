using System.Text.Json;
using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Storage;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online;

/// <summary>
/// The way to what all players share: the service in this process, or the server that the environment variable KORVALO_SERVER names.
/// Nobody waits for an answer: one of two callbacks comes in a later frame, once.
/// </summary>
public static class OnlineLink
{
    private const string Variable = "KORVALO_SERVER";

    private static CallbackOnline? _callbacks;

    static OnlineLink() => GameWorld.Entered += static () => (_callbacks, Online, Outbox) = (null, null, null);

    /// <summary>Something that had to arrive has done so, perhaps long after it was sent, or it was refused and there is no answer.</summary>
    public static event Action<Outbox.Letter, JsonElement?>? Answered;

    /// <summary>Nothing before the link is open. Who asks it directly must not do so on the game's thread.</summary>
    public static IOnline? Online { get; private set; }

    /// <summary>For what has to arrive some day, even if nobody answers now.</summary>
    public static Outbox? Outbox { get; private set; }

    /// <summary>A server answers, and not the service of this machine alone, which knows neither other devices nor anybody's mail.</summary>
    public static bool HasServer => Online is RemoteOnline;

    /// <summary>Opens it on another thread, and then calls back. A stepped world goes without, unless it is given one.</summary>
    public static void Open(Action onOpen)
    {
        World world = GameWorld.Current;
        if (world.Clock.IsStepped || Online is not null)
        {
            onOpen();
            return;
        }

        string folder = DataFolder.Find("Online");
        Task.Run(() =>
        {
            IOnline? online = Connect(folder);
            world.Post(() =>
            {
                if (online is not null) Use(online, folder);
                onOpen();
            });
        });
    }

    /// <param name="folder">Where letters wait.</param>
    public static void Use(IOnline online, string folder)
    {
        World world = GameWorld.Current;
        Online = online;
        Outbox = new Outbox(online, Path.Combine(folder, "Outbox"));
        Outbox.Answered += (letter, answer) => world.Post(() => Callbacks.Raise(Answered, letter, answer));
        _callbacks = new CallbackOnline(online, world.Post);
    }

    /// <param name="errorCallback">It was refused, or there was no answer. That is never the same as an empty one.</param>
    public static void Ask<T>(Func<IOnline, Task<T>> ask, Action<T>? callback, Action<Exception>? errorCallback)
    {
        if (_callbacks is { } online) online.Ask(ask, callback, errorCallback);
        else if (errorCallback is not null) GameWorld.Current.Post(() => errorCallback(new NoAnswerException("There is no way to other players.")));
    }

    /// <summary>Reads a value; its kind is <see cref="JsonValueKind.Null"/> where nothing is.</summary>
    public static void Read(string path, Action<JsonElement> callback, Action<Exception>? errorCallback) =>
        Ask(online => online.ReadAsync(path), callback, errorCallback);

    /// <summary>Sends a call that has to arrive some day: now if there is a way, else as soon as there is one. It counts once.</summary>
    public static void Send(string function, object arguments) => Post(function, JsonSerializer.SerializeToElement(arguments), isCall: true);

    /// <summary>The same for a value. Of several at one place only the last matters.</summary>
    public static void Write(string path, JsonElement value) => Post(path, value, isCall: false);

    /// <summary>Sends what has waited.</summary>
    public static void SendWaiting(string player) => Deliver(player, static _ => { });

    private static void Post(string target, JsonElement content, bool isCall)
    {
        if (PlayfabLoginManager.LastPlayer is not { Length: > 0 } player) return;

        // Nobody waits for another thread when the game ends. It is sent next time.
        if (GameWorld.Current.Application.IsQuitting) Outbox?.Add(player, target, content, isCall);
        else Deliver(player, outbox => outbox.Add(player, target, content, isCall));
    }

    /// <param name="prepare">Done first, on another thread.</param>
    private static void Deliver(string player, Action<Outbox> prepare)
    {
        if (Outbox is not { } outbox) return;
        Ask(
            async _ =>
            {
                prepare(outbox);
                await outbox.SendAsync(player);
                return true;
            },
            callback: null,
            static exception =>
            {
                D.Log($"It will be sent later: {exception.Message}");
                PlayfabLoginManager.ComeBackLater();
            });
    }

    private static IOnline? Connect(string folder)
    {
        try
        {
            if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } server) return new RemoteOnline(new Uri(server));
            Directory.CreateDirectory(folder);
            var database = new SqliteDatabase(Path.Combine(folder, "online.db"));
            var content = new SharedContent(ContentFolder.Find("online"));
            return new LocalOnline(new OnlineService(database, content, new Postman(Path.Combine(folder, "Letters")), TimeProvider.System, new Dictionary<string, string>()));
        }
        catch (Exception exception)
        {
            Log.Error($"What players share can't be opened: {exception.Message}", nameof(OnlineLink));
            return null;
        }
    }
}
