using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A place to come back to, on level ground. What follows must work from rest.</summary>
public sealed class Checkpoint : Way
{
    protected override void Draw(LevelDraft draft)
    {
        Vector2 place = draft.Pen.Straight(4f).End;
        draft.Place("Checkpoint", "templates/props/checkpoint.json", new Vector3(0f, place.Y, place.X));
        draft.Reserve(place.X - 3.5f, place.X - 1.5f);
        draft.Pen.Straight(4f);
    }

    /// <summary>Whoever comes back here starts from rest.</summary>
    public override float GetEndSpeed(float speed, float length) => Speeds.AfterRun(0f, 3f);
}
