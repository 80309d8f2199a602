using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Decks over a pit that fold away in every beat, one after the other: a wave runs over them, and one rides on it.</summary>
public sealed class Blink : Section
{
    /// <summary>Metres of each deck.</summary>
    private const float Length = 3f;

    /// <summary>Metres per second of the wave.</summary>
    private const float Wave = 9.5f;

    [Range(1, 12)]
    public int Count = 4;

    /// <summary>Seconds from one time that a deck is there to the next.</summary>
    [Range(1.2, 6)]
    public float Beat = 2f;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>What folds down, one after the other: about its origin, on which its upper side lies. It reaches 2.8 metres towards the camera.</summary>
    public List<string> Models = ["models/flap.glb"];

    public override IEnumerable<Section> Trials => [new Blink { Count = 3, Beat = 2f }, new Blink { Count = 10, Beat = 1.2f }];

    public override void Build(LevelDraft draft)
    {
        const float hinge = -1.4f, width = 2.8f, thickness = 0.2f, play = 0.04f, away = 100f;
        Vector2 edge = draft.Pen.Straight(4f).End;
        draft.Dig(Count * Length, 0f, Depth, Water);
        draft.Pen.Straight(4f);
        var clockwork = new Clockwork(draft, "Blink", Beat) { There = Easing.EaseOutQuart, Back = Easing.EaseOutQuint };
        for (int i = 0; i < Count; i++)
        {
            var place = new Vector3(hinge, edge.Y, edge.X + (i + 0.5f) * Length);
            SceneObject flap = draft.Place("Flap", Models[i % Models.Count], place);
            flap.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, -away));
            flap.Components.Add(new BoxCollider { Centre = new Vector3(width / 2f, -thickness / 2f, 0f), Size = new Vector3(width, thickness, Length - play) });
            clockwork.Add(flap, place, Quaternion.Identity, i * Length / Wave);
            clockwork.AddSound(place + new Vector3(width, 0f, 0f), new Vector3(0.4f, 0.3f, 1f), "sounds/props/flap.ogg", 1f);
        }

        clockwork.Build(edge, edge.X + Count * Length);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 30f);
}
