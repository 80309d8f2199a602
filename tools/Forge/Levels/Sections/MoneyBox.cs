using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A secret for curious riders. It takes no room on the way itself.</summary>
public sealed class MoneyBox : Section
{
    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres above the way there. Bikes touch those up to 1 m from the ground.</summary>
    [Range(-30, 30)]
    public float Up;

    public override void Build(LevelDraft draft)
    {
        int index = draft.Level.Children.Count(static thing => thing.Get<SecretCollectible>() is not null);
        Vector2 place = draft.Pen.End;
        SceneObject box = draft.Place("Money box", "templates/props/money_box.json", new Vector3(0f, place.Y + Up, place.X + Ahead));
        box.Get<SecretCollectible>()!.Index = index;
    }
}
