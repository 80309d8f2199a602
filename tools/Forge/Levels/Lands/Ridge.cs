using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>What the lands have in common: ground with a bright edge, land below and behind it, and things beside the route.</summary>
internal static class Ridge
{
    /// <summary>Metres that a point may lie beside the line without it, so that level stretches need two points.</summary>
    private const float Straightness = 0.0005f;

    /// <summary>Metres between two heights that the land around is told.</summary>
    private const float RoughStep = 12f;

    /// <summary>Metres that things keep from pits.</summary>
    private const float PitMargin = 3f;

    /// <summary>One piece of ground for each that was drawn.</summary>
    /// <param name="like">How each looks; the line is added.</param>
    public static void LayGround(LevelDraft draft, Func<TrackLand> like)
    {
        for (int i = 0; i < draft.Ground.Count; i++)
        {
            TrackLand land = like();
            land.Line = Simplify(draft.Ground[i].Points);
            land.IsExact = true;
            land.IsOpenBefore = i > 0;
            land.IsOpenAfter = i + 1 < draft.Ground.Count;
            draft.Add(new SceneObject("Ground") { Components = { land } });
        }
    }

    /// <summary>Tells a land where the track runs, and where it is open.</summary>
    public static void AddView(LevelDraft draft, LandView view)
    {
        view.Line = [];
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += RoughStep)
        {
            if (draft.HeightAt(z) is { } height) view.Line.Add(Round(new Vector2(z, height)));
        }

        view.Line.Add(Round(draft.Ground[^1].End));
        view.Seed = draft.Design.Seed;
        view.Pits = [.. draft.Pits.Select(static pit => new LandPit { From = pit.From, To = pit.To, Floor = pit.Floor, HasWater = pit.HasWater })];
        draft.Add(new SceneObject("Land") { Components = { view } });
    }

    /// <summary>Puts things beside the route, wherever nothing else stands.</summary>
    /// <param name="distance">Metres from one to the next, at least and at most.</param>
    /// <param name="away">Metres behind the route, at least and at most.</param>
    /// <param name="sink">How many metres of it are in the ground, at both distances.</param>
    public static void Line(LevelDraft draft, ColourScheme colours, string[] models, (float From, float To) distance, (float From, float To) away,
        (float From, float To) size, (float Near, float Far) sink, bool turns = true)
    {
        RandomSource random = draft.Random;
        for (float z = draft.StartOfLand + random.Between(2f, distance.To); z < draft.EndOfLand - 2f; z += random.Between(distance.From, distance.To))
        {
            float share = random.Fraction();
            float scale = random.Between(size.From, size.To);
            float turn = turns ? random.Between(0f, 360f) : 0f;
            string model = models[random.Whole(0, models.Length)];
            if (draft.HeightAt(z) is not { } height || !IsFree(draft, z)) continue;

            var place = new Vector3(-float.Lerp(away.From, away.To, share), height - float.Lerp(sink.Near, sink.Far, share), z);
            SceneObject thing = draft.Place(Path.GetFileNameWithoutExtension(model), model, place);
            thing.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, turn, 0f));
            thing.Transform.LocalScale = new Vector3(scale);
        }
    }

    private static bool IsFree(LevelDraft draft, float z) =>
        !draft.Stands.Any(stand => stand.From - 1.5f < z && z < stand.To + 1.5f)
        && !draft.Pits.Any(pit => pit.From - PitMargin < z && z < pit.To + PitMargin);

    private static List<Vector2> Simplify(IReadOnlyList<Vector2> points)
    {
        List<Vector2> kept = [points[0]];
        int from = 0;
        for (int i = 2; i < points.Count; i++)
        {
            if (IsStraight(points, from, i)) continue;
            from = i - 1;
            kept.Add(points[from]);
        }

        kept.Add(points[^1]);
        return kept;
    }

    private static bool IsStraight(IReadOnlyList<Vector2> points, int from, int to)
    {
        Vector2 way = Vector2.Normalize(points[to] - points[from]);
        for (int i = from + 1; i < to; i++)
        {
            Vector2 off = points[i] - points[from];
            if (MathF.Abs(off.X * way.Y - off.Y * way.X) > Straightness || Vector2.Dot(off, way) < 0f) return false;
        }

        return true;
    }

    private static Vector2 Round(Vector2 point) => new(MathF.Round(point.X, 1), MathF.Round(point.Y, 1));
}
