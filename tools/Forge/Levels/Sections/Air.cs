using System.ComponentModel.DataAnnotations;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// Another hour from here on, up to the next of these: sky, light and fog are those of another look, while the land keeps its colours. It
/// takes no room on the way.
/// </summary>
public sealed class Air : Section
{
    /// <summary>One of those in "templates/air", as "city_blue".</summary>
    public string Look = "city_evening";

    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Seconds in which it comes.</summary>
    [Range(0, 30)]
    public float Time = 4f;

    public override void Build(LevelDraft draft) => draft.Airs.Add(new OtherAir(draft, Look, draft.Pen.End.X + Ahead, Time));
}
