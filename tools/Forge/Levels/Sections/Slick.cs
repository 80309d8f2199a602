/*
 * Draws a straight slope with the pen, covers it with sheets of ice and ends it in a small kicker.
 * Build reads the pen before and after the straight part, and those two points place the ice, the
 * push zone, the dust and the companion. So the ends must be taken between the bends, or all of
 * these leave the slope.
 */
using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A slide of ice: bikes run away on it, and who doesn't ease off in time flies at its end.</summary>
public sealed class Slick : Section
{
    /// <summary>Metres of one piece of ice.</summary>
    private const float Piece = 4f;

    /// <summary>Metres.</summary>
    [Range(8, 80)]
    public float Length = 24f;

    /// <summary>Degrees that it leads down.</summary>
    [Range(0, 12)]
    public float Slope = 5f;

    /// <summary>Metres per second squared that it gives beyond that.</summary>
    [Range(0, 9)]
    public float Slip = 5f;

    /// <summary>Who slides along; none leaves one alone.</summary>
    public string Model = "models/penguin.glb";

    public override void Build(LevelDraft draft)
    {
        const float radius = 14f, lift = 0.015f, lip = 9f, height = 1.6f;
        // Whole pieces alone are laid, so the slope can differ from Length: 30 m gives 8 pieces,
        // 32 m.
        int pieces = Math.Max(2, (int)MathF.Round(Length / Piece));
        draft.Pen.Straight(1f);
        if (Slope > 0f) draft.Pen.Bend(radius, -Slope);
        Vector2 start = draft.Pen.End;
        draft.Pen.Straight(pieces * Piece);
        Vector2 end = draft.Pen.End, way = end - start;
        // The turns add up to level ground again: from -5 degrees up to 9, down to -9, then 0.
        draft.Pen.Bend(radius, Slope + lip).Bend(radius, -2f * lip).Bend(radius, lip).Straight(8f);
        draft.Reserve(start.X, end.X);

        // Leaning down is positive about x here, but negative for the pen.
        Quaternion lie = Rotations.FromEuler(new Vector3(Slope, 0f, 0f));
        for (int i = 0; i < pieces; i++)
        {
            Vector2 place = start + way * i / pieces;
            SceneObject ice = draft.Place("Ice", "models/ice_sheet.glb", new Vector3(0f, place.Y + lift, place.X));
            ice.Transform.LocalRotation = lie;
        }

        // Starts at the lower end and adds the drop to its height, to cover both ends: 24 m at 5
        // degrees drop 2.1 m, which makes it 3.7 m high.
        if (Slip > 0f) PushZone.Add(draft, "Slippery ice", new Vector2(start.X, MathF.Min(start.Y, end.Y)), way.X, MathF.Abs(way.Y) + height, new Vector2(Slip, 0f));
        Footing.AddDust(draft, Theme.Tundra, start.X, end.X);
        if (Model.Length > 0) AddCompanion(draft, start, end, lie);
    }

    private void AddCompanion(LevelDraft draft, Vector2 start, Vector2 end, Quaternion lie)
    {
        const float side = -1.3f, speed = 18f;
        // Keeps 1 m from both ends; at least two pieces leave a way of 6 m, so the time is never
        // zero. 24 m take 22 / 18 = 1.2 s.
        Vector2 way = Vector2.Normalize(end - start), from = start + way, to = end - way;
        SceneObject friend = draft.Place("On his belly", Model, new Vector3(side, from.Y, from.X));
        friend.Transform.LocalRotation = lie;
        SceneObject goal = draft.Add(new SceneObject("His goal") { Transform = { LocalPosition = new Vector3(side, to.Y, to.X), LocalRotation = lie } });
        // Its trigger lies 3 to 5 m before the ice, so that he sets off ahead of the bike.
        draft.Add(new SceneObject("Race")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 8f, 2f) },
                new MovingPlatform
                {
                    StartTransform = friend.Transform, EndTransform = goal.Transform, TimePeriod = Vector2.Distance(from, to) / speed,
                    Easing = Easing.EaseInSine, StartClip = draft.Assets.Load<SoundClip>("sounds/props/penguin.ogg"),
                },
            },
            Transform = { LocalPosition = new Vector3(0f, start.Y + 3f, start.X - 4f) },
        });
    }
}
