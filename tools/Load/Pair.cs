/*
 * Plays one pair of players against the servers and times what they do. MeetAsync logs both in and
 * makes them friends, ListenAsync keeps the receiver's watch running, and ChallengeAsync sends a
 * challenge, then waits until TakeNode, called by that watch, finds its id. The two sides meet in
 * _expected and _told, which have room for one challenge, so the challenges of a pair must follow
 * one another. ListenAsync has to run first, or nothing ends that wait.
 */
using System.Diagnostics;
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Packing;

namespace Korvalo.Load;

/// <summary>Two friends: one challenges, the other listens.</summary>
internal sealed class Pair
{
    /// <summary>
    /// All pairs share this pool. It sets no limit per server, so a call needn't queue for a
    /// connection however many pairs there are.
    /// </summary>
    private static readonly HttpMessageHandler Connections = new SocketsHttpHandler { MaxConnectionsPerServer = int.MaxValue };

    private readonly RemoteOnline _sender, _receiver;
    private readonly string _senderId, _receiverId, _drive;
    private readonly int _level;
    /// <summary>
    /// Continuations run elsewhere, so that TrySetResult in TakeNode returns at once and the watch
    /// isn't held up by whoever was waiting.
    /// </summary>
    private readonly TaskCompletionSource _listening = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private TaskCompletionSource _told = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private string _expected = "";
    /// <summary>
    /// ChallengeAsync raises it only at its end: after a failure the next attempt sends the same id
    /// again.
    /// </summary>
    private int _count;

    private Pair(RemoteOnline sender, RemoteOnline receiver, string senderId, string receiverId, int number, int levels)
    {
        (_sender, _receiver, _senderId, _receiverId) = (sender, receiver, senderId, receiverId);
        // Levels repeat when there are more pairs than levels: with 170 levels, pair 170 is on
        // level 0 again. The number is also the seed, so that pairs differ in their drives.
        _level = number % levels;
        _drive = SampleDrive.Create(_level, 30f, number);
    }

    public Task IsListening => _listening.Task;

    /// <summary>The friend's line to the server is open.</summary>
    public bool IsHeard { get; private set; }

    public static async Task<Pair> MeetAsync(Uri senderAddress, Uri receiverAddress, int number, int levels)
    {
        var sender = new RemoteOnline(senderAddress, Connections);
        var receiver = new RemoteOnline(receiverAddress, Connections);
        string senderId = await sender.LogInAsync(Guid.NewGuid().ToString("N"), create: true);
        string receiverId = await receiver.LogInAsync(Guid.NewGuid().ToString("N"), create: true);
        await CallAsync(sender, "addFriend", new { ownId = senderId, friendId = receiverId });
        return new Pair(sender, receiver, senderId, receiverId, number, levels);
    }

    public async Task ListenAsync(CancellationToken cancellation)
    {
        // Cancelling is the normal end, so it is swallowed here and Crowd can await this task when
        // it is disposed.
        try
        {
            await FriendsWatch.RunAsync(_receiver, TakeNode, _ => IsHeard = false, cancellation);
        }
        catch (OperationCanceledException)
        {
        }
    }

    /// <summary>Sends a challenge, waits until the friend knows it, and lets the friend decline, so that the next one has room.</summary>
    public async Task ChallengeAsync(Figures answered, Figures told)
    {
        string id = $"{_senderId}{_count}";
        // Gives each count a drive of its own: at count 2 it holds "Tr":2. Replace looks for the
        // exact text that SampleDrive writes and changes nothing if that becomes another number.
        string drive = PackedText.Pack(_drive.Replace("\"Tr\":3", $"\"Tr\":{_count}"));
        // The new source must be in place before the new id is published, or TakeNode could match
        // the id and complete the old source. Both come before the call, since the friend may hear
        // of the challenge before the sender has an answer.
        _told = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Volatile.Write(ref _expected, id);
        long start = Stopwatch.GetTimestamp();
        await CallAsync(_sender, "challengeFriend", new
        {
            ownId = _senderId, friendId = _receiverId, challengeId = id, levelId = _level, message = "Rider challenged you!", replayData = drive,
        });
        answered.Add(start);
        // A TimeoutException from here ends up in Crowd.ActAsync, which counts it as missing.
        await _told.Task.WaitAsync(TimeSpan.FromSeconds(30));
        told.Add(start);
        await CallAsync(_receiver, "removeChallenges", new { ownId = _receiverId, friendId = _senderId, challengesToRemove = (string[])[id] });
        _count++;
    }

    public async Task StoreDriveAsync(Figures stored)
    {
        long start = Stopwatch.GetTimestamp();
        // Even counts write to Bronze and odd ones to Silver, so successive writes of a pair
        // alternate between two paths.
        await _sender.WriteAsync($"Multiplayer/Ranked/Versions/1_0/{(_count++ % 2 == 0 ? "Bronze" : "Silver")}/Levels/L_{_level}/D_0", _drive);
        stored.Add(start);
    }

    public static Task<JsonElement> CallAsync(IOnline online, string function, object arguments) =>
        online.CallAsync(function, JsonSerializer.SerializeToElement(arguments));

    /// <summary>
    /// Runs for each node the watch delivers. The first one completes IsListening, whether or not
    /// it holds a challenge; GatherAsync waits for that before anybody acts.
    /// </summary>
    private void TakeNode(JsonElement node)
    {
        IsHeard = true;
        _listening.TrySetResult();
        if (node.TryGetProperty(_senderId, out JsonElement friend) && friend.TryGetProperty("challenges", out JsonElement challenges)
            && challenges.TryGetProperty(Volatile.Read(ref _expected), out JsonElement _))
        {
            _told.TrySetResult();
        }
    }
}
