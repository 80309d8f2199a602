using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A big wheel over a pit. Whoever stands still on its deck is taken over the top to the other side.</summary>
public sealed class Wheel : Section
{
    /// <summary>Metres of the model from its hub to the deck.</summary>
    private const float ModelRadius = 6f;

    /// <summary>Degrees from the top to where the deck waits, and to where it arrives.</summary>
    private const float Reach = 75f;

    [Range(4, 12)]
    public float Radius = 6f;

    /// <summary>Seconds of a whole turn.</summary>
    [Range(4, 40)]
    public float Period = 16f;

    [Range(4, 30)]
    public float Depth = 10f;

    public bool Water;

    /// <summary>It turns about its origin, behind the way.</summary>
    public string Model = "models/big_wheel.glb";

    /// <summary>What carries the bike, 5 metres long, with its upper side at its origin.</summary>
    public string Deck = "models/wheel_deck.glb";

    /// <summary>Who rides along on the deck, behind the bike, and stands on its origin. None leaves it alone.</summary>
    public string Guest = "models/rooster.glb";

    [Range(0.1, 5)]
    public float GuestSize = 0.5f;

    public override IEnumerable<Section> Trials => [new Wheel { Radius = 5f, Period = 8f }, new Wheel { Radius = 9f, Period = 18f }];

    public override void Build(LevelDraft draft)
    {
        const float length = 5f, width = 2.6f, thickness = 0.25f, half = length / 2f;
        (float sine, float cosine) = MathF.SinCos(Reach * Rotations.ToRadians);
        Vector2 edge = draft.Pen.Straight(3f).End;
        float gap = 2f * (Radius * sine + half + LevelDraft.CarrierSpace);
        draft.Dig(gap, 0f, Depth, Water);
        draft.Pen.Straight(6f);
        draft.Reserve(edge.X, edge.X + gap);
        Clockwork.AddView(draft, edge, edge.X + gap);

        var hub = new Vector3(0f, edge.Y - Radius * cosine, edge.X + gap / 2f);
        draft.Place("Wheel's legs", "models/big_wheel_legs.glb", hub).Transform.LocalScale = new Vector3(1f, Radius / ModelRadius, Radius / ModelRadius);
        SceneObject wheel = draft.Add(new SceneObject("Wheel") { Transform = { LocalPosition = hub } });
        SceneObject rim = draft.Assets.Load<Template>(Model).CreatePart();
        rim.Transform.SetLocalPose(Vector3.Zero, Rotations.FromEuler(new Vector3(-Reach, 0f, 0f)));
        rim.Transform.LocalScale = new Vector3(1f, Radius / ModelRadius, Radius / ModelRadius);
        wheel.Children.Add(rim);
        SceneObject turned = draft.Add(new SceneObject("Wheel's end"));
        turned.Transform.SetLocalPose(hub, Rotations.FromEuler(new Vector3(2f * Reach, 0f, 0f)));

        // The deck turns back as far as the wheel turns, so that it stays level.
        var place = new Vector3(0f, Radius * cosine, -Radius * sine);
        SceneObject boards = draft.Assets.Load<Template>(Deck).CreatePart(), level = new("Deck's end");
        level.Transform.SetLocalPose(place, Rotations.FromEuler(new Vector3(-2f * Reach, 0f, 0f)));
        var deck = new SceneObject("Deck")
        {
            Components =
            {
                new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, 0f), Size = new Vector3(width, thickness, length) },
                new BoxCollider { IsTrigger = true, Centre = new Vector3(0f, 0.9f, half / 2f), Size = new Vector3(width, 1f, half) },
            },
            Children =
            {
                boards,
                new SceneObject("zone")
                {
                    Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(width, 1f, length - 2f) }, new ParentBikeZone() },
                    Transform = { LocalPosition = new Vector3(0f, 0.7f, 0f) },
                },
            },
            Transform = { LocalPosition = place },
        };
        if (Guest.Length > 0) deck.Children.Add(CreateGuest(draft));
        wheel.Children.Add(deck);
        wheel.Children.Add(level);
        deck.Components.Add(CreateTurn(wheel, turned));
        MovingPlatform ride = CreateTurn(deck, level);
        (ride.StartClip, ride.MovingClip, ride.EndClip) = (Load("start"), Load("moving"), Load("stop"));
        deck.Components.Add(ride);

        SoundClip Load(string name) => draft.Assets.Load<SoundClip>($"sounds/props/platform_{name}.ogg");
    }

    public override float GetEndSpeed(float speed, float length) => 10f;

    private SceneObject CreateGuest(LevelDraft draft)
    {
        SceneObject guest = draft.Assets.Load<Template>(Guest).CreatePart();
        guest.Transform.SetLocalPose(new Vector3(-0.8f, 0f, -1.6f), Rotations.FromEuler(new Vector3(0f, 35f, 0f)));
        guest.Transform.LocalScale = new Vector3(GuestSize);
        return guest;
    }

    private MovingPlatform CreateTurn(SceneObject thing, SceneObject end) => new()
    {
        StartTransform = thing.Transform, EndTransform = end.Transform, TimePeriod = Period * 2f * Reach / 360f,
        ReverseAfterExiting = true, Easing = Easing.EaseInOutSine, EasingBackward = Easing.EaseInOutSine,
    };
}
