/*
 * Builds a content folder with a few levels and one drive for each, starts a server on it, and
 * names its address in an environment variable. Join logs in a second player by a client of its
 * own, and Challenge sends a drive in that player's name, so Join must come first. AddCode and
 * ReadLetter work through the folder that the server uses. Dispose takes back the variable, the
 * server and the folder.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Korvalo.Backend.Client;
using Korvalo.Backend.Drives;
using Korvalo.Common.Drives;
using Korvalo.Common.Packing;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Load;

namespace Korvalo.Tour.Tests;

/// <summary>Whom the player meets: a server beside the game, on which somebody waits for a race on each of a few levels.</summary>
internal sealed partial class OtherPlayers : IDisposable
{
    private const string Variable = "KORVALO_SERVER";

    /// <summary>
    /// Serves as the server's content and as its working folder, where the letters turn up too.
    /// </summary>
    private readonly string _content = Directory.CreateTempSubdirectory("korvalo-tour-").FullName;
    private readonly Servers _servers;
    private IOnline? _friend;
    private PlayerProfileSimple? _rider;

    private string Letters => Path.Combine(_content, "letters");

    /// <summary>
    /// The server must have been built for Release beforehand; the path starts beside the game's
    /// content folder.
    /// </summary>
    private static string Program => Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "src", "Server", "bin", "Release", "net10.0", "Korvalo.Server.dll");

    /// <param name="slowness">2 for rivals who need twice the time that they are known for.</param>
    public OtherPlayers(float slowness, params int[] levels)
    {
        string shipped = ContentFolder.Find("online"), drives = Path.Combine(_content, "drives");
        Directory.CreateDirectory(drives);
        foreach (string file in (string[])["riders.json", "versions.json"]) File.Copy(Path.Combine(shipped, file), Path.Combine(_content, file));
        // Distinct is needed because ToDictionary throws on a key that comes twice.
        File.WriteAllText(Path.Combine(_content, "levels.json"), JsonSerializer.Serialize(levels.Distinct().ToDictionary(static level => level, static _ => new RacedLevel(TwoStars: 10f, ThreeStars: 10f))));
        foreach (int level in levels)
        {
            string file = level.ToString(CultureInfo.InvariantCulture) + ".json";
            using JsonDocument known = JsonDocument.Parse(File.ReadAllText(Path.Combine(shipped, "drives", file)));
            // Only the first shipped drive is taken. It is written back as a list of one, which is
            // the shape that Challenge reads again.
            TrackData drive = TrackDataCompressed.Parse(known.RootElement[0].GetRawText());
            File.WriteAllText(Path.Combine(drives, file), $"[{PlainJson.Serialize(SlowDown(drive, slowness).GetCompressed())}]");
        }

        _servers = new Servers(Program, count: 1, [$"--Content={_content}", $"--Folder={_content}"]);
        // Blocks until the server answers, so nobody is given an address where nothing listens
        // yet.
        _servers.WaitUntilReadyAsync().Wait();
        // Holds for the whole process, which works because the tests don't run in parallel.
        Environment.SetEnvironmentVariable(Variable, _servers.Addresses[0].ToString());
    }

    /// <summary>Somebody who plays elsewhere.</summary>
    /// <returns>The friend ID.</returns>
    public string Join(string name)
    {
        _friend = new RemoteOnline(_servers.Addresses[0]);
        // A new GUID each time, so each Join makes an account of its own.
        string id = _friend.LogInAsync(Guid.NewGuid().ToString("N", CultureInfo.InvariantCulture), create: true).Result;
        _rider = new PlayerProfileSimple { Name = name, Flag = "se", Items = [5, 5, 0, 5, 5, 5] };
        Call("addProfile_v2", new { profile = PlainJson.Serialize(new PlayerProfileExtended { Name = name, Flag = _rider.Flag, Items = _rider.Items, Level = 16 }) });
        return id;
    }

    /// <summary>Lets who has joined last send a friend the drive that waits on a level.</summary>
    public void Challenge(string friendId, int level)
    {
        using JsonDocument drives = JsonDocument.Parse(File.ReadAllText(Path.Combine(_content, "drives", $"{level}.json")));
        TrackData drive = TrackDataCompressed.Parse(drives.RootElement[0].GetRawText());
        // The drive still bears the profile it was shipped with; it has to show the friend who
        // sends it.
        drive.Profile = _rider;
        Call("challengeFriend", new { friendId, challengeId = "dare", levelId = level, message = "", replayData = PackedText.PackValue(drive.GetCompressed()) });
    }

    /// <summary>Lets whoever runs the server give gems for a code.</summary>
    public void AddCode(string code, int gems)
    {
        // A second process works on the same folder as the running server. Its exit code is the
        // only sign that the code was added.
        using var command = Process.Start("dotnet", [Program, "reward", code, "0", $"{gems}", "1", $"--Folder={_content}"]);
        command.WaitForExit();
        Assert.Equal(0, command.ExitCode);
    }

    /// <summary>The code in the letter that has come, in its two parts.</summary>
    public string[]? ReadLetter() => Directory.Exists(Letters) && Directory.GetFiles(Letters) is [var letter] && CodeInLetter().Match(File.ReadAllText(letter)) is { Success: true } code
        ? [code.Groups[1].Value, code.Groups[2].Value]
        : null;

    public void Dispose()
    {
        // The server has to end before its folder is deleted.
        Environment.SetEnvironmentVariable(Variable, null);
        _servers.Dispose();
        Directory.Delete(_content, recursive: true);
    }

    /// <summary>
    /// "Korvalo is AB1-C2D" gives the parts "AB1" and "C2D".
    /// </summary>
    [GeneratedRegex("Korvalo is ([A-Z0-9]{3})-([A-Z0-9]{3})")]
    private static partial Regex CodeInLetter();

    /// <summary>
    /// Waits for the answer, so that the server has handled one call before the next step. A
    /// failure is thrown here as an AggregateException.
    /// </summary>
    private void Call(string function, object arguments) => _friend!.CallAsync(function, JsonSerializer.SerializeToElement(arguments)).Wait();

    /// <summary>
    /// Stretches the total, the deaths and the samples by one factor, so that they still fit
    /// together. At slowness 2, a drive of 30 s takes 60 s, and a sample at 12 s moves to 24 s. The
    /// given drive stays as it was.
    /// </summary>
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
