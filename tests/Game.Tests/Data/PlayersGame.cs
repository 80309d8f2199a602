using Korvalo.Engine.Content;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell.Packing;

namespace Korvalo.Game.Tests.Data;

/// <summary>A game with a player's save, lists of levels that the test writes, and two bikes.</summary>
internal sealed class PlayersGame : IDisposable
{
    private readonly TemporaryFolder _content = new();

    /// <param name="levels">
    /// The ids of the main list, with a "b" behind those of bonus levels, an "m" behind those with missions and an "x" behind those whose file is missing.
    /// </param>
    /// <param name="pack">The second pack, written in the same way.</param>
    public PlayersGame(string levels, string pack = "")
    {
        WriteList("Levels", Describe(levels));
        WriteList("LevelPack_MainLevels", "[]");
        WriteList("LevelPack_Brasshaven", Describe(pack));
        Directory.CreateDirectory(_content.Find("data"));
        File.Copy(ContentFolder.Find("data/themes.json"), _content.Find("data/themes.json"));
        WriteLevels("levels", levels);
        WriteLevels("levels/Brasshaven", pack);
        Game = new TestGame(content: _content.Path);

        Save = Game.Add(new LocalDataManager());
        Save.LoadImmediate();
        var bikes = new BikeDataStorageSO { BikeDataSOsOrdered = [null, Make(Bike.Motocross), Make(Bike.Trial)] };
        Bikes = Game.Add(new BikeDataManager { BikeDataStorageSO = bikes });
        Levels = Game.Add(new LevelDataManager());
        Levels.LoadImmediate();
    }

    public TestGame Game { get; }

    public LocalDataManager Save { get; }

    public BikeDataManager Bikes { get; }

    public LevelDataManager Levels { get; }

    public void Dispose()
    {
        Game.Dispose();
        _content.Dispose();
    }

    /// <summary>Writes a list of levels as the content has it.</summary>
    public static string Describe(string levels)
    {
        int order = -1;
        return $"[{string.Join(',', levels.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Write))}]";

        string Write(string level)
        {
            bool isBonus = level.Contains('b');
            if (!isBonus) order++;
            return JsonHelpers.Serialize(new
            {
                ID = int.Parse(level.TrimEnd('b', 'm', 'x')),
                OrderNumber = order,
                LevelCode = $"L{order}",
                IsBonusLevel = isBonus,
                Missions = new { FrontFlips = level.Contains('m') ? 2 : 0 },
            });
        }
    }

    private static BikeDataSO Make(Bike bike) => new() { id = (int)bike, BikeType = bike, Name = bike.ToString() };

    private void WriteLevels(string folder, string levels)
    {
        Directory.CreateDirectory(_content.Find(folder));
        foreach (string level in levels.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!level.EndsWith('x')) File.WriteAllText(_content.Find($"{folder}/{level.TrimEnd('b', 'm')}.json"), "");
        }
    }

    private void WriteList(string name, string json)
    {
        Directory.CreateDirectory(_content.Find("Json"));
        File.WriteAllText(_content.Find($"Json/{name}.json"), json);
    }
}
