using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A row of tall things that topple ahead one after the other when a bike comes, and so become the way over a pit. One stays close behind.</summary>
public sealed class Dominoes : Section
{
    /// <summary>Metres of the model.</summary>
    private const float Stone = 3f;

    private const float Thickness = 0.5f;

    [Range(2, 12)]
    public int Count = 5;

    /// <summary>Metres of each.</summary>
    [Range(2, 9)]
    public float Height = 3f;

    /// <summary>Seconds from the fall of one to that of the next, for each metre of their height.</summary>
    [Range(0.05, 0.15)]
    public float Pace = 0.085f;

    /// <summary>The share of that time by which the last one falls sooner. One then has to ride faster and faster.</summary>
    [Range(0, 0.9)]
    public float Hurry;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>What topples: 3 metres high and half a metre long. It falls about its lower edge ahead, its origin.</summary>
    public string Model = "models/domino.glb";

    /// <summary>What the others stand on.</summary>
    public string Foot = "models/domino_foot.glb";

    public override void Build(LevelDraft draft)
    {
        const float width = 2.3f, play = 0.02f, fall = 0.65f, notice = 14f, foot = 3f;
        float distance = Height + Thickness + play;
        Vector2 edge = draft.Pen.Straight(3f).End;
        draft.Dig(Count * distance - Thickness, 0f, Depth, Water);
        draft.Pen.Straight(4f);
        draft.Reserve(edge.X - 2f, edge.X);
        var row = new Clockwork(draft, "Dominoes", 2f * fall) { Notice = notice, IsLooping = false, There = Easing.EaseInQuad };
        Quaternion lying = Rotations.FromEuler(new Vector3(90f, 0f, 0f));
        for (int i = 0; i < Count; i++)
        {
            var place = new Vector3(0f, edge.Y, edge.X + i * distance);
            if (i > 0)
            {
                draft.Place("Foot", Foot, place).Components.Add(new BoxCollider
                {
                    Centre = new Vector3(0f, foot / -2f, Thickness / -2f), Size = new Vector3(width, foot, Thickness),
                });
            }

            SceneObject stone = draft.Place("Domino", Model, place);
            stone.Transform.LocalScale = new Vector3(1f, Height / Stone, 1f);
            stone.Components.Add(new BoxCollider { Centre = new Vector3(0f, Stone / 2f, Thickness / -2f), Size = new Vector3(width, Stone, Thickness) });
            row.Add(stone, place - new Vector3(0f, Thickness, 0f), lying, (i - Hurry * i * (i - 1) / (2f * (Count - 1))) * Pace * distance);
            row.AddBlow(place + new Vector3(0f, -0.2f, Height - 0.2f), new Vector3(width, 0.3f, 0.3f), "sounds/props/thump.ogg", 1f + 0.08f * i);
        }

        row.Build(edge, edge.X + Count * distance);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
