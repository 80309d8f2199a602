using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Things across the way that burst when they are hit fast. Who is slow pushes them over, and loses time.</summary>
public sealed class Smash : Section
{
    /// <summary>Share of a bike's speed that a thing gets at the first touch, at least.</summary>
    private const float Passed = 0.85f;

    [Range(1, 12)]
    public int Count = 2;

    /// <summary>km/h from which they burst.</summary>
    [Range(10, 80)]
    public float Speed = 30f;

    /// <summary>Metres from one to the next.</summary>
    [Range(4, 40)]
    public float Distance = 9f;

    /// <summary>From the first to the last.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>"smash_door", "smash_fruit_crates" and "smash_pane" are there. What is hit has a <see cref="Triggerable_VelocityChange"/>.</summary>
    public string Model = "templates/props/smash_door.json";

    public override void Build(LevelDraft draft)
    {
        for (int i = 0; i < Count; i++)
        {
            Vector2 place = draft.Pen.Straight(i == 0 ? 3f : Distance).End;
            SceneObject thing = draft.Place("Smash", Model, new Vector3(0f, place.Y, place.X));
            float size = float.Lerp(Size.X, Size.Y, i / MathF.Max(1f, Count - 1f));
            thing.Transform.LocalScale = new Vector3(size);
            foreach (Triggerable_VelocityChange sensor in thing.GetAllInChildren<Triggerable_VelocityChange>(includeInactive: true)) sensor.minVelocityMagnitude = Speed / 3.6f * Passed;
            draft.Reserve(place.X - 2f * size, place.X + 2f * size);
        }

        draft.Pen.Straight(7f);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 45f);
}
