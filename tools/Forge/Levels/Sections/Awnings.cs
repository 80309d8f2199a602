using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Taut cloth over a pit that throws up whoever lands on it, again and again: who lies level in the air comes well across.</summary>
public sealed class Awnings : Section
{
    /// <summary>Metres of each of them, with the room to the next one.</summary>
    private const float Length = 5f;

    private const float Width = 3.4f;

    /// <summary>Metres that the cloth gives way.</summary>
    private const float Give = 0.3f;

    /// <summary>Seconds from the landing to the throw.</summary>
    private const float Delay = 0.18f;

    /// <summary>Share of their full speed that bikes have on it.</summary>
    private const float Hold = 0.25f;

    [Range(1, 12)]
    public int Count = 4;

    /// <summary>Metres that each throws a bike up.</summary>
    [Range(0.8, 6)]
    public float Lift = 3f;

    [Range(3, 30)]
    public float Depth = 6f;

    public bool Water;

    /// <summary>Its part "cloth" gives way. Its upper side is at its origin, 5 m long.</summary>
    public string Model = "templates/props/awning.json";

    public string Sound = "sounds/props/boing.ogg";

    public override void Build(LevelDraft draft)
    {
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * Length, 0f, Depth, Water);
        draft.Pen.Straight(18f);
        for (int i = 0; i < Count; i++) AddAwning(draft, new Vector3(0f, edge.Y, edge.X + (i + 0.5f) * Length));
        AddThrow(draft, new Vector3(0f, edge.Y, edge.X + Count * Length / 2f));
    }

    public override float GetEndSpeed(float speed, float length) => 35f;

    private void AddAwning(LevelDraft draft, Vector3 place)
    {
        const float thickness = 0.3f;
        SceneObject awning = draft.Place("Awning", Model, place), cloth = awning.FindChild("cloth")!;

        // Cloth takes speed from who comes fast, or he would fly over all the others.
        (awning.Layer, awning.Tag) = (Layers.Terrain, Tags.Water);
        awning.Components.Add(new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, 0f), Size = new Vector3(Width, thickness, Length - 0.02f) });
        awning.Components.Add(new CustomGround { OverrideWaterSlowDown = true, OverridedWaterSlowDownEffect = Hold, IsDry = true });

        var low = new SceneObject("cloth, pressed") { Transform = { LocalPosition = cloth.Transform.LocalPosition - new Vector3(0f, Give, 0f) } };
        awning.Children.Add(low);
        awning.Children.Add(new SceneObject("spring")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.3f, 0f), Size = new Vector3(Width, 0.6f, Length - 0.4f) },
                new MovingPlatform
                {
                    StartTransform = cloth.Transform, EndTransform = low.Transform, TimePeriod = 0.12f, ReverseAfterExiting = true,
                    Easing = Easing.EaseOutQuad, EasingBackward = Easing.EaseOutQuad, StartClip = draft.Assets.Load<SoundClip>(Sound),
                },
            },
        });
    }

    /// <summary>One for all of them: who lands on two at once would be thrown twice as fast, and over all the others.</summary>
    private void AddThrow(LevelDraft draft, Vector3 middle)
    {
        const float ahead = 1.2f;
        var thrower = new SceneObject("throw")
        {
            Transform = { LocalPosition = middle },
            Components =
            {
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.3f, 0f), Size = new Vector3(Width, 0.6f, Count * Length - 0.4f) },

                // First the cloth gives way, then it throws.
                new Triggerable { triggerOnlyOnce = false, useDelay = true, delay = Delay, playerActivationType = Triggerable.PlayerActivationType.OnlyAlive },
            },
        };
        thrower.Components.Add(Throwing.Push(thrower, new Vector3(0f, Throwing.SpeedFor(Lift), ahead)));
        draft.Add(thrower);
    }
}
