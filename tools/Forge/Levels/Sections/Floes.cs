using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// Floes that drift to and fro between two banks, each as far as to the next one. The patient ride over when they meet, the bold jump.
/// They set off when a bike comes near, so that each attempt finds them as the last one did.
/// </summary>
public sealed class Floes : Section
{
    [Range(1, 8)]
    public int Count = 2;

    /// <summary>Metres of each floe.</summary>
    [Range(4, 20)]
    public float Length = 7f;

    /// <summary>Metres that each drifts.</summary>
    [Range(1, 20)]
    public float Drift = 4f;

    /// <summary>Seconds from one end to the other.</summary>
    [Range(0.8, 10)]
    public float Period = 2f;

    /// <summary>Metres down to the water.</summary>
    [Range(1, 10)]
    public float Depth = 1.3f;

    public override void Build(LevelDraft draft)
    {
        const float space = 0.08f, width = 3.4f, notice = 24f, modelLength = 6f;
        float home = Length + Drift + space;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Count * home + space, 0f, Depth, hasWater: true);
        draft.Pen.Straight(4f);

        var decks = new Transform[Count];
        var ends = new Transform[Count];
        for (int i = 0; i < Count; i++)
        {
            var near = new Vector3(0f, edge.Y, edge.X + i * home + space + Length / 2f);
            Vector3 far = near + new Vector3(0f, 0f, Drift);
            SceneObject deck = draft.AddDeck("Floe", i % 2 == 0 ? near : far, Length, width, "models/floe.glb");
            deck.Children[0].Transform.LocalScale = new Vector3(1f, 1f, Length / modelLength);
            deck.Layer = Layers.PhysicsMovingPlatform;
            decks[i] = deck.Transform;
            ends[i] = draft.Add(new SceneObject("Floe's end") { Transform = { LocalPosition = i % 2 == 0 ? far : near } }).Transform;
        }

        draft.Add(new SceneObject("Drift")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 12f, Count * home + notice) },
                new MovingPlatform
                {
                    StartTransformArray = decks, EndTransformArray = ends, TimePeriod = Period, IsLooping = true, ShouldUsePhysics = true,
                    Easing = Easing.EaseInOutCubic, EasingBackward = Easing.EaseInOutCubic,
                },
            },
            Transform = { LocalPosition = new Vector3(0f, edge.Y + 4f, edge.X + (Count * home - notice) / 2f) },
        });
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 20f);
}
