using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something dangerous that is only there when a challenge asks for more of it. It takes no room on the way itself.</summary>
public sealed class Hazard : Section
{
    public string Model = "templates/challenges/powder_barrel.json";

    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres above the ground there.</summary>
    [Range(-10, 40)]
    public float Up;

    /// <summary>Degrees.</summary>
    public float Turn;

    public override void Build(LevelDraft draft)
    {
        Vector2 place = draft.Pen.End + new Vector2(Ahead, 0f);
        draft.BuildOver(() =>
        {
            SceneObject thing = draft.Place("Hazard", Model, new Vector3(0f, (draft.HeightAt(place.X) ?? place.Y) + Up, place.X));
            thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, Turn, 0f));
            thing.Components.Add(new ExtraHazard());
        });
    }
}
