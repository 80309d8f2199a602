using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Powder kegs in narrow trenches, with a lip before each: who lands well hops over all of them, who touches one flies.</summary>
public sealed class Kegs : Section
{
    /// <summary>Metres of a trench, and down to its floor.</summary>
    private const float Gap = 1.7f, Depth = 1.3f;

    /// <summary>Degrees of the lips.</summary>
    private const float Kick = 12f;

    private const float Radius = 7f;

    [Range(1, 8)]
    public int Count = 3;

    /// <summary>Metres from one to the next.</summary>
    [Range(5, 20)]
    public float Distance = 7f;

    public string Model = "templates/props/keg.json";

    /// <summary>What stands behind the way at each of them.</summary>
    public string Pile = "templates/props/keg_pile.json";

    public override float NeededSpeed => Speeds.ToFly(Gap + 0.8f, 0f, Kick);

    public override void Build(LevelDraft draft)
    {
        draft.Pen.Straight(2f);
        float ground = draft.Pen.End.Y;
        for (int i = 0; i < Count; i++)
        {
            Vector2 edge = draft.Pen.Bend(Radius, Kick).End;
            draft.Break(edge.Y - ground + Depth);
            draft.Pen.Straight(Gap);
            draft.Break(-Depth);
            draft.Place("Keg", Model, new Vector3(0f, ground - Depth, edge.X + Gap / 2f));

            // One sees from afar where they are.
            draft.Place("More powder", Pile, new Vector3(-2.6f, ground, edge.X + Gap / 2f));
            draft.Reserve(edge.X - 1f, edge.X + Gap + 1f);
            float taken = Gap + Radius * MathF.Sin(Kick * Rotations.ToRadians);
            draft.Pen.Straight(i + 1 < Count ? Distance - taken : 10f);
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 45f);
}
