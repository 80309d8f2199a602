using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Things that swim, and sink slowly under a bike. Whoever dawdles has a step to climb at the next one, and gets wet in the end.</summary>
public sealed class Pontoons : Section
{
    /// <summary>Metres from one to the next.</summary>
    private const float Space = 0.2f;

    /// <summary>Metres that they sink at most.</summary>
    private const float Deepest = 1.4f;

    [Range(1, 12)]
    public int Count = 4;

    /// <summary>Metres per second.</summary>
    [Range(0.1, 1.5)]
    public float Sink = 0.4f;

    /// <summary>Metres down to the water, or to where a fall ends.</summary>
    [Range(0.4, 8)]
    public float Depth = 0.65f;

    /// <summary>Without it there is a floor below them, or nothing at all.</summary>
    public bool Water = true;

    /// <summary>What swims, with its level upper side at its origin.</summary>
    public string Model = "models/barrel_raft.glb";

    /// <summary>Metres of each.</summary>
    [Range(2, 8)]
    public float Length = 3f;

    public string Sound = "sounds/props/water_splash.ogg";

    /// <summary>What they sing one after the other, in half tones from that sound; none lets it be heard as it is. So piano keys play as one rides over them.</summary>
    public List<int> Notes = [];

    public override void Build(LevelDraft draft)
    {
        const float width = 2f, thickness = 0.25f, sensor = 1f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * (Length + Space) + Space, 0f, Depth, Water);
        draft.Pen.Straight(3f);
        for (int i = 0; i < Count; i++)
        {
            var place = new Vector3(0f, edge.Y, edge.X + Space + Length / 2f + i * (Length + Space));
            SceneObject raft = draft.Place("Pontoon", Model, place), low = draft.Add(new SceneObject("Pontoon's depth"));
            low.Transform.LocalPosition = place - new Vector3(0f, Deepest, 0f);
            raft.Layer = Layers.PhysicsMovingPlatform;
            raft.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, 0f), Size = new Vector3(width, thickness, Length) });
            raft.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, sensor / 2f + 0.1f, 0f), Size = new Vector3(width, sensor, Length) });

            // It comes up a little too far again, as things do that swim.
            raft.Components.Add(new MovingPlatform
            {
                StartTransform = raft.Transform, EndTransform = low.Transform, TimePeriod = Deepest / Sink, ShouldUsePhysics = true, ReverseAfterExiting = true,
                Easing = Easing.Linear, EasingBackward = Easing.EaseInBack,
                StartClip = Notes.Count == 0 ? draft.Assets.Load<SoundClip>(Sound) : null, Volume = 0.35f,
            });
            if (Notes.Count == 0) continue;
            draft.Add(new SceneObject("Voice")
            {
                Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(width, 2f * sensor, 0.5f) }, Note.Create(draft, Sound, Notes[i % Notes.Count]) },
                Transform = { LocalPosition = place },
            });
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 45f);
}
