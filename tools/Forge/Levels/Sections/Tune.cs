using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Panes of glass across the way, each of which sings its note as it bursts. Whoever keeps the pace hears the tune.</summary>
public sealed class Tune : Section
{
    /// <summary>What the panes sing, from the lowest on, in half tones from the recorded note.</summary>
    private static readonly (string Note, int Steps)[] Scale = [("E5", -5), ("F5", -4), ("G#5", -1), ("A5", 0), ("B5", 2), ("C6", 3), ("D6", 5), ("E6", 7)];

    /// <summary>From E5 to E6 in A minor, each with the beats that it lasts, as "E5 C6:2"; those without last one.</summary>
    public string Notes = "E5 A5 B5 C6:2 E6";

    /// <summary>Metres of a beat.</summary>
    [Range(3, 20)]
    public float Beat = 6f;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.Straight(3f).End.X;
        foreach (string word in Notes.Split(' '))
        {
            string[] parts = word.Split(':');
            int pane = Array.FindIndex(Scale, step => step.Note == parts[0]);
            if (pane < 0) throw new InvalidDataException($"No pane sings \"{parts[0]}\": there are {string.Join(", ", Scale.Select(static step => step.Note))}.");
            AddPane(draft, pane);
            draft.Pen.Straight(Beat * (parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1f));
        }

        draft.Reserve(start - 2f, draft.Pen.End.X);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(Speeds.AfterRun(speed, length), 55f);

    private static void AddPane(LevelDraft draft, int number)
    {
        var place = new Vector3(0f, draft.Pen.End.Y, draft.Pen.End.X);
        SceneObject pane = draft.Place("Pane", $"models/pane_{number + 1}.glb", place), song = draft.Place("Song", "templates/props/song.json", place);
        song.GetInChildren<Trigger_ActivateObjects>(includeInactive: true)!.deactivateObjects.Add(pane.FindBelow("glass"));
        song.GetInChildren<DEPRECATED_SimpleSFX>(includeInactive: true)!.pitch = MathF.Pow(2f, Scale[number].Steps / 12f);
    }
}
