using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Single posts in a row, just long enough to stand on. One hops from each to the next, or is fast enough for the gaps.</summary>
public sealed class Stumps : Section
{
    /// <summary>Metres of each, from edge to edge.</summary>
    private const float Length = 1.9f;

    [Range(1, 12)]
    public int Count = 3;

    /// <summary>Metres from one to the next.</summary>
    [Range(0.5, 2.5)]
    public float Gap = 1.2f;

    /// <summary>Metres that every other one is higher.</summary>
    [Range(0, 0.5)]
    public float Rise = 0.15f;

    [Range(1, 30)]
    public float Depth = 1.4f;

    public bool Water = true;

    /// <summary>Its upper side is at its origin, its foot far below.</summary>
    public string Model = "models/stump.glb";

    public override void Build(LevelDraft draft)
    {
        const float width = 1.6f, height = 1.2f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * (Length + Gap) + Gap, 0f, Depth, Water);
        draft.Pen.Straight(3f);
        for (int i = 0; i < Count; i++)
        {
            var place = new Vector3(0f, edge.Y + i % 2 * Rise, edge.X + Gap + Length / 2f + i * (Length + Gap));
            SceneObject stump = draft.Place("Stump", Model, place);
            stump.Layer = Layers.Terrain;
            stump.Components.Add(new BoxCollider { Centre = new Vector3(0f, height / -2f, 0f), Size = new Vector3(width, height, Length) });
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
