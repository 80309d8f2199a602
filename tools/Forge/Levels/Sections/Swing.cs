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

    public override void Build(LevelDraft draft)
    {
        const float length = 6f, space = 0.15f, rope = 5f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * (length + space) + space, 0f, Depth, Water);
        draft.Pen.Straight(4f);
        for (int i = 0; i < Count; i++)
        {
            var axle = new Vector3(0f, edge.Y + rope, edge.X + space + length / 2f + i * (length + space));
            draft.Place("Gallows", "models/gallows.glb", axle with { Y = edge.Y });
            SceneObject deck = draft.Place("Swing", "models/swing.glb", axle);
            deck.Components.Add(new BoxCollider { Centre = new Vector3(0f, -rope - 0.12f, 0f), Size = new Vector3(2f, 0.24f, length) });
            LevelDraft.Loosen(deck, new RigidBody { Mass = 300f, AngularDrag = 0.6f, CentreOfMass = new Vector3(0f, -rope, 0f) });
            deck.Components.Add(new HingeJoint { HasLimits = true, LowestAngle = -Play, HighestAngle = Play });
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
