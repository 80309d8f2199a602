using System.Globalization;
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Engine.Content;
using Korvalo.Load;

namespace Korvalo.Tour.Tests;

/// <summary>Whom the player meets: a server beside the game, on which somebody waits for a race on each of a few levels.</summary>
internal sealed class OtherPlayers : IDisposable
{
    private const string Variable = "KORVALO_SERVER";

    private readonly string _content = Directory.CreateTempSubdirectory("korvalo-tour-").FullName;
    private readonly Servers _servers;

    /// <param name="slowness">2 for rivals who need twice the time that they are known for.</param>
    public OtherPlayers(float slowness, params int[] levels)
    {
        string shipped = ContentFolder.Find("online"), drives = Path.Combine(_content, "drives");
        Directory.CreateDirectory(drives);
        File.Copy(Path.Combine(shipped, "riders.json"), Path.Combine(_content, "riders.json"));
        File.WriteAllText(Path.Combine(_content, "levels.json"), JsonSerializer.Serialize(levels.Distinct().ToDictionary(static level => level, static _ => 5f)));
        foreach (int level in levels)
        {
            string file = level.ToString(CultureInfo.InvariantCulture) + ".json";
            using JsonDocument known = JsonDocument.Parse(File.ReadAllText(Path.Combine(shipped, "drives", file)));
            TrackData drive = TrackDataCompressed.Parse(known.RootElement[0].GetRawText());
            File.WriteAllText(Path.Combine(drives, file), $"[{PlainJson.Serialize(SlowDown(drive, slowness).GetCompressed())}]");
        }

        string program = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "src", "Server", "bin", "Release", "net10.0", "Korvalo.Server.dll");
        _servers = new Servers(program, count: 1, $"--Content={_content}");
        _servers.WaitUntilReadyAsync().Wait();
        Environment.SetEnvironmentVariable(Variable, _servers.Addresses[0].ToString());
    }

    /// <summary>Somebody who asks the server without a game.</summary>
    public async Task<(IOnline Online, string Id)> Join()
    {
        var online = new RemoteOnline(_servers.Addresses[0]);
        return (online, await online.LogInAsync(Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture), create: true));
    }

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(Variable, null);
        _servers.Dispose();
        Directory.Delete(_content, recursive: true);
    }

    private static TrackData SlowDown(TrackData drive, float slowness) => new()
    {
        Profile = drive.Profile,
        Time = drive.Time * slowness,
        DeathData = drive.DeathData is { } deaths ? [.. deaths.Select(time => time * slowness)] : null,
        Bike = drive.Bike,
        BikeSkin = drive.BikeSkin,
        LevelId = drive.LevelId,
        Data = [.. drive.Data!.Select(sample => sample with { Time = sample.Time * slowness })],
    };
}
