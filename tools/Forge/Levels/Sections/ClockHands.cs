using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A great clock over a canal. When a bike comes, it strikes a quarter to three: both hands lie level, and are a bridge.</summary>
public sealed class ClockHands : Section
{
    /// <summary>Metres of a hand from the hub to its tip.</summary>
    private const float Hand = 5.3f;

    /// <summary>1 is a bridge of 10 metres.</summary>
    [Range(0.8, 1.5)]
    public float Size = 1f;

    [Range(2, 30)]
    public float Depth = 4f;

    /// <summary>Degrees that each hand hangs down before.</summary>
    [Range(0, 90)]
    public float Turn = 55f;

    public override void Build(LevelDraft draft)
    {
        const float overlap = 0.35f, notice = 34f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        float length = 2f * (Hand * Size - overlap);
        draft.Dig(length, 0f, Depth, hasWater: true);
        draft.Pen.Straight(2f);

        Vector3 hub = new(0f, edge.Y + 0.02f, edge.X + length / 2f);
        draft.Place("Clock", "models/clock_tower.glb", hub).Transform.LocalScale = new Vector3(Size);
        SceneObject way = draft.Add(new SceneObject("Quarter to three") { Transform = { LocalPosition = hub } });
        RiddenLine.Add(way, Layers.Terrain, new Vector2(-Hand * Size, 0f), new Vector2(Hand * Size, 0f));

        // They are there before the fastest bike is.
        var strike = new Vector3(4f, 12f, length + notice);
        foreach (float side in (ReadOnlySpan<float>)[0f, 180f])
        {
            SceneObject hand = AddHand(draft.Place("Hand", "models/clock_hand.glb", hub), Turn), level = AddHand(draft.Add(new SceneObject("Hand's end")), 0f);
            draft.Add(new SceneObject("Strike")
            {
                Components =
                {
                    new BoxCollider { IsTrigger = true, Size = strike },
                    new MovingPlatform
                    {
                        StartTransform = hand.Transform, EndTransform = level.Transform, TimePeriod = 0.8f, Easing = Easing.EaseOutBack,
                        EndClip = side == 0f ? draft.Assets.Load<SoundClip>("sounds/props/platform_stop.ogg") : null,
                    },
                },
                Transform = { LocalPosition = hub - new Vector3(0f, 0f, notice / 2f) },
            });

            SceneObject AddHand(SceneObject thing, float down)
            {
                thing.Transform.SetLocalPose(hub, Rotations.FromEuler(new Vector3(down, side, 0f)));
                thing.Transform.LocalScale = new Vector3(Size);
                return thing;
            }
        }
    }
}
