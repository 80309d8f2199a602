/*
 * Plays 25 random sessions on machines A, B and C and checks after each that no helmet has
 * vanished. Helmets are numbered as they are found, so a loss shows as a number that is in no
 * place and wasn't given up. Play runs one session and notes what the machine holds, then
 * LookOutside reads the stick and the account directly. Only a choice by the player may remove a
 * number.
 */
using System.Text.Json;
using Korvalo.Backend.Client;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Accounts;

namespace Korvalo.Game.Tests.Online;

/// <summary>A player with three machines, one account, and a stick that two of them know. The network and the stick are often away.</summary>
public sealed class SeveralMachinesTests : IDisposable
{
    private const int Sessions = 25;

    /// <summary>
    /// The fixed seed repeats the same draws in each run. An added or removed draw changes the
    /// sessions after it.
    /// </summary>
    private readonly Random _random = new(14);
    private readonly LocalService _service = new();
    private readonly TemporaryFolder _disks = new();
    private readonly string _login = $"{Guid.NewGuid():N}";

    /// <summary>The helmets that each machine, the stick and the account know of. Each one was found once.</summary>
    private readonly Dictionary<string, int[]> _places = [];

    private readonly HashSet<int> _givenUp = [];
    private int _found;

    public void Dispose()
    {
        _service.Dispose();
        _disks.Dispose();
    }

    [Fact]
    public async Task NothingIsLostUnlessThePlayerGivesItUp()
    {
        Directory.CreateDirectory(_disks.Find("stick"));
        for (int session = 0; session < Sessions; session++)
        {
            string machine = $"{"ABC"[_random.Next(3)]}";
            // Taken before the session, from the three places it may read. If the player is asked,
            // whatever of this the machine lacks afterwards counts as given up.
            int[] before = [.. new[] { machine, "stick", "account" }.SelectMany(place => _places.GetValueOrDefault(place) ?? [])];
            if (Play(machine)) _givenUp.UnionWith(before.Except(_places[machine]));
            await LookOutside();
            Assert.Empty(Enumerable.Range(1, _found).Except(_places.Values.SelectMany(static place => place)).Except(_givenUp));
        }
    }

    /// <returns>The player was asked to choose.</returns>
    private bool Play(string machine)
    {
        bool isNew = !_places.ContainsKey(machine), wasAsked = false;
        using TestGame game = new();
        _service.Serve().IsCut = _random.Next(4) == 0;
        LocalDataManager save = game.Add(new LocalDataManager { FolderPath = _disks.Find(machine) });
        save.LoadImmediate();
        // A new machine starts with no helmets but the same login. Any machine after the first is
        // told to use the account's data.
        if (isNew) (save.PlayfabCustomID, save.LevelStars, save.PlayerOwnedHeadItems, save.UsePlayfabData) = (_login, [3, 3], [], _places.Count > 0);
        game.Add(new LevelDataManager()).LoadImmediate();
        SaveSync sync = game.Add(new SaveSync());
        game.Add(new MainMenuUI());
        game.RunFrames(2);
        sync.ChoiceNeeded -= SaveChoiceUI.Open;
        sync.ChoiceNeeded += (_, recommended, choose) =>
        {
            wasAsked = true;
            choose(recommended);
        };
        // Machine C never learns of the stick. For A and B, about one session in four points to a
        // folder that doesn't exist.
        if (machine != "C") FolderSavedGames.Chosen = _disks.Find(_random.Next(4) == 0 ? "away" : "stick");
        PlayfabLoginManager.Login(forceLogin: true);
        sync.Pull();
        // The syncing gets 17 seconds before anything new is found, so the helmets below are
        // progress made after it.
        Wait(17);
        for (int more = _random.Next(3); more > 0; more--)
        {
            save.PlayerOwnedHeadItems = [.. save.PlayerOwnedHeadItems!, ++_found];
            save.PlayerExperience += 10;
        }

        // Not every game ends in order.
        if (_random.Next(5) > 0) game.World.Application.Quit();
        else Wait(3);
        _places[machine] = save.PlayerOwnedHeadItems!;
        return wasAsked;

        void Wait(int seconds)
        {
            for (int i = 0; i < 5 * seconds; i++)
            {
                game.RunSeconds(0.2f);
                // Game time alone isn't enough: work in the background needs a little real time as
                // well.
                Thread.Sleep(1);
            }
        }
    }

    private async Task LookOutside()
    {
        string copy = _disks.Find("stick/Korvalo/varnoks_progress.json");
        // If the stick has no copy yet, its last known state stays. The first list of items holds
        // the helmets.
        if (File.Exists(copy)) _places["stick"] = SaveEnvelope.Parse(await File.ReadAllTextAsync(copy))!.GetSnapshot()!.Items![0]!;
        (IOnline online, _) = await _service.Join(_login);
        string held = (await online.CallAsync("getData", JsonSerializer.SerializeToElement(new { }))).GetString()!;
        if (held.StartsWith('{')) _places["account"] = PlayfabDataSnapshot.Parse(JsonElement.Parse(held).GetProperty("Value").GetString()!).Items![0]!;
    }
}
