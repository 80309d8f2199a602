using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Lets the sun go round bends with the camera, so that it always shines on what players look at. Else one would ride back along dark cliffs.
/// </summary>
public static class SunTurns
{
    /// <summary>Degrees of a bend that share one light.</summary>
    private const float Part = 45f;

    /// <summary>Metres per second of a brisk ride, at which one light becomes the next.</summary>
    private const float Pace = 20f;

    /// <summary>Metres up and down from the way, and at most so much of the way to another part of it.</summary>
    private const float Reach = 40f;

    private const float ShareOfRoom = 0.6f;
    private const float Width = 14f;

    /// <summary>Metres of way that share one zone even where it leads over itself.</summary>
    private const float ShortPart = 16f;

    public static void Add(LevelDraft draft, IReadOnlyList<Turn> turns)
    {
        Vector3 usual = FindLight(draft);
        float heading = 0f;
        for (int i = 0; i < turns.Count; i++)
        {
            int parts = (int)MathF.Ceiling(MathF.Abs(turns[i].Angle) / Part);
            float length = turns[i].Length / parts;
            for (int part = 0; part < parts; part++)
            {
                heading += turns[i].Angle / parts;
                AddZone(turns[i].From + part * length, length);
            }

            float end = turns[i].From + turns[i].Length;
            AddZone(end, (i + 1 < turns.Count ? turns[i + 1].From : draft.EndOfLand) - end);
        }

        void AddZone(float from, float length)
        {
            // Where one bend follows the other there is nothing between them.
            const float least = 0.01f;
            if (length > least) AddPart(from, length, MathF.Min(length, turns[0].Length) / Pace);
        }

        void AddPart(float from, float length, float transition)
        {
            (_, _, float below, float above) = draft.Crossings!.GetRoom(from, from + length);
            if (MathF.Min(below, above) < Reach && length > ShortPart)
            {
                AddPart(from, length / 2f, transition);
                AddPart(from + length / 2f, length / 2f, transition);
                return;
            }

            (Vector3 place, Vector3 size) = Enclose(draft, from, length);
            var sun = new LightZone
            {
                affectLightColor = false, affectLightIntensity = false, lightAngle = usual + new Vector3(0f, heading, 0f), transitionTimeInSeconds = transition,
            };

            // The zone entered last decides about all that it names.
            draft.Airs.FindLast(air => air.From <= place.Z)?.Colour(sun);
            draft.Add(new SceneObject("Sun") { Components = { new BoxCollider { IsTrigger = true, Size = size }, sun }, Transform = { LocalPosition = place } });
        }
    }

    /// <summary>The middle and the size of a box around a stretch of the way, without what leads over or under it.</summary>
    public static (Vector3 Place, Vector3 Size) Enclose(LevelDraft draft, float from, float length)
    {
        (float lowest, float highest, float below, float above) = draft.Crossings?.GetRoom(from, from + length) ?? GetHeights();
        lowest -= MathF.Min(Reach, below * (1f - ShareOfRoom));
        highest += MathF.Min(Reach, above * ShareOfRoom);
        return (new Vector3(0f, (lowest + highest) / 2f, from + length / 2f), new Vector3(Width, highest - lowest, length));

        (float, float, float, float) GetHeights()
        {
            float[] heights = [.. draft.Ground.SelectMany(static piece => piece.Points).Where(point => from <= point.X && point.X <= from + length).Select(static point => point.Y)];
            return (heights.Min(), heights.Max(), float.PositiveInfinity, float.PositiveInfinity);
        }
    }

    /// <summary>That of the level's look, or else of its theme.</summary>
    private static Vector3 FindLight(LevelDraft draft)
    {
        if (draft.Level.GetInChildren<LightZone>(includeInactive: true) is { } own) return own.lightAngle;
        var air = draft.Assets.Load<AtmosphereParametersSO>("data/atmosphere.json");
        return air.atmosphereData.Find(data => data.Theme == draft.Design.Theme)?.Light.LightRotation ?? new AtmosphereParametersSO.Light().LightRotation;
    }
}
