using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Things that come out from under one bank and swim on below the other one: they take bikes along, or one rides over their backs.</summary>
public sealed class Stream : Section
{
    /// <summary>Metres from one to the next, at least.</summary>
    private const float Space = 0.5f;

    /// <summary>Metres that they dive below the way to get back.</summary>
    private const float Dive = 3f;

    /// <summary>Metres that they lie lower than the banks.</summary>
    private const float Step = 0.18f;

    /// <summary>Metres that they lie even lower inside the banks, whose edges aren't level.</summary>
    private const float Sink = 0.3f;

    /// <summary>Metres.</summary>
    [Range(10, 60)]
    public float Length = 20f;

    /// <summary>km/h; below 0 they come towards the bike.</summary>
    [Range(-30, 40)]
    public float Speed = 8f;

    /// <summary>Metres down to the water, or to where a fall ends.</summary>
    [Range(0.3, 8)]
    public float Depth = 0.6f;

    /// <summary>Without it there is a street, or nothing at all.</summary>
    public bool Water = true;

    /// <summary>What swims, with its level upper side at its origin.</summary>
    public string Model = "models/barrel_raft.glb";

    /// <summary>Metres of each.</summary>
    [Range(2, 8)]
    public float Size = 3f;

    public override void Build(LevelDraft draft)
    {
        const float width = 2f, thickness = 0.25f, notice = 26f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Length, 0f, Depth, Water);
        draft.Pen.Straight(3f);
        SceneObject signal = Clockwork.AddSensor(draft, "Stream", edge, edge.X + Length, notice);
        signal.Components.Add(new Triggerable());

        // Up inside the near bank, ahead, down inside the far one, and back.
        var start = new Vector3(0f, edge.Y - Step, edge.X - Size / 2f);
        float way = Length + Size, round = 2f * (way + Dive);
        int count = (int)(round / (Size + Space));
        Knot[] knots = [.. Enumerable.Range(0, count).Select(i => new Knot(GetPlace(round * i / count)))];
        if (Speed < 0f) Array.Reverse(knots);
        for (int i = 0; i < count; i++)
        {
            SceneObject swimmer = draft.Place("Swimmer", Model, start);
            swimmer.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, 0f), Size = new Vector3(width, thickness, Size) });
            Traveller.GoRound(draft, signal, swimmer, start, knots, i, MathF.Abs(Speed) / 3.6f, turnsAlong: false);
        }

        Vector3 GetPlace(float metres)
        {
            if (metres < way) return new Vector3(0f, -Sink * (1f - Numbers.Clamp01(MathF.Min(metres, way - metres) / Size)), metres);
            if (metres < way + Dive) return new Vector3(0f, way - metres, way);
            if (metres < 2f * way + Dive) return new Vector3(0f, -Dive, 2f * way + Dive - metres);
            return new Vector3(0f, metres - round, 0f);
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 35f);
}
