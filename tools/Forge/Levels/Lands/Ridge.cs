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

    /// <summary>
    /// How the track falls off behind it where it bends: metres beyond the turf, and down. The land comes up to it there, and at pits one
    /// sees rock instead of a broad bare slope.
    /// </summary>
    private static readonly Vector2[] RockBack = [new(1.6f, 0.25f), new(2.8f, 1.2f), new(3.4f, 4f), new(5f, 14f)];

    /// <summary>One piece of ground for each that was drawn.</summary>
    public static void LayGround(LevelDraft draft)
    {
        IReadOnlyList<TrackProfile> ground = draft.Ground;
        for (int i = 0; i < ground.Count; i++)
        {
            bool isDeck = draft.Decks.Contains(ground[i]);
            TrackLand land = isDeck ? new TrackLand { HasGround = false } : draft.Land.CreateGround(draft);
            land.Colours = LoadColours(draft);
            land.Line = Simplify(ground[i].Points);
            land.Route = draft.Route;
            if (draft.Route is not null && land.Shape.Back[^1].X > RockBack[^1].X) land.Shape.Back = [.. RockBack];
            land.Shape.Underside = CutUnderside(draft, ground[i], land.HasGround && land.Shape.Bulge > 0f);
            land.IsExact = true;
            land.IsOpenBefore = i > 0 && !IsBelow(ground[i].Points[0], ground[i - 1].End);
            land.IsOpenAfter = i + 1 < ground.Count && !IsBelow(ground[i].End, ground[i + 1].Points[0]);
            SceneObject piece = draft.Add(new SceneObject("Ground") { Components = { land } });
            if (isDeck) continue;
            foreach (TrackPart part in draft.Land.CreateCarriers(draft, ground[i])) piece.Components.Add(part);
        }
    }

    /// <summary>Rock leads over other ways in arches, all else as a thin slab.</summary>
    private static List<Vector2> CutUnderside(LevelDraft draft, TrackProfile ground, bool isRock)
    {
        const float slab = 0.5f;
        if (draft.Crossings is not { Underside: { Count: > 0 } all }) return [];

        // Between two points the thickness is known from both.
        int from = Math.Max(0, all.FindLastIndex(point => point.X <= ground.Points[0].X)), to = all.FindIndex(point => point.X >= ground.End.X);
        List<Vector2> own = all[from..(to < 0 ? all.Count : to + 1)];
        if (own.TrueForAll(static point => point.Y >= Crossings.FullDepth)) return [];
        return isRock ? own : own.ConvertAll(static point => point.Y < Crossings.FullDepth ? point with { Y = slab } : point);
    }

    /// <summary>Where ground breaks off without a pit, the lower piece ends at the other's wall.</summary>
    private static bool IsBelow(Vector2 edge, Vector2 other) => MathF.Abs(edge.X - other.X) < 0.1f && edge.Y < other.Y;

    /// <summary>Tells a land where the track runs, and where it is open.</summary>
    /// <param name="parts">What it has of its own around the track.</param>
    public static void AddView(LevelDraft draft, LandView view, params ReadOnlySpan<LandPart> parts)
    {
        view.Colours = LoadColours(draft);
        view.Route = draft.Route;
        view.Line = [];
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += RoughStep)
        {
            if (draft.HeightAt(z) is { } height) view.Line.Add(Round(new Vector2(z, height)));
        }

        view.Line.Add(Round(draft.Ground[^1].End));
        view.Seed = draft.Design.Seed;
        view.Pits = [.. draft.Pits];
        view.Towers = draft.Towers;
        SceneObject land = draft.Add(new SceneObject("Land") { Components = { view } });
        foreach (LandPart part in parts) land.Components.Add(part);

        string air = $"templates/air/{draft.Design.Look}.json";
        if (draft.Assets.Has(air)) draft.Place("Air", air, Vector3.Zero);
    }

    /// <summary>Puts things beside the route, wherever nothing else stands.</summary>
    /// <param name="distance">Metres from one to the next, at least and at most.</param>
    /// <param name="away">Metres behind the route, at least and at most.</param>
    /// <param name="sink">How many metres of it are in the ground, nearest and farthest.</param>
    public static void Line(LevelDraft draft, string[] models, (float From, float To) distance, (float From, float To) away,
        (float From, float To) size, (float Near, float Far) sink, bool turns = true)
    {
        RandomSource random = draft.Random;
        foreach (TrackLand ground in draft.Level.Children.Select(static child => child.Get<TrackLand>()).OfType<TrackLand>())
        {
            for (float z = ground.Line[0].X + random.Between(1.5f, distance.To); z < ground.Line[^1].X - 1.5f; z += random.Between(distance.From, distance.To))
            {
                float share = random.Fraction();
                var prop = new LandProp
                {
                    Template = draft.Assets.Load<Template>(models[random.Whole(0, models.Length)]),
                    Z = MathF.Round(z, 1),
                    X = MathF.Round(-float.Lerp(away.From, away.To, share), 1),
                    Sink = MathF.Round(float.Lerp(sink.Near, sink.Far, share), 1),
                    Turn = turns ? random.Whole(0, 360) : 0f,
                    Size = MathF.Round(random.Between(size.From, size.To), 1),
                };
                if (IsFree(draft, z) && draft.Crossings?.Hides(z, prop.X) != true) ground.Props.Add(prop);
            }
        }
    }

    /// <summary>The colours of the level's look, or the usual ones of its land.</summary>
    public static ColourScheme LoadColours(LevelDraft draft)
    {
        string own = $"data/colours/{draft.Design.Look}.json";
        return draft.Assets.Load<ColourScheme>(draft.Assets.Has(own) ? own : $"data/colours/{draft.Land.Colours}.json");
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
