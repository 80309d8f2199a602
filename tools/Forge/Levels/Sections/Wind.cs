using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Air that pushes on, back or up. It lies over the sections that follow. Windsocks tell of it before it is felt.</summary>
public sealed class Wind : Section
{
    /// <summary>Metres of a gust, and of the calm behind it.</summary>
    private const float Gust = 10f, Calm = 8f;

    /// <summary>Metres above and below the way at its start that it reaches.</summary>
    private const float Above = 16f, Below = 10f;

    /// <summary>Metres ahead of the section before it, where it begins.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres.</summary>
    [Range(8, 200)]
    public float Length = 40f;

    /// <summary>Metres per second squared; below 0 it blows back.</summary>
    [Range(-9, 12)]
    public float Push = 6f;

    public WindKind Kind;

    /// <summary>What tells where it blows to, at each of its starts: ahead, and turned round where it blows back. None means a windsock.</summary>
    public string Sign = "";

    /// <summary>What else stands in it, behind the way.</summary>
    public string Model = "templates/props/washing.json";

    public override void Build(LevelDraft draft)
    {
        Vector2 start = draft.Pen.End + new Vector2(Ahead, 0f);
        draft.BuildOver(() => BuildWind(draft, start));
    }

    private void BuildWind(LevelDraft draft, Vector2 start)
    {
        bool isUp = Kind == WindKind.Updraft;
        for (float at = 0f; at < Length; at += Gust + Calm)
        {
            float length = Kind == WindKind.Gusts ? MathF.Min(Gust, Length - at) : Length;
            Vector2 from = start + new Vector2(at, -Below);
            PushZone.Add(draft, "Wind", from, length, Above + Below, isUp ? new Vector2(0f, Push) : new Vector2(Push, 0f));
            AddStreaks(draft, from.X, length);
            AddThing(draft, Sign.Length > 0 ? Sign : isUp ? "templates/props/windsock_up.json" : "templates/props/windsock.json", from.X - 1f);
            if (Kind != WindKind.Gusts) break;
        }

        if (Model.Length > 0) AddThing(draft, Model, start.X + Length / 2f);
    }

    /// <summary>What one sees of the air itself.</summary>
    private void AddStreaks(LevelDraft draft, float from, float length)
    {
        const float longest = 20f;
        int pieces = (int)MathF.Ceiling(length / longest);
        for (int i = 0; i < pieces; i++)
        {
            float middle = from + (i + 0.5f) * length / pieces;
            SceneObject air = draft.Place("Moving air", "templates/props/moving_air.json", new Vector3(0f, GroundBeside(draft, middle) + 3f, middle));
            air.Transform.LocalRotation = Rotations.FromEuler(Kind == WindKind.Updraft ? new Vector3(-90f, 0f, 0f) : new Vector3(0f, Push < 0f ? 180f : 0f, 0f));
            ParticleSystem streaks = air.Get<ParticleSystem>()!;
            streaks.Shape.Scale = Kind == WindKind.Updraft ? new Vector3(7f, length / pieces, 6f) : new Vector3(7f, 6f, length / pieces);
        }
    }

    private void AddThing(LevelDraft draft, string template, float z)
    {
        const float away = 2.6f;
        if (draft.HeightAt(z) is not { } ground) return;
        SceneObject thing = draft.Place("In the wind", template, new Vector3(-away, ground, z));
        if (Push < 0f && Kind != WindKind.Updraft) thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 180f, 0f));
    }

    /// <summary>That of the next ground before a place, where there is none below it.</summary>
    private static float GroundBeside(LevelDraft draft, float z)
    {
        for (float at = z; at > draft.StartOfLand; at -= 1f)
        {
            if (draft.HeightAt(at) is { } height) return height;
        }

        return 0f;
    }
}
