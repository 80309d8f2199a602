using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// Lets the ground between the last pit and the next one be the deck of a ship, which is as large as that asks for. It takes no room on the way:
/// the sections that follow stand on the deck.
/// </summary>
public sealed class Ship : Section
{
    /// <summary>What its funnels play from the first to the last, in half tones from the recorded note.</summary>
    private static readonly int[] Fanfare = [-7, -4, -2, 0, 3, 5, 8];

    /// <summary>Metres of the model's deck, whose middle is at its origin.</summary>
    [Range(5, 100)]
    public float Deck = 34f;

    /// <summary>Its nodes "funnel_1" and so on hop and sing as somebody passes.</summary>
    public string Model = "models/brass_ship.glb";

    public override void Build(LevelDraft draft)
    {
        TrackProfile deck = draft.Pen;
        draft.Decks.Add(deck);
        draft.BuildOver(() => Moor(draft, deck));
    }

    private void Moor(LevelDraft draft, TrackProfile deck)
    {
        (float start, float end) = (deck.Points[0].X, deck.End.X);
        var place = new Vector3(0f, deck.Points[0].Y, (start + end) / 2f);
        SceneObject ship = draft.Place("Ship", Model, place);
        float size = (end - start) / Deck;
        ship.Transform.LocalScale = new Vector3(size);
        draft.Reserve(start, end);

        // The camera steps back, so that one sees all of it.
        const float margin = 6f;
        draft.Add(new SceneObject("View of the ship")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 20f, end - start + margin) },
                new CameraOffsetZone { FollowOffsetX = 5f * size, AimOffsetY = 1.3f * size, EnterTime = 1f, ExitTime = 1f },
            },
            Transform = { LocalPosition = place - new Vector3(0f, 0f, margin / 2f) },
        });
        for (int i = 0; i < Fanfare.Length && ship.FindBelow($"funnel_{i + 1}") is { } funnel; i++)
            AddVoice(draft, funnel, new Vector3(0f, place.Y + 3f, place.Z + size * funnel.Transform.LocalPosition.Z), Fanfare[i]);
    }

    private static void AddVoice(LevelDraft draft, SceneObject funnel, Vector3 place, int steps)
    {
        const float hop = 0.5f;
        var top = new SceneObject($"{funnel.Name}'s hop") { Transform = { LocalPosition = funnel.Transform.LocalPosition + new Vector3(0f, hop, 0f) } };
        funnel.Parent!.Children.Add(top);
        draft.Add(new SceneObject("Voice")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 10f, 1f) },
                new MovingPlatform
                {
                    StartTransform = funnel.Transform, EndTransform = top.Transform, TimePeriod = 0.14f, ReverseAfterExiting = true,
                    Easing = Easing.EaseOutQuad, EasingBackward = Easing.EaseInQuad,
                },
                Note.Create(draft, "sounds/props/funnel.ogg", steps),
            },
            Transform = { LocalPosition = place },
        });
    }
}
