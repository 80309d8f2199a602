using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Catalogue;

/// <content>For designers: is the level's name free? The answers go to the log.</content>
public sealed partial class LevelMetaData
{
    private const int LongestName = 20;

    private static readonly char[] Separators = [' ', '\t', '\r', '\n', '-', '_', '.', ',', ';', ':'];

    /// <summary>Words that make no names alike.</summary>
    private static readonly string[] SmallWords = ["a", "an", "the", "in"];

    /// <summary>Looks for the level in the main list.</summary>
    public void CheckIsInGame()
    {
        LevelData? level = Array.Find(LevelDataBaker.GetLevelDataFromJson(), level => level.LevelName == Name && level.Theme == Theme);
        D.LogError(level is null
            ? "Level is not yet added"
            : $"Found level with same theme and name! It is located in pack: {level.LevelPackNumber} it is level: {level.LevelCode}");
    }

    /// <summary>Looks for levels of the main list with the same name or a similar one.</summary>
    public void CheckNameAvailability()
    {
        if (Name.Length > LongestName) Report($"Name is too long. Max length {LongestName} chars. Current length: {Name.Length}");

        LevelData[] levels = LevelDataBaker.GetLevelDataFromJson();
        if (Array.Find(levels, level => level.LevelName == Name) is { } same)
        {
            Report("Name unavailable. " + Describe(same));
            return;
        }

        HashSet<string> words = FindWords(Name);
        LevelData[] similar = Array.FindAll(levels, level => words.Overlaps(FindWords(level.LevelName)));
        string list = string.Concat(similar.Select(static level => Describe(level) + "\n"));
        Report(similar.Length == 0 ? $"{Name} is available" : "No exact match found, but name is similar to existing levels:\n" + list);
    }

    private static void Report(string message) => D.LogError("[Name validation] " + message);

    private static string Describe(LevelData level) => $"Pack: {level.LevelPackNumber}, level: {level.LevelName}, {level.LevelCode}";

    private static HashSet<string> FindWords(string name) =>
        [.. name.ToLowerInvariant().Split(Separators, StringSplitOptions.RemoveEmptyEntries).Except(SmallWords)];
}
