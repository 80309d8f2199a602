using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A platform that takes the bike up to higher ground.</summary>
public sealed class Lift : Section
{
    [Range(1, 30)]
    public float Height = 5f;

    /// <summary>Metres per second.</summary>
    [Range(0.5, 6)]
    public float Speed = 2.5f;

    public override void Build(LevelDraft draft)
    {
        const float length = 5.5f, width = 2.8f, space = 0.05f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(length + 2f * space, Height, 3f, hasWater: false);
        draft.Pen.Straight(4f);

        var start = new Vector3(0f, edge.Y, edge.X + space + length / 2f);
        SceneObject deck = draft.AddDeck("Lift", start, length, width);
        SceneObject end = draft.Add(new SceneObject("Lift's end") { Transform = { LocalPosition = start + new Vector3(0f, Height, 0f) } });

        // It sets off when the bike is aboard, and back when the bike has left it at its far end.
        const float half = length / 2f;
        deck.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.9f, half / 2f), Size = new Vector3(width, 1f, half) });
        var platform = new MovingPlatform
        {
            StartTransform = deck.Transform, EndTransform = end.Transform, TimePeriod = Height / Speed,
            ReverseAfterExiting = true, Easing = Easing.EaseInOutSine, EasingBackward = Easing.EaseInOutSine,
        };
        draft.AddWinch(platform);
        deck.Components.Add(platform);
        deck.Children.Add(new SceneObject("zone")
        {
            Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(width, 1f, length - 2f) }, new ParentBikeZone() },
            Transform = { LocalPosition = new Vector3(0f, 0.7f, 0f) },
        });
    }

    public override float GetEndSpeed(float speed, float length) => 10f;
}
