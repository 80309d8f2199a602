using System.Globalization;
using System.Text.RegularExpressions;
using Korvalo.Engine.Content;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Forge.Levels;

/// <summary>
/// The times that earn stars, from measured rides: three for who rides nearly as fast as a good rider does, two for a beginner who has
/// learned the level. Where holding the gas is enough to win, three stars ask for a little more than that.
/// </summary>
public readonly record struct StarTimes(int Three, int Two)
{
    private const float EasyMargin = 1.12f;

    /// <summary>Seconds that a good rider must win over gas alone. Three stars ask for half of them.</summary>
    private const float GoodLead = 2f;

    /// <summary>Enough to crash once.</summary>
    private const float BeginnersMargin = 1.25f;

    /// <summary>Seconds that two stars leave at least beyond three.</summary>
    private const int LeastStep = 4;

    /// <summary>How many times as long as three stars of an easy level two may leave, however clumsy the beginner was.</summary>
    private const float MostStep = 1.8f;

    /// <summary>Whoever shows tricks is slower than who only rides.</summary>
    private const int TrickPercent = 120;

    /// <summary>How many times as long as two stars one may take in a second round.</summary>
    private const float LastStep = 1.5f;

    /// <summary>How many times as long as a good ride three stars leave. The harder a level says it is, the less of them is a gift.</summary>
    public static float GetGoodMargin(Difficulty difficulty) => difficulty switch { Difficulty.Medium => 1.08f, Difficulty.Hard => 1.04f, Difficulty.Extreme => 1.02f, _ => EasyMargin };

    public static StarTimes From(Difficulty difficulty, LevelRide good, LevelRide beginners, LevelRide gasAlone)
    {
        int three = GetThree(GetGoodMargin(difficulty)), least = three + LeastStep;
        int two = (int)MathF.Ceiling(beginners.Time * BeginnersMargin);
        return new StarTimes(three, Math.Clamp(two, least, Math.Max(least, (int)(GetThree(EasyMargin) * MostStep))));

        int GetThree(float margin)
        {
            int seconds = (int)MathF.Ceiling(good.Time * margin);
            return gasAlone.IsFinished && gasAlone.Time > good.Time + GoodLead ? Math.Min(seconds, (int)(gasAlone.Time - GoodLead / 2f)) : seconds;
        }
    }

    /// <summary>A second round with its own times, for a level that has one.</summary>
    public LevelMetaData.SecondRoundLevelMissions ForSecondRound(LevelMetaData.SecondRoundLevelMissions? tricks)
    {
        if (tricks is not { HasMissions: true }) return new();
        int two = AddTricks(Two);
        return new()
        {
            FrontFlips = tricks.FrontFlips,
            BackFlips = tricks.BackFlips,
            DoubleFlips = tricks.DoubleFlips,
            TripleFlips = tricks.TripleFlips,
            WheelieDistance = tricks.WheelieDistance,
            ThreeStarTime = AddTricks(Three),
            TwoStarTime = two,
            OneStarTime = MathF.Ceiling(two * LastStep),
        };
    }

    /// <summary>Repeats them in the lists of levels, with all else that menus tell of the level. Levels that they don't know stay out.</summary>
    public bool WriteToCatalogue(AssetStore assets, LevelDesign design)
    {
        StarTimes times = this;
        return Directory.GetFiles(assets.GetFullPath("Json"), "Level*.json").Any(list => times.WriteTo(list, design));
    }

    private static int AddTricks(int seconds) => (seconds * TrickPercent + 99) / 100;

    private bool WriteTo(string file, LevelDesign design)
    {
        string text = File.ReadAllText(file);
        Match record = Regex.Match(text, $@"\{{\s*""ID"": {design.Id},.*?\n  \}}", RegexOptions.Singleline);
        if (!record.Success) return false;

        string changed = record.Value;
        Put("LevelName", $"\"{design.Name}\"");
        Put("Theme", $"\"{design.Theme}\"");
        Put("Difficulty", $"\"{design.Difficulty}\"");
        Put("TargetTimeFor3Stars", Three.ToString(CultureInfo.InvariantCulture));
        Put("TargetTimeFor2Stars", Two.ToString(CultureInfo.InvariantCulture));
        Put("NumberOfSecretCollectibles", design.Sections.Count(static section => section is MoneyBox).ToString(CultureInfo.InvariantCulture));
        string missions = Describe(ForSecondRound(design.Tricks));
        changed = Regex.Replace(changed, @"(""Missions"": )\{[^}]*\}", match => match.Groups[1].Value + missions);
        if (changed != record.Value) File.WriteAllText(file, text.Replace(record.Value, changed, StringComparison.Ordinal));
        return true;

        static string Describe(LevelMetaData.SecondRoundLevelMissions missions)
        {
            IEnumerable<string> values = missions.GetType().GetFields().Select(field => (field.Name, Value: Convert.ToSingle(field.GetValue(missions), CultureInfo.InvariantCulture)))
                .Where(static entry => entry.Value > 0f).Select(static entry => string.Create(CultureInfo.InvariantCulture, $"\"{entry.Name}\": {entry.Value}"));
            return missions.HasMissions ? $"{{ {string.Join(", ", values)} }}" : "{}";
        }

        void Put(string key, string value) => changed = Regex.Replace(changed, $@"(""{key}"": )(""[^""]*""|\d+)", match => match.Groups[1].Value + value);
    }
}
