using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>An upright step to higher ground: who comes slowly and leans back lifts the front wheel onto it.</summary>
public sealed class Ledge : Section
{
    [Range(0.1, 0.9)]
    public float Height = 0.4f;

    public override void Build(LevelDraft draft)
    {
        draft.Pen.Straight(8f);
        draft.Break(-Height);
        draft.Pen.Straight(6f);
    }

    public override float GetEndSpeed(float speed, float length) => 20f;
}
