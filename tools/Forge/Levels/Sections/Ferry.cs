using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A platform that takes the bike over a pit.</summary>
public sealed class Ferry : Section
{
    /// <summary>Metres from edge to edge.</summary>
    [Range(8, 80)]
    public float Gap = 16f;

    /// <summary>Metres that it arrives higher, or lower.</summary>
    [Range(-20, 15)]
    public float Rise;

    /// <summary>Metres per second.</summary>
    [Range(1, 24)]
    public float Speed = 4f;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>Metres of the platform.</summary>
    [Range(4, 12)]
    public float Length = 5.5f;

    /// <summary>Metres from its near edge to the front wheel when it sets off. With 2 both wheels of a usual bike are aboard; larger ones need more.</summary>
    [Range(1, 6)]
    public float Boarding = 2f;

    /// <summary>Something else than boards, with its upper side at its origin.</summary>
    public string Model = "";

    public override void Build(LevelDraft draft)
    {
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Gap, Rise, Depth, Water);
        draft.Pen.Straight(4f);
        MovingPlatform ferry = draft.AddCarrier("Ferry", edge, new Vector3(0f, Rise, Gap - Length - 2f * LevelDraft.CarrierSpace), Speed, Length, Boarding, Model);
        ferry.ShouldUsePhysics = true;
        ferry.Object.Layer = Layers.PhysicsMovingPlatform;
    }

    public override float GetEndSpeed(float speed, float length) => 10f;
}
