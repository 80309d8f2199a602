using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Tracks across the way, on which something is shunted to and fro. A hand beside them says when it comes.</summary>
public sealed class Crossing : Section
{
    /// <summary>Metres from one track to the next: there is room to wait between two.</summary>
    private const float Distance = 6.4f;

    /// <summary>Metres behind the way where what comes waits, by its middle.</summary>
    private const float Siding = 13.5f;

    [Range(1, 4)]
    public int Tracks = 1;

    /// <summary>Seconds from one time that it comes to the next.</summary>
    [Range(2.5, 10)]
    public float Beat = 5f;

    /// <summary>What comes: 6.4 metres long, with its wheels at its origin. It looks ahead.</summary>
    public string Model = "models/railbus.glb";

    public override IEnumerable<Section> Trials => [new Crossing { Tracks = 1, Beat = 6f }, new Crossing { Tracks = 3, Beat = 2.6f }];

    public override void Build(LevelDraft draft)
    {
        const float lead = 4f, length = 6.4f, width = 2.5f, height = 3.2f, nose = 1.9f, piece = 6f;
        Vector2 start = draft.Pen.End;
        draft.Pen.Straight(2f * lead + (Tracks - 1) * Distance);
        var clockwork = new Clockwork(draft, "Crossing", Beat) { There = Easing.EaseInOutCubic, Back = Easing.EaseInOutCubic };
        Quaternion across = Rotations.FromEuler(new Vector3(0f, 90f, 0f));
        for (int i = 0; i < Tracks; i++)
        {
            var middle = new Vector3(0f, start.Y + 0.01f, start.X + lead + i * Distance);
            draft.Place("Rails", "models/rails_across.glb", middle);
            for (float away = 3f + piece / 2f; away < Siding + piece / 2f; away += piece)
            {
                draft.Place("Trestle", "models/trestle.glb", middle - new Vector3(away, 0.2f, 0f)).Transform.LocalRotation = across;
                draft.Place("Rails", "models/rails.glb", middle - new Vector3(away, 0f, 0f)).Transform.LocalRotation = across;
            }

            SceneObject bus = draft.Place("Shunter", Model, middle - new Vector3(Siding, 0f, 0f));
            bus.Transform.LocalRotation = across;
            bus.Components.Add(new BoxCollider { Centre = new Vector3(0f, height / 2f + 0.1f, 0f), Size = new Vector3(width, height, length) });
            bus.Children.Add(new SceneObject("Before it")
            {
                Tag = Tags.KillZone,
                Components =
                {
                    new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 1f, length / 2f), Size = new Vector3(width - 0.6f, 1.6f, 0.8f) },
                    new KillZoneType { FailReason = FailReason.Hazard },
                },
            });
            float late = i * Beat * 0.2f;
            clockwork.Add(bus, middle - new Vector3(length / 2f - nose, 0f, 0f), across, late);
            AddSignal(draft, clockwork, middle + new Vector3(-3f, 0f, -2.4f), late);
            draft.Reserve(middle.Z - 3f, middle.Z + 3f);
        }

        clockwork.Build(start, draft.Pen.End.X, "sounds/props/train_rolling.ogg");
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 20f);

    /// <summary>It turns before anything is near.</summary>
    private static void AddSignal(LevelDraft draft, Clockwork clockwork, Vector3 place, float late)
    {
        SceneObject signal = draft.Place("Signal", "models/signal_hand.glb", place);
        signal.Transform.LocalScale = new Vector3(0.7f);
        SceneObject hand = signal.FindBelow("hand")!;
        hand.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 180f, 0f));
        clockwork.Add(hand, hand.Transform.LocalPosition, Quaternion.Identity, late, Easing.EaseOutExpo, Easing.EaseOutExpo);
    }
}
