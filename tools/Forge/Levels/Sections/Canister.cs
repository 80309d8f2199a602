using System.ComponentModel.DataAnnotations;
using System.Numerics;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Fuel, which only fuel hunts show: one at each checkpoint, and one where it takes courage. It takes no room on the way itself.</summary>
public sealed class Canister : Section
{
    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres above the ground there. Bikes touch those up to 0.8 m from it.</summary>
    [Range(0, 20)]
    public float Up;

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End + new Vector2(Ahead, 0f);
        draft.BuildOver(() => draft.Place("Canister", "templates/challenges/canister.json", new Vector3(0f, (draft.HeightAt(place.X) ?? place.Y) + Up, place.X)));
    }
}
