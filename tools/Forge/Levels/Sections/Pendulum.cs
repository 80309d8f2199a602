using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Heavy things that swing along the way. One follows them as they swing away, and is past before they are back.</summary>
public sealed class Pendulum : Section
{
    /// <summary>Metres from one axle to the next: there is room to wait between two.</summary>
    private const float Distance = 11.5f;

    /// <summary>Degrees that they swing to either side.</summary>
    private const float Swing = 66f;

    /// <summary>Metres between the lowest point and the ground.</summary>
    private const float Clearance = 0.4f;

    /// <summary>The notes of those that hang in a row, by their pitch.</summary>
    private static readonly float[] Tune = [1f, 1.2599f, 1.4983f, 1.1225f, 1.6818f, 1.3348f, 2f];

    [Range(1, 8)]
    public int Count = 1;

    /// <summary>Seconds to swing to and fro.</summary>
    [Range(1.9, 8)]
    public float Beat = 3f;

    /// <summary>What swings about its origin.</summary>
    public string Model = "models/tower_bell.glb";

    /// <summary>Metres from the axle down to its lower end.</summary>
    [Range(3, 8)]
    public float Length = 4.4f;

    /// <summary>What holds it, with the axle at its origin.</summary>
    public string Frame = "models/belfry.glb";

    /// <summary>Of all that stands and swings there. Large ones swing further, so they ask for a slower <see cref="Beat"/>.</summary>
    [Range(0.7, 2.5)]
    public float Size = 1f;

    public override IEnumerable<Section> Trials =>
    [
        new Pendulum { Count = 1, Beat = 3.5f },
        new Pendulum { Count = 3, Beat = 1.9f },
        new Pendulum { Count = 7, Beat = 2.2f },
    ];

    public override void Build(LevelDraft draft)
    {
        const float lead = 6.5f, heavy = 1.5f;
        Vector2 start = draft.Pen.End;
        draft.Pen.Straight((2f * lead + (Count - 1) * Distance) * Size);

        // They hang for a moment before they come back: time enough also for those who set off from rest.
        var clockwork = new Clockwork(draft, "Pendulum", Beat) { There = Easing.EaseInOutCubic, Back = Easing.EaseInOutCubic };
        Quaternion far = Rotations.FromEuler(new Vector3(-Swing, 0f, 0f));
        for (int i = 0; i < Count; i++)
        {
            var axle = new Vector3(0f, start.Y + (Length + Clearance) * Size, start.X + (lead + i * Distance) * Size);
            if (Frame.Length > 0) draft.Place("Belfry", Frame, axle).Transform.LocalScale = new Vector3(Size);
            SceneObject bell = draft.Place("Pendulum", Model, axle);
            bell.Transform.LocalRotation = Rotations.FromEuler(new Vector3(Swing, 0f, 0f));
            bell.Transform.LocalScale = new Vector3(Size);
            bell.Components.Add(new BoxCollider { Centre = new Vector3(0f, 0.25f - Length, 0f), Size = new Vector3(heavy, 0.5f, heavy) });
            bell.Components.Add(new BoxCollider { Centre = new Vector3(0f, 1f - Length, 0f), Size = new Vector3(0.95f, 1f, 0.95f) });
            clockwork.Add(bell, axle, far, i * Beat * 0.3f);
            Vector3 lowest = axle - new Vector3(0f, (Length - 0.5f) * Size, 0f);
            clockwork.AddSound(lowest, new Vector3(1f, 1f, 0.3f), "sounds/props/tower_bell.ogg", Tune[i % Tune.Length]);
            draft.Reserve(axle.Z - 3f * Size, axle.Z + 3f * Size);
        }

        clockwork.Build(start, draft.Pen.End.X);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 25f);
}
