using System.ComponentModel.DataAnnotations;
using System.Numerics;
using System.Reflection;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels.Sections;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Forge.Levels;

/// <summary>Puts a level together from its design: start, sections, goal, and the land around them.</summary>
public static class LevelMaker
{
    private const float StartHill = 3.4f;

    /// <summary>Metres of level ground before the first section, which the start gate needs.</summary>
    private const float StartLength = 8f;

    /// <summary>Metres of level ground behind the goal, where bikes come to rest.</summary>
    private const float FinishLength = 30f;

    /// <exception cref="InvalidDataException">A section can't be built so, or doesn't fit the one before it.</exception>
    public static SceneObject Build(LevelDesign design, AssetStore assets)
    {
        LevelDraft draft = Begin(design, assets);
        BuildSections(draft);
        Vector2 end = draft.Pen.Straight(4f).End;
        draft.GoalZ = end.X;
        draft.Place("Goal", "templates/props/goal.json", new Vector3(0f, end.Y, end.X));
        draft.Pen.Straight(FinishLength).Rise(24f, StartHill);
        draft.BuildOverlays();

        draft.DrawRoute();
        draft.Land.LayGround(draft);
        draft.Land.Dress(draft);
        for (int i = 0; i < draft.Airs.Count; i++) draft.Airs[i].AddZone(draft, i + 1 < draft.Airs.Count ? draft.Airs[i + 1].From : draft.EndOfLand);
        SunTurns.Add(draft, draft.Turns);
        foreach (SceneObject thing in draft.Level.Children) RouteDrawing.Lay(thing, draft.Route);
        return draft.Level;
    }

    /// <summary>Where each section of a level lies, in their order.</summary>
    public static IReadOnlyList<Stretch> Measure(LevelDesign design, AssetStore assets) => BuildSections(Begin(design, assets));

    private static LevelDraft Begin(LevelDesign design, AssetStore assets)
    {
        var level = new SceneObject(design.Name)
        {
            Components =
            {
                new LevelMetaData
                {
                    UniqueLevelID = design.Id, Name = design.Name, Theme = design.Theme, Weather = design.Weather, Difficulty = design.Difficulty,
                },
                new LevelPath(),
            },
        };
        var draft = new LevelDraft(design, assets, level);

        // The land rises behind the start and the goal, so that nobody rides off it by mistake.
        draft.BeginGround(-34f, StartHill).Rise(20f, -StartHill).Straight(14f + StartLength).Level(0f);
        draft.Place("Start", "templates/props/start.json", Vector3.Zero);

        // Whoever does so on purpose comes down on the land around, which lies a little lower than the hill.
        draft.AddKillZone("Abyss", draft.StartOfLand - 30f, 30f, StartHill);
        return draft;
    }

    private static List<Stretch> BuildSections(LevelDraft draft)
    {
        var stretches = new List<Stretch>();
        float speed = Speeds.AfterRun(0f, StartLength);
        for (int i = 0; i < draft.Design.Sections.Count; i++)
        {
            Section section = draft.Design.Sections[i];
            string name = $"Section {i + 1}, \"{section.GetType().Name}\",";
            CheckRanges(section, name);
            if (section.NeededSpeed > speed)
            {
                float missing = Speeds.GetRunUp(speed, section.NeededSpeed);
                throw new InvalidDataException(float.IsFinite(missing)
                    ? $"{name} needs {section.NeededSpeed:F0} km/h, but riders come with {speed:F0}: put {{ \"Run\": {{ \"length\": {MathF.Ceiling(missing)} }} }} before it."
                    : $"{name} can't be passed at any speed.");
            }

            float start = draft.Pen.End.X;
            section.Build(draft);
            speed = section.GetEndSpeed(speed, draft.Pen.End.X - start);
            stretches.Add(new Stretch(section, start, draft.Pen.End.X));
        }

        return stretches;
    }

    private static void CheckRanges(Section section, string name)
    {
        foreach (FieldInfo field in section.GetType().GetFields())
        {
            // By way of text, since 1.9 becomes less than 1.9 when it is widened.
            if (field.GetCustomAttribute<RangeAttribute>() is not { } range || range.IsValid(double.Parse($"{field.GetValue(section)}"))) continue;
            string parameter = char.ToLowerInvariant(field.Name[0]) + field.Name[1..];
            throw new InvalidDataException($"{name} has \"{parameter}\": {field.GetValue(section)}, which must be from {range.Minimum} to {range.Maximum}.");
        }
    }
}
