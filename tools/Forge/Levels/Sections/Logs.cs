using System.ComponentModel.DataAnnotations;
using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Things that lie fast across the way, to be climbed.</summary>
public sealed class Logs : Section
{
    [Range(1, 20)]
    public int Count = 3;

    /// <summary>Metres from one to the next.</summary>
    [Range(1, 20)]
    public float Distance = 4f;

    /// <summary>Metres that each sticks out of the ground.</summary>
    [Range(0.1, 1)]
    public float Height = 0.4f;

    /// <summary>Its shape is that of the model.</summary>
    public string Model = "models/log.glb";

    public override void Build(LevelDraft draft)
    {
        for (int i = 0; i < Count; i++)
        {
            Vector2 place = draft.Pen.Straight(Distance).End;
            draft.AddObstacle(Model, place, Height);
        }

        draft.Pen.Straight(Distance);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);
}
