using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Drums over a pit that spin away below the wheels: gas hardly helps there, so one comes with speed and lets it roll.</summary>
public sealed class Rollers : Section
{
    /// <summary>Metres from one axle to the next, and from the axle to what is ridden.</summary>
    private const float Distance = 0.9f, Radius = 0.42f;

    [Range(3, 30)]
    public int Count = 6;

    /// <summary>The share of its strength that a bike keeps.</summary>
    [Range(0.15, 0.9)]
    public float Grip = 0.3f;

    [Range(1, 30)]
    public float Depth = 6f;

    public bool Water;

    /// <summary>What spins about x at its origin, 0.42 metres thick from there.</summary>
    public string Model = "models/roller.glb";

    /// <summary>What carries each of them.</summary>
    public string Bed = "models/roller_bed.glb";

    public override void Build(LevelDraft draft)
    {
        const float play = 0.03f, turns = 7f, time = 3.5f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * Distance, 0f, Depth, Water);
        draft.Pen.Straight(3f);
        Footing.AddSlow(draft, "Rollers", edge - new Vector2(0f, play), Count * Distance, Grip, isDry: true);
        SoundClip clip = draft.Assets.Load<SoundClip>("sounds/props/flap.ogg");
        for (int i = 0; i < Count; i++)
        {
            var axle = new Vector3(0f, edge.Y - Radius, edge.X + (i + 0.5f) * Distance);
            SceneObject drum = draft.Assets.Load<Template>(Model).CreatePart(), bed = draft.Place("Roller", Bed, axle);
            drum.Name = "drum";
            bed.Children.Add(drum);

            // Whoever rolls over it gives it a spin, and it takes its time to come to rest.
            bed.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, Radius + 0.4f, 0f), Size = new Vector3(2f, 0.8f, 0.2f) });
            bed.Components.Add(new MovingPlatform
            {
                StartTransform = drum.Transform, TimePeriod = time, RotatingAxis = [new Vector3(turns, 0f, 0f)], ShouldEaseRotation = true, Easing = Easing.EaseOutQuad,
                StartClip = clip, Volume = 0.6f,
            });
        }
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 30f);
}
