using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A platform that takes the bike over a pit.</summary>
public sealed class Ferry : Section
{
    /// <summary>Metres from edge to edge.</summary>
    [Range(8, 60)]
    public float Gap = 16f;

    /// <summary>Metres that it arrives higher, or lower.</summary>
    [Range(-15, 15)]
    public float Rise;

    /// <summary>Metres per second.</summary>
    [Range(1, 8)]
    public float Speed = 4f;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>Metres of the platform.</summary>
    [Range(4, 12)]
    public float Length = 5.5f;

    /// <summary>Something else than boards, with its upper side at its origin.</summary>
    public string Model = "";

    public override void Build(LevelDraft draft)
    {
        const float width = 2.8f, space = 0.05f;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Gap, Rise, Depth, Water);
        draft.Pen.Straight(4f);

        var start = new Vector3(0f, edge.Y, edge.X + space + Length / 2f);
        var way = new Vector3(0f, Rise, Gap - Length - 2f * space);
        SceneObject deck = draft.AddDeck("Ferry", start, Length, width, Model);
        deck.Layer = Layers.PhysicsMovingPlatform;
        SceneObject end = draft.Add(new SceneObject("Ferry's end") { Transform = { LocalPosition = start + way } });

        // It sets off when the bike is aboard, and back when the bike has left it at its far end.
        float half = Length / 2f;
        deck.Components.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.9f, half / 2f), Size = new Vector3(width, 1f, half) });
        var platform = new MovingPlatform
        {
            StartTransform = deck.Transform, EndTransform = end.Transform, TimePeriod = way.Length() / Speed,
            ShouldUsePhysics = true, ReverseAfterExiting = true, Easing = Easing.EaseInOutSine, EasingBackward = Easing.EaseInOutSine,
        };
        draft.AddWinch(platform);
        deck.Components.Add(platform);
    }

    public override float GetEndSpeed(float speed, float length) => 10f;
}
