using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A fallen giant on a rock in a gorge: its far end comes down to lower ground under the bike's weight.</summary>
public sealed class TippingTrunk : Section
{
    /// <summary>Metres that the far bank lies lower.</summary>
    [Range(0.5, 5)]
    public float Drop = 2.4f;

    [Range(4, 30)]
    public float Depth = 9f;

    public bool Water;

    /// <summary>What tips: 24 m long, with its upper side at its origin.</summary>
    public string Model = "models/trunk.glb";

    public override void Build(LevelDraft draft)
    {
        const float length = 24f, near = 8f, thickness = 1.6f, space = 0.15f, rise = 0.05f;
        Vector2 edge = draft.Pen.Straight(3f).End;
        draft.Dig(length + 2f * space, -Drop, Depth, Water);
        draft.Pen.Straight(8f);

        // It rests near its first end, so that it also tips below who comes fast.
        const float toAxle = near - length / 2f;
        var middle = new Vector3(0f, edge.Y + rise, edge.X + space + length / 2f);
        SceneObject trunk = draft.Place("Trunk", Model, middle);
        trunk.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f - 0.03f, 0f), Size = new Vector3(1.4f, thickness, length) });

        // The near end is the heavier one all the same: it waits for the next rider.
        LevelDraft.Loosen(trunk, new RigidBody { Mass = 60f, AngularDrag = 0.5f, CentreOfMass = new Vector3(0f, -0.5f, toAxle - 0.8f) });
        trunk.Components.Add(new HingeJoint
        {
            Anchor = new Vector3(0f, 0f, toAxle), HasLimits = true, HighestAngle = MathF.Asin((Drop + rise) / (length - near)) * Rotations.ToDegrees,
        });

        float foot = edge.Y - Drop - Depth - 4f, top = middle.Y - thickness - 0.2f;
        SceneObject rock = draft.Place("Rock", "models/rock_boulder.glb", new Vector3(0f, foot, middle.Z + toAxle));
        rock.Transform.LocalScale = new Vector3(2.4f, (top - foot) / 1.25f, 2.4f);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
