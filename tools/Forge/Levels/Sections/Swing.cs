using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Decks that hang on ropes over a pit. Whoever opens the throttle or brakes on them pushes them away.</summary>
public sealed class Swing : Section
{
    [Range(1, 6)]
    public int Count = 1;

    /// <summary>Degrees that each swings to either side.</summary>
    [Range(0, 12)]
    public float Play = 6f;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>What hangs there, with its upper side so far below the axle as <see cref="Rope"/> tells.</summary>
    public string Model = "models/swing.glb";

    /// <summary>Metres from the axle down to what is ridden.</summary>
    [Range(2, 12)]
    public float Rope = 5f;

    /// <summary>What holds it, with the axle above its origin.</summary>
    public string Gallows = "models/gallows.glb";

    /// <summary>Metres above the way where that stands.</summary>
    [Range(-12, 2)]
    public float GallowsUp;

    public override void Build(LevelDraft draft)
    {
        const float length = 6f, space = 0.15f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * (length + space) + space, 0f, Depth, Water);
        draft.Pen.Straight(4f);
        for (int i = 0; i < Count; i++)
        {
            var axle = new Vector3(0f, edge.Y + Rope, edge.X + space + length / 2f + i * (length + space));
            draft.Place("Gallows", Gallows, axle with { Y = edge.Y + GallowsUp });
            SceneObject deck = draft.Place("Swing", Model, axle);
            deck.Components.Add(new BoxCollider { Centre = new Vector3(0f, -Rope - 0.12f, 0f), Size = new Vector3(2f, 0.24f, length) });
            LevelDraft.Loosen(deck, new RigidBody { Mass = 300f, AngularDrag = 0.6f, CentreOfMass = new Vector3(0f, -Rope, 0f) });
            deck.Components.Add(new HingeJoint { HasLimits = true, LowestAngle = -Play, HighestAngle = Play });
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
