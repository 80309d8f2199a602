using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>
/// Generated land on both sides of the way, with hills, and a river through each pit. It is told the way by two roads that nobody sees: from
/// there to behind the camera land is as high as the way, behind it lies a little lower, and farther off it is wild.
/// </summary>
internal static class Wilds
{
    /// <summary>Metres on the camera's side that land reaches, which is behind the camera.</summary>
    private const float Front = 27f;

    /// <summary>Metres behind the way where the far row begins, and beyond both ends of it.</summary>
    private const float Back = 122f;

    private const float Margin = 92f;

    /// <summary>Metres of a cell: smaller ones cost more, and larger ones don't follow the way.</summary>
    private const float Cell = 4.5f;

    /// <summary>
    /// The roads that land follows: metres that their middle lies before the way and land below it, how wide they are, and how far land follows.
    /// Landmarks are told how high they stand on land that falls off like this.
    /// </summary>
    private static readonly (float X, float Drop, float Width, float Reach) Meadow = (-12f, 1.7f, 8f, 44f), Verge = (12f, 0.4f, 19f, 24f);

    /// <summary>Metres before the way where rivers begin, below the picture.</summary>
    private const float Spring = 18f;

    /// <param name="wild">What the land is like, without its place and size.</param>
    /// <param name="low">Metres from the way's mean height down to the lowest land.</param>
    public static MeshGenerator Grow(LevelDraft draft, MeshGenerator wild, float low)
    {
        var group = new SceneObject("Wilds");
        SceneObject[] roads = [TraceWay(draft, "meadow", Meadow), TraceWay(draft, "verge", Verge)];
        foreach (SceneObject road in roads) group.Children.Add(road);

        (Vector2 from, Vector2 to) = Measure(draft);
        wild.generatorType = MeshGenerator.GeneratorType.Terrain;
        wild.terrainPresetsSO = draft.Assets.Load<TerrainMeshPresets>("data/presets/terrain.json");
        wild.terrainColours = Ridge.LoadColours(draft);
        wild.terrainSeenFrom = draft.Route;
        wild.terrainCellSize = Cell;
        (wild.terrainWidth, wild.terrainDepth) = (to.X - from.X, to.Y - from.Y);
        wild.terrainRoadSnapSources = [.. roads.Select(static road => road.Get<RoadBuilder>())];
        foreach (LandPit pit in draft.Pits) wild.terrainRivers!.Add(Dig(draft, pit, group));
        foreach ((float start, float end) in FindStretches(draft))
        {
            if (LeadBrook(draft, start, end, group) is { } brook) wild.terrainRivers!.Add(brook);
        }

        // Wheels feel the way alone. Whatever else comes here lies on the land.
        float floor = GetMeanHeight(draft) - low;
        group.Children.Add(new SceneObject("land") { Layer = Layers.Harmless, Components = { wild }, Transform = { LocalPosition = new Vector3(to.X, MathF.Round(floor, 1), from.Y) } });
        draft.Add(group);
        return wild;
    }

    /// <summary>Where landmarks and houses need room behind the way. Small things on it don't.</summary>
    public static List<Vector2> FindStands(LevelDraft draft)
    {
        const float small = 3f;
        return [.. draft.Stands.Where(static stand => stand.To - stand.From > small).Select(static stand => new Vector2(MathF.Round(stand.From, 1), MathF.Round(stand.To, 1)))];
    }

    /// <summary>The parts of the way between its pits.</summary>
    private static IEnumerable<(float From, float To)> FindStretches(LevelDraft draft)
    {
        float from = draft.StartOfLand;
        foreach (LandPit pit in draft.Pits.OrderBy(static pit => pit.From))
        {
            yield return (from, pit.From);
            from = pit.To;
        }

        yield return (from, draft.EndOfLand);
    }

    private static Vector3 Lay(LevelDraft draft, float x, float y, float z) => draft.Route?.Lay(new Vector3(x, y, z)) ?? new Vector3(x, y, z);

    private static float GetMeanHeight(LevelDraft draft)
    {
        const float step = 5f;
        int count = (int)((draft.EndOfLand - draft.StartOfLand) / step);
        return Enumerable.Range(0, count).Average(i => WayAt(draft, draft.StartOfLand + i * step));
    }

    /// <summary>From the smallest to the largest x and z of the land.</summary>
    private static (Vector2 From, Vector2 To) Measure(LevelDraft draft)
    {
        if (draft.Route is null) return (new Vector2(-Back, draft.StartOfLand - Margin), new Vector2(Front, draft.EndOfLand + Margin));
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (float z = draft.StartOfLand; z < draft.EndOfLand; z += 5f)
        {
            Vector3 place = Lay(draft, 0f, 0f, z);
            (from, to) = (Vector2.Min(from, new Vector2(place.X, place.Z)), Vector2.Max(to, new Vector2(place.X, place.Z)));
        }

        var reach = new Vector2(Back + 4f);
        return (Round(from - reach), Round(to + reach));

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X), MathF.Round(place.Y));
    }

    /// <summary>Lays a road that land follows. It is switched off, so that nobody sees it.</summary>
    private static SceneObject TraceWay(LevelDraft draft, string name, (float X, float Drop, float Width, float Reach) lie)
    {
        const float step = 2f, play = 0.06f;
        var middle = new List<Vector3>();
        for (float z = draft.StartOfLand; z <= draft.EndOfLand; z += step) middle.Add(Lay(draft, lie.X, GroundAt(draft, z) - lie.Drop, z));
        var line = new SplineContainer();
        foreach (int i in Simplify(middle, play)) line.Spline!.Add(new Knot(Round(middle[i])), TangentMode.Linear);
        var path = new SplineHelper();
        var road = new RoadBuilder
        {
            IsEnabled = false, pathSource = path, data = new RoadBuilderData { RoadBankSeed = 1 }, roadParams = { Width = lie.Width }, bankParams = { DrawRoadBanks = false },
            groundSnapParams = { SmoothTerrain = true, AboveGroundAmount = 0f, SmoothTerrainWidth = lie.Reach },
        };
        return new SceneObject(name) { Components = { line, path, road } };

        static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 1), MathF.Round(place.Y, 2), MathF.Round(place.Z, 1));
    }

    /// <summary>Land leads straight from corner to corner, and must not rise above the way in between.</summary>
    private static float GroundAt(LevelDraft draft, float z)
    {
        const float step = 0.5f;
        float lowest = 0f;
        for (float near = z - Cell; near <= z + Cell; near += step)
        {
            float height = WayAt(draft, near);
            for (float reach = step; reach <= Cell; reach += step)
                lowest = MathF.Max(lowest, (WayAt(draft, near - reach) + WayAt(draft, near + reach)) / 2f - height);
        }

        return GetDown(draft, z, WayAt(draft, z)) - lowest;
    }

    /// <summary>Where the way leads over itself, land stays with the lower part.</summary>
    private static float GetDown(LevelDraft draft, float z, float height)
    {
        const float neighbourhood = 60f, arch = 18f, foot = 14f, step = 4f;
        if (draft.Crossings is not { Underside.Count: > 0 }) return height;
        Vector3 place = Lay(draft, 0f, 0f, z);
        float lowest = height;
        for (float other = draft.StartOfLand; other < draft.EndOfLand; other += step)
        {
            float below = WayAt(draft, other);
            if (MathF.Abs(other - z) < neighbourhood || below >= height) continue;
            float away = Vector3.Distance(place, Lay(draft, 0f, 0f, other));
            lowest = MathF.Min(lowest, float.Lerp(below, height, Numbers.SmoothStep((away - arch) / foot)));
        }

        return lowest;
    }

    /// <summary>The height of the way; over pits that of the lower edge.</summary>
    private static float WayAt(LevelDraft draft, float z)
    {
        z = Math.Clamp(z, draft.StartOfLand, draft.EndOfLand);
        if (draft.HeightAt(z) is { } height) return height;
        int next = draft.Ground.TakeWhile(piece => piece.Points[0].X < z).Count();
        return MathF.Min(draft.Ground[next - 1].End.Y, draft.Ground[next].Points[0].Y);
    }

    /// <summary>Which points a line needs.</summary>
    private static IEnumerable<int> Simplify(List<Vector3> line, float play)
    {
        var kept = new SortedSet<int> { 0, line.Count - 1 };
        Split(0, line.Count - 1);
        return kept;

        void Split(int from, int to)
        {
            (float most, int farthest) = (play, -1);
            Vector3 way = line[to] - line[from];
            for (int i = from + 1; i < to; i++)
            {
                float share = Vector3.Dot(line[i] - line[from], way) / MathF.Max(1e-6f, way.LengthSquared());
                float off = Vector3.Distance(line[i], line[from] + way * share);
                if (off > most) (most, farthest) = (off, i);
            }

            if (farthest < 0) return;
            kept.Add(farthest);
            Split(from, farthest);
            Split(farthest, to);
        }
    }

    /// <summary>Lets a river run through a pit, from behind the camera into the distance.</summary>
    private static TerrainRiverSettings Dig(LevelDraft draft, LandPit pit, SceneObject group)
    {
        const float rim = 3f, narrowest = 9f, bed = 1.6f;
        (float middle, float length) = ((pit.From + pit.To) / 2f, pit.To - pit.From);
        float swing = draft.Random.Between(12f, 20f) * (draft.Random.Fraction() < 0.5f ? -1f : 1f);
        var line = new SplineContainer();
        Vector2[] knots = [new(Spring, 0f), new(6f, 0f), new(-12f, 0f), new(-42f, swing), new(-82f, -0.6f * swing), new(-Back - 14f, swing)];
        foreach (Vector2 knot in knots.TakeWhile((knot, i) => i < 3 || IsFree(draft, middle, knot))) line.Spline!.Add(new Knot(Round(LayBeside(draft, middle, knot))), TangentMode.AutoSmooth);
        group.Children.Add(new SceneObject("river") { Components = { line } });
        float depth = MathF.Round(GroundAt(draft, middle) - Verge.Drop - pit.Floor, 2);
        return new TerrainRiverSettings
        {
            Enabled = true, Spline = line, StartWidth = MathF.Max(narrowest, length + rim), EndWidth = MathF.Max(narrowest, length + rim) + 5f, WidthVariation = 0f,
            Depth = depth + bed, WaterDepth = depth, BankBlendWidth = 9f, KillDepth = 0f, RiverMaterialIndex = 1,
        };

        static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 1), 0f, MathF.Round(place.Z, 1));
    }

    /// <summary>Lets a brook run behind a long straight stretch, down to the river at its end.</summary>
    private static TerrainRiverSettings? LeadBrook(LevelDraft draft, float from, float to, SceneObject group)
    {
        const float shortest = 55f, longest = 120f;
        from = MathF.Max(from + 8f, MathF.Max(to - longest, draft.Turns.Where(turn => turn.From < to).Select(static turn => turn.From + turn.Length + 10f).DefaultIfEmpty(float.MinValue).Max()));
        if (to >= draft.EndOfLand || to - from < shortest) return null;
        var line = new SplineContainer();
        (float X, float Share)[] knots = [(-46f, 0f), (-26f, 0.2f), (-17f, 0.45f), (-19f, 0.7f), (-27f, 0.92f), (-36f, 1.06f)];
        foreach ((float x, float share) in knots)
        {
            Vector3 place = Lay(draft, x, 0f, float.Lerp(from, to, share));
            line.Spline!.Add(new Knot(new Vector3(MathF.Round(place.X, 1), 0f, MathF.Round(place.Z, 1))), TangentMode.AutoSmooth);
        }

        group.Children.Add(new SceneObject("brook") { Components = { line } });
        return new TerrainRiverSettings
        {
            Enabled = true, Spline = line, StartWidth = 7f, EndWidth = 11f, WidthVariation = 1.5f,
            Depth = 2f, WaterDepth = 0.5f, BankBlendWidth = 6f, KillDepth = 0f, RiverMaterialIndex = 1,
        };
    }

    /// <summary>Where something lies beside a place of the way, straight across.</summary>
    private static Vector3 LayBeside(LevelDraft draft, float z, Vector2 off)
    {
        Vector3 origin = Lay(draft, 0f, 0f, z), right = Lay(draft, 1f, 0f, z) - origin;
        return origin + right * off.X + new Vector3(-right.Z, 0f, right.X) * off.Y;
    }

    /// <summary>A river must not come to other parts of the way.</summary>
    private static bool IsFree(LevelDraft draft, float z, Vector2 off)
    {
        const float distance = 40f;
        if (draft.Route is null) return true;
        Vector3 place = LayBeside(draft, z, off);
        for (float other = draft.StartOfLand; other < draft.EndOfLand; other += 5f)
        {
            if (Vector3.Distance(Lay(draft, 0f, 0f, other), place) < MathF.Min(distance, MathF.Abs(other - z) * 0.7f)) return false;
        }

        return true;
    }
}
