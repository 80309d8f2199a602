/*
 * Draws a way downhill by handing the pen to Climb.Slope with a negative height.
 */
using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A slope down to lower ground.</summary>
public sealed class Descent : Way
{
    [Range(0.5, 40)]
    public float Height = 5f;

    /// <summary>Degrees.</summary>
    [Range(5, 60)]
    public float Angle = 25f;

    /// <summary>
    /// Height counts downwards, so 5 is passed as -5.
    /// </summary>
    protected override void Draw(LevelDraft draft) => Climb.Slope(draft.Pen, -Height, Angle);
}
