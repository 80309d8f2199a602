namespace Korvalo.Forge.Levels;

/// <summary>Short signs of what rides through a level hang on. While they stay the same, it needs no second proof.</summary>
/// <param name="Level">The name of its file without ending.</param>
/// <param name="Design">Of the level itself and its challenges.</param>
/// <param name="Things">Of the templates, models and data that it is made of.</param>
/// <param name="Rules">Of the rules of riding, which all levels share.</param>
public sealed record LevelPrint(string Level, string Design, string Things, string Rules)
{
    public override string ToString() => $"{Level} {Design} {Things} {Rules}";

    /// <summary>Reads a line of the record; nothing where it is none.</summary>
    public static LevelPrint? Parse(string line) => line.Split(' ') is [var level, var design, var things, var rules] ? new LevelPrint(level, design, things, rules) : null;
}
