using System.Globalization;
using System.Text.RegularExpressions;
using Korvalo.Backend;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Backend.Storage;
using Korvalo.Common.Drives;
using Korvalo.Game.Online;

namespace Korvalo.Game.Tests.Online;

/// <summary>What players share, for a test: a service of its own that several games may ask one after the other.</summary>
internal sealed partial class LocalService : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly SqliteDatabase _database;
    private readonly OnlineService _service;
    private readonly LaterTime _time = new();

    /// <param name="content">What ships for all players; one level without drives if nothing is named.</param>
    public LocalService(string? content = null)
    {
        _folder.Write("levels.json", """{ "85": { "TwoStars": 30, "ThreeStars": 20 } }""");
        _folder.Write("versions.json", $"""["{FirebaseDb.AppVersion}"]""");
        _database = new SqliteDatabase(_folder.Find("online.db"));
        _service = new OnlineService(_database, new SharedContent(content ?? _folder.Path), new Postman(_folder.Find("letters")), _time, new Dictionary<string, string>());
    }

    /// <summary>How far its clock is ahead.</summary>
    public TimeSpan Ahead { set => _time.Ahead = value; }

    /// <summary>Lets the present game ask it, by a way that can be cut.</summary>
    public CutLine Serve()
    {
        var line = new CutLine(new LocalOnline(_service));
        OnlineLink.Use(line, _folder.Find(Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture)));
        return line;
    }

    /// <summary>Lets one player have gems for a code.</summary>
    public Task AddCode(string code, int gems) => _service.AddRewardAsync(code, kind: 0, gems, players: 1);

    /// <summary>Somebody else who asks it, or another device of the player whose login it is.</summary>
    public async Task<(IOnline Online, string Id)> Join(string? login = null)
    {
        var other = new LocalOnline(_service);
        return (other, await other.LogInAsync(login ?? Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture), create: true));
    }

    /// <summary>The account exists and holds progress.</summary>
    public bool HasSave(string player)
    {
        return Find().GetAwaiter().GetResult() is not null;

        async Task<string?> Find()
        {
            await using Work work = _database.Read();
            return await work.FindTextAsync($"select packed from saves where player = {player}");
        }
    }

    /// <summary>The moments of play that have been counted, by name.</summary>
    public async Task<List<string>> FindMoments()
    {
        await using Work work = _database.Read();
        return await work.ListAsync($"select name from moments", static row => row.GetString(0));
    }

    /// <summary>The code that a letter brings. None is read twice.</summary>
    public string ReadCode()
    {
        string folder = _folder.Find("letters"), letter;
        while (!Directory.Exists(folder) || Directory.GetFiles(folder) is not [var arrived] || (letter = File.ReadAllText(arrived)).Length == 0) Thread.Sleep(10);
        foreach (string read in Directory.GetFiles(folder)) File.Delete(read);
        return CodeInLetter().Match(letter).Groups[1].Value;
    }

    /// <summary>A drive over the first level that only stands at its ends.</summary>
    public static TrackData MakeDrive(float seconds) => new() { Time = seconds, LevelId = 85, Data = [default, new TrackDataPoint { Time = seconds }] };

    public void Dispose()
    {
        _database.DisposeAsync().AsTask().Wait();
        _folder.Dispose();
    }

    [GeneratedRegex("Korvalo is ([A-Z0-9]{3}-[A-Z0-9]{3})")]
    private static partial Regex CodeInLetter();

    private sealed class LaterTime : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
    }
}
