using System.ComponentModel.DataAnnotations;
using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Stacks of loose things to plough through.</summary>
public sealed class Crates : Section
{
    [Range(1, 12)]
    public int Stacks = 3;

    /// <summary>Things in each stack.</summary>
    [Range(1, 5)]
    public int High = 2;

    /// <summary>Metres from stack to stack.</summary>
    [Range(0.8, 20)]
    public float Distance = 3f;

    public string Model = "models/crate.glb";

    /// <summary>Wheels pass through them and only the rider's body pushes them away, as apples or straw: so they hardly hold anybody up.</summary>
    public bool IsSoft;

    public override void Build(LevelDraft draft)
    {
        for (int i = 0; i < Stacks; i++)
        {
            Vector2 place = draft.Pen.Straight(Distance).End;
            for (int j = 0; j < High; j++) draft.AddLooseThing(Model, place, j, IsSoft);
        }

        draft.Pen.Straight(MathF.Max(6f, Distance));
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 50f);
}
