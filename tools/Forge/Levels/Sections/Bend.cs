using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>The way turns, and the view with it. Only plain ground lies on it.</summary>
public sealed class Bend : Way
{
    /// <summary>Degrees; below 0 it turns to the left, where the land lies that one looks at, so that the way comes into its own picture.</summary>
    [Range(-270, 270)]
    public float Angle = -90f;

    /// <summary>Metres.</summary>
    [Range(18, 200)]
    public float Radius = 28f;

    /// <summary>Metres that it climbs on its way round; below 0 it falls.</summary>
    [Range(-30, 30)]
    public float Climb;

    protected override void Draw(LevelDraft draft)
    {
        float length = draft.TurnWay(Angle, Radius);
        if (Climb == 0f) draft.Pen.Straight(length);
        else draft.Pen.Rise(length, Climb);
    }
}
