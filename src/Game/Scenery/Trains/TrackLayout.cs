using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>Finds the way of a track: its pieces as seen from above, raised to the heights that balls give.</summary>
internal static class TrackLayout
{
    private const float SamplesPerMetre = 5f;
    private const float SamplesPerBall = 10f;

    /// <summary>The smooth line through the balls. It is stretched over the whole track, wherever its balls stand.</summary>
    /// <param name="balls">At least two.</param>
    /// <param name="ballFrequency">Balls for each metre.</param>
    public static TrackLine DrawHeights(Vector3[] balls, float ballFrequency)
    {
        var points = new List<Vector3>();
        float steps = SamplesPerBall / ballFrequency;
        for (int i = 0; i < balls.Length - 1; i++)
        {
            Vector3 before = balls[Math.Max(i - 1, 0)], behind = balls[Math.Min(i + 2, balls.Length - 1)];
            for (int j = 0; j < steps; j++) points.Add(Vectors.CatmullRom(before, balls[i], balls[i + 1], behind, j / steps));
        }

        // Few points for each ball may leave a single one.
        if (points.Count == 1) points.Add(balls[^1]);
        return new TrackLine([.. points], countsHeights: false);
    }

    /// <param name="isLooping">The end of the track is as high as its start.</param>
    public static TrackSample[] Lay(LaidPiece[] pieces, TrackLine heights, bool isLooping)
    {
        var samples = new List<TrackSample>();
        foreach (LaidPiece piece in pieces)
        {
            int last = Math.Max((int)MathF.Ceiling(SamplesPerMetre * piece.Length), 2) - 1;

            // It begins where the one before it has ended. A second place there, a rounding error away, would have any direction.
            for (int i = samples.Count == 0 ? 0 : 1; i <= last; i++)
            {
                float t = i / (float)last;
                float share = i == last && piece == pieces[^1] ? 1f : MathF.Min(float.Lerp(piece.Start01, piece.End01, t), 1f);
                Vector3 place = piece.GetPoint(t) with { Y = heights.GetPoint(share, isLooping).Y };
                Vector3 heading = piece.GetDirection(t);
                Vector3 forward = samples.Count == 0 ? heading : (place - samples[^1].Position).ToDirection();
                Vector3 up = Vector3.Cross(heading, Vector3.Cross(Vector3.UnitY, heading)).ToDirection();
                samples.Add(new TrackSample(place, forward, up, share));
            }
        }

        return [.. samples];
    }
}
