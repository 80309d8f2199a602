/*
 * Digs a pit whose far edge lies Height above the near one and puts a moving carrier there, with a
 * trigger zone that travels along as the carrier's child.
 */
using System.ComponentModel.DataAnnotations;
using System.Numerics;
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
    [Range(0.5, 12)]
    public float Speed = 2.5f;

    public override void Build(LevelDraft draft)
    {
        // Trailers must be aboard as well.
        const float length = 5.5f, boarding = length / 2f;
        // Kept before digging, since Dig moves the pen on to the far edge, while the carrier is
        // placed by the near one.
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(length + 2f * LevelDraft.CarrierSpace, Height, 3f, hasWater: false);
        draft.Pen.Straight(4f);
        draft.AddCarrier("Lift", edge, new Vector3(0f, Height, 0f), Speed, length, boarding).Object.Children.Add(new SceneObject("zone")
        {
            Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(LevelDraft.CarrierWidth, 1f, length - 2f) }, new ParentBikeZone() },
            Transform = { LocalPosition = new Vector3(0f, 0.7f, 0f) },
        });
    }

    /// <summary>
    /// The same for every approach: neither argument counts.
    /// </summary>
    public override float GetEndSpeed(float speed, float length) => 10f;
}
