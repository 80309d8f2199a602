using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Caves;

/// <summary>Surfaces of rock as strips of points, each with as many as the next. All points are places in the world.</summary>
internal static class RockStrips
{
    /// <summary>Points around the thinnest stone. The last one is the first again.</summary>
    private const int LeastAround = 7;

    /// <summary>Between two balls of a line.</summary>
    private const int StepsPerBall = 10;

    /// <summary>A wall ahead and up from a place, which faces right, and a shelf to the left of its top.</summary>
    /// <param name="shelf">Metres; 0 for none.</param>
    public static List<Vector3[]> DrawWall(RockGrain grain, Transform place, float width, float height, float shelf = 0f)
    {
        var strips = new List<Vector3[]>();
        (Vector3 start, Vector3 right, Vector3 up) = (place.Position, place.Right, place.Up);
        Vector3 ahead = place.Forward * width;
        int rows = grain.Count(height), columns = grain.Count(width);
        for (int i = 0; i < rows; i++)
        {
            float t = i / (rows - 1f);
            Add(s => start + ahead * s + up * (height * t) + right * grain.Stir(s, t));
        }

        int shelfRows = shelf > 0f ? grain.Count(shelf) : 0;
        for (int i = 1; i < shelfRows; i++)
        {
            float t = i / (shelfRows - 1f);
            Add(s => start + ahead * s + up * (height - grain.Stir(s, 1f + t)) - right * (shelf * t));
        }

        return strips;

        void Add(Func<float, Vector3> at) => strips.Add([.. Enumerable.Range(0, columns).Select(i => at(i / (columns - 1f)))]);
    }

    /// <summary>A hill around a place.</summary>
    /// <param name="profile">How wide it is from foot to top, as a share of its width.</param>
    public static List<Vector3[]> DrawHill(RockGrain grain, Transform place, float width, float height, Curve profile)
    {
        const int samples = 20;
        float widest = width * Enumerable.Range(0, samples).Max(i => MathF.Max(0f, profile.At(i / (samples - 1f))));
        return DrawRound(grain, place.Position, place.Up * height, width, grain.Count(height), grain.Count(MathF.Tau * widest, LeastAround), (s, t) =>
        {
            // However rough it is, it never turns inside out.
            float reach = profile.At(t), most = 0.9f * reach;
            float stir = grain.Stir(s, t);
            return reach + (MathF.Abs(stir) >= most ? most * Numbers.Sign(stir) : stir);
        });
    }

    /// <summary>A stone that stands on a place, always upright.</summary>
    /// <param name="profile">How wide it is from foot to top, as a share of its width.</param>
    public static List<Vector3[]> DrawDripstone(RockGrain grain, Transform place, float width, float height, Curve profile) =>
        DrawRound(grain, place.Position, Vector3.UnitY * height, width, grain.Count(height), grain.Count(width, LeastAround), (s, t) => profile.At(t) + grain.Stir(s, t));

    /// <summary>The way through all balls, with ten points behind each but the last.</summary>
    public static List<Vector3> DrawLine(IReadOnlyList<Vector3> balls)
    {
        var line = new List<Vector3>();
        for (int i = 0; i + 1 < balls.Count; i++)
        {
            Vector3 before = balls[Math.Max(i - 1, 0)], behind = balls[Math.Min(i + 2, balls.Count - 1)];
            for (int step = 0; step < StepsPerBall; step++) line.Add(Vectors.CatmullRom(before, balls[i], balls[i + 1], behind, step / (float)StepsPerBall));
        }

        return line;
    }

    /// <summary>A wall that hangs from a line and faces right, with a ceiling over that side, or a top behind the wall.</summary>
    public static List<Vector3[]> DrawAlong(RockGrain grain, IReadOnlyList<Vector3> line, CaveCreator.CustomParameters wall)
    {
        var strips = new List<Vector3[]>();
        float room = -1f, way = 0f;
        for (int i = 1; i < line.Count; i++)
        {
            float step = Vector3.Distance(line[i], line[i - 1]);
            room -= step;
            way += step;
            if (room > 0f && i < line.Count - 1) continue;
            Vector3 ahead = ((line[i] - line[i - 1]) with { Y = 0f }).ToDirection();
            strips.Add(DrawColumn(grain, line[i], ahead, way, wall));
            room += 1f / grain.Resolution;
        }

        return strips;
    }

    /// <summary>From the far end of the ceiling down to the foot of the wall.</summary>
    /// <param name="way">Metres from the start of the line.</param>
    private static Vector3[] DrawColumn(RockGrain grain, Vector3 top, Vector3 ahead, float way, CaveCreator.CustomParameters wall)
    {
        Vector3 left = ahead.TurnAboutUp(-90f);
        Vector3 down = (-Vector3.UnitY).TurnAbout(ahead, wall.WallAngle);
        int count = grain.Count(wall.WallHeight);
        var column = new List<Vector3>();
        for (int i = 0; i < count; i++)
        {
            float up = wall.WallHeight * i / (count - 1f);
            column.Add(top + down * (wall.WallHeight - up) - left * Bulge(up));
        }

        int ceilingCount = wall.DrawCeiling ? grain.Count(wall.CeilingLength, 0) : 0;
        float side = wall.InvertCeilingDirection ? -1f : 1f;
        for (int i = 1; i < ceilingCount; i++)
        {
            float aside = wall.CeilingLength * i / (ceilingCount - 1f);
            Vector3 point = top + (left * aside - down * Bulge(wall.WallHeight + aside)) * side;

            // Bumps must not fold it back.
            bool isFolded = i > 2 && Vectors.AngleBetween(point - column[^1], column[^1] - column[^2]) > 90f;
            column.Add(isFolded ? column[^1] : point);
        }

        column.Reverse();
        return [.. column];

        float Bulge(float along) => grain.Height * (1.1f * grain.Perlin(way, along) - 0.1f);
    }

    private static List<Vector3[]> DrawRound(RockGrain grain, Vector3 foot, Vector3 up, float width, int rows, int columns, Func<float, float, float> reach)
    {
        var strips = new List<Vector3[]>();
        for (int i = 0; i < rows; i++)
        {
            var ring = new Vector3[columns];
            float t = i / (rows - 1f);
            for (int j = 0; j < columns; j++)
            {
                // The far half has the bumps of the near one, so that they meet where the ring closes.
                float s = 1f - j / (columns - 1f);
                ring[j] = foot + up * t + Vector3.UnitZ.TurnAboutUp(s * 360f) * (width * reach(1f - MathF.Abs(1f - 2f * s), t));
            }

            strips.Add(ring);
        }

        return strips;
    }
}
